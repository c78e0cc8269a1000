import type { BgKey, NorvelaSvgName, TextColorKey } from '@zelto/norvela';
import type { TFunction } from 'i18next';
import { formatFiatText } from '@/money/card/amounts';
import { CARD_CREDIT } from '@/money/card/cardData';
import {
  type CardMovement,
  formatMovement,
  CARD_MOVEMENTS_TRANSACTION_STATES_ENUM as states,
  CARD_MOVEMENTS_TRANSACTION_TYPES_ENUM as types,
} from './movement';

/** Badge on a transaction's icon: a coin, or a symbol for a pending, refused or reversed transaction. */
export type MovementBadge =
  { coin: string } | { icon: NorvelaSvgName; background: BgKey; color: TextColorKey };

interface MovementRow {
  icon: NorvelaSvgName;
  badge?: MovementBadge;
  title: string;
  amount: string;
  /** The customer received the amount. */
  isGain?: boolean;
  /** The amount wasn't spent, or has been returned. */
  isCrossedOut?: boolean;
  secondAmount?: string;
  /** Only for payments that are pending, refused or reversed. */
  status?: string;
}

const refusedBadge: MovementBadge = { icon: 'CloseCross', background: 'error', color: 'neutralLightest' };
const pendingBadge: MovementBadge = { icon: 'Clock', background: 'neutralDarker', color: 'neutralLightest' };
const reversedBadge: MovementBadge = { icon: 'Alert', background: 'neutralDarker', color: 'neutralLightest' };

/**
 * Returns the texts and icons of a list row. Undefined for unknown types, for chargebacks of payments, and for
 * cashback and credit that isn't completed.
 */
export function getMovementRow(movement: CardMovement, t: TFunction): MovementRow | undefined {
  const { type, state } = movement;
  if (type === types.STANDARD || type === types.WITHDRAWAL) return getPaymentRow(movement, t);
  if (state !== states.SUCCESS) return undefined;

  const { origin, paymentCurrency, fiat, crypto } = formatMovement(movement);
  switch (type) {
    case types.CASHBACK:
      return {
        icon: 'Gift',
        badge: { coin: paymentCurrency },
        title: t('card_movements_row_transaction_type_cashback', { origin }),
        amount: `+ ${crypto}`,
        isGain: true,
        secondAmount: fiat,
      };
    case types.CASHBACK_CHARGEBACK:
      return {
        icon: 'Gift',
        badge: reversedBadge,
        title: t('card_movements_row_transaction_type_cashback_chargeback'),
        amount: `-${fiat}`,
        secondAmount: crypto,
      };
    case types.STANDIN:
      return {
        icon: 'Replay',
        title: t('card_movements_row_transaction_type_credit_adjustment'),
        amount: `+ ${fiat}`,
        isGain: true,
      };
    case types.CREDIT_ADJUSTMENT: {
      const isCredit = paymentCurrency === CARD_CREDIT;
      return {
        icon: isCredit ? 'Card' : 'Replay',
        title: isCredit
          ? t('card_movements_row_transaction_type_credit_adjustment_for_zvxp_users')
          : t('card_movements_row_transaction_type_credit_adjustment'),
        amount: `+ ${formatFiatText(movement.selected_currency_amount, paymentCurrency)}`,
        isGain: true,
      };
    }
    default:
      return undefined;
  }
}

/** Returns the row of a purchase or a cash withdrawal. */
function getPaymentRow(movement: CardMovement, t: TFunction): MovementRow {
  const { type, state } = movement;
  const { origin, paymentCurrency, isConverted, fiat, crypto } = formatMovement(movement);
  const isCash = type === types.WITHDRAWAL;
  const title = isCash && !isConverted ? t('card_movements_row_transaction_type_withdrawal') : origin;
  const secondAmount = isConverted ? crypto : undefined;

  const payment = { icon: isCash ? 'Bank' : 'CreditCard', title, amount: `-${fiat}` } as const;
  // The money wasn't spent or has been returned, so the amount has no minus and is crossed out.
  const unspent = { ...payment, amount: fiat, isCrossedOut: true } as const;

  switch (state) {
    case states.SUCCESS:
      return { ...payment, badge: { coin: paymentCurrency }, secondAmount };
    case states.REJECTED_BY_ZELTO:
      return { ...unspent, badge: refusedBadge, secondAmount, status: t('txn_status_rej') };
    case states.REJECTED_BY_PROVIDER:
      return { ...unspent, badge: refusedBadge, status: t('txn_status_rej') };
    case states.CANCELLED:
      return { ...unspent, badge: reversedBadge, secondAmount, status: t('txn_status_can') };
    case states.REVERTED:
      return {
        ...unspent,
        badge: reversedBadge,
        secondAmount,
        status: t('card_movements_row_status_reverted'),
      };
    default:
      return { ...payment, badge: pendingBadge, secondAmount, status: t('txn_status_pro') };
  }
}
