import type { BgKey, NorvelaSvgName, TextColorKey } from '@zelto/norvela';
import type { TFunction } from 'i18next';
import { formatMoney } from '@/lib/core/numberFormats';
import { formatFiatText } from '@/money/card/amounts';
import { CARD_CREDIT } from '@/money/card/cardData';
import {
  type CardMovement,
  formatMovement,
  CARD_MOVEMENTS_TRANSACTION_STATES_ENUM as states,
  CARD_MOVEMENTS_TRANSACTION_TYPES_ENUM as types,
} from './movement';

/** Badge on a transaction's icon: a coin, or a symbol for a refused or reversed transaction. */
export type MovementBadge =
  { coin: string } | { icon: NorvelaSvgName; background: BgKey; color: TextColorKey };

interface MovementRow {
  icon: NorvelaSvgName;
  badge?: MovementBadge;
  title: string;
  amount: string;
  /** The customer received the amount. */
  isGain?: boolean;
  secondAmount?: string;
}

const refusedBadge: MovementBadge = { icon: 'CloseCross', background: 'error', color: 'neutralLightest' };
const reversedBadge: MovementBadge = { icon: 'Alert', background: 'neutralDarker', color: 'neutralLightest' };

/**
 * Returns the texts and icons of a list row. Undefined for unknown types, for chargebacks of payments, for
 * pending payments, and for other transactions that aren't completed.
 */
export function getMovementRow(movement: CardMovement, t: TFunction): MovementRow | undefined {
  const { type, state } = movement;
  if (type !== types.STANDARD && state !== states.SUCCESS) return undefined;
  if (type === types.STANDARD || type === types.WITHDRAWAL) return getPaymentRow(movement, t);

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
function getPaymentRow(movement: CardMovement, t: TFunction): MovementRow | undefined {
  const { type, state, amount, local_currency: code } = movement;
  const { origin, paymentCurrency, isConverted, fiat, crypto } = formatMovement(movement);
  const isCash = type === types.WITHDRAWAL;
  const title = isCash && !isConverted ? t('card_movements_row_transaction_type_withdrawal') : origin;
  const secondAmount = isConverted ? crypto : undefined;

  const payment = { icon: isCash ? 'Bank' : 'CreditCard', title, amount: `-${fiat}` } as const;
  const badge = { coin: paymentCurrency };

  switch (state) {
    case states.SUCCESS:
      return isCash || isConverted
        ? { ...payment, badge, secondAmount }
        : { ...payment, badge, amount: `- ${formatMoney(amount, code)}`, secondAmount: code };
    case states.REJECTED_BY_ZELTO:
      return { ...payment, badge: refusedBadge, secondAmount };
    case states.REJECTED_BY_PROVIDER:
      return { ...payment, badge: refusedBadge };
    case states.CANCELLED:
    case states.REVERTED:
      return { ...payment, badge: reversedBadge, secondAmount };
    default:
      return undefined;
  }
}
