import type { TFunction } from 'i18next';
import { formatPercent, withCurrencyCode } from '@/lib/core/numberFormats';
import { cleanName } from '@/lib/core/strings';
import { formatCryptoText, formatFiatText } from '@/money/card/amounts';
import { CARD_CREDIT } from '@/money/card/cardData';
import {
  type CardMovement,
  CARD_MOVEMENTS_TRANSACTION_STATES_ENUM as states,
  CARD_MOVEMENTS_TRANSACTION_TYPES_ENUM as types,
} from './movement';

interface MovementAlert {
  type: 'Error' | 'Pending';
  title: string;
  description: string;
}

/** The details of a transaction, as formatted texts. */
export interface MovementDetail {
  title: string;
  subtitle?: string;
  /** Ticker that is shown beside the amounts. */
  currency: string;
  amount: string;
  secondAmount?: string;
  alert?: MovementAlert;
  fee?: { percentage: string; amount: string; secondAmount: string; total: string; secondTotal: string };
  rate?: string;
  /** The card that was used, such as "VISA - *7032". */
  card?: string;
  cashbackPercentage?: string;
  /** The purchase whose cashback was taken back. */
  purchase?: { shop: string; date: string };
}

interface Context {
  t: TFunction;
  /** Returns the cashback for paying in a currency, in percent. */
  cashbackOf: (ticker: string) => number | undefined;
}

/** Returns the details of a transaction. Undefined if lists leave the transaction out, see `movementRow`. */
export function movementDetail(
  movement: CardMovement,
  { t, cashbackOf }: Context,
): MovementDetail | undefined {
  const { type, state, local_currency: local, rate } = movement;
  const origin = cleanName(movement.origin);
  const paidWith = movement.selected_currency ?? local;
  const isForeign = paidWith !== local;

  const crypto = formatCryptoText(movement.selected_currency_amount, paidWith);
  const fiat = formatFiatText(movement.amount, local);
  const inLocal = { currency: local, amount: fiat };
  const inSelected = { currency: paidWith, amount: crypto, secondAmount: isForeign ? fiat : undefined };

  const hasFee = Number(movement.fee_percentage ?? 0) !== 0;
  const fee = hasFee
    ? {
        percentage: String(movement.fee_percentage),
        amount: formatCryptoText(movement.fee_amount_currency, paidWith),
        secondAmount: formatFiatText(movement.fee_amount_local, local),
        total: formatCryptoText(movement.total_amount_currency, paidWith),
        secondTotal: formatFiatText(movement.total_amount_local, local),
      }
    : undefined;
  const card = `VISA - *${movement.card_num ?? ''}`;
  const conversion = {
    fee,
    card,
    rate:
      isForeign && rate ? `${withCurrencyCode('1', paidWith)} = ${formatFiatText(rate, local)}` : undefined,
  };

  const isCash = type === types.WITHDRAWAL;
  if (type === types.STANDARD || isCash) {
    const cash = t('zelto_card_movements_details_withdrawal_title');
    const title = isCash ? cash : `${t('zelto_card_movement_details_paid_section_title')} ${origin}`;
    // The money wasn't spent or has been returned, so the texts don't say "You paid".
    const subtitle = t('zelto_card_movements_details_title_unspent');
    const unspent = { title: isCash ? cash : origin, subtitle };
    const rejected: MovementAlert = {
      type: 'Error',
      title: t('zelto_card_movement_details_rejected_by_zelto_alert_title'),
      description: t('zelto_card_movement_details_rejected_by_zelto_alert_description'),
    };
    switch (state) {
      case states.SUCCESS:
        return isForeign ? { title, ...inSelected, ...conversion } : { title, ...inLocal, card };
      case states.REJECTED_BY_ZELTO:
        return { ...unspent, ...inSelected, ...conversion, alert: rejected };
      case states.REJECTED_BY_PROVIDER:
        return { ...unspent, ...inLocal, fee, card, alert: rejected };
      case states.CANCELLED:
      case states.REVERTED:
        return {
          ...unspent,
          ...conversion,
          currency: paidWith,
          amount: fiat,
          secondAmount: isForeign ? crypto : undefined,
          alert: {
            type: 'Pending',
            title: t('zelto_card_movement_details_cancelled_alert_title'),
            description: t('zelto_card_movement_details_cancelled_alert_description'),
          },
        };
      default:
        return {
          title,
          ...inSelected,
          ...conversion,
          alert: {
            type: 'Pending',
            title: t('zelto_card_movement_details_pending_alert_title'),
            description: t('zelto_card_movement_details_pending_alert_description'),
          },
        };
    }
  }
  if (state !== states.SUCCESS) return undefined;
  const received = t('txn_receive');
  switch (type) {
    case types.CASHBACK: {
      const percentage = cashbackOf(paidWith);
      return {
        title: t('card_movements_row_transaction_type_cashback', { origin }),
        subtitle: t('zelto_card_movements_details_cashback_title'),
        ...inSelected,
        cashbackPercentage: percentage === undefined ? undefined : formatPercent(percentage),
      };
    }
    case types.CASHBACK_CHARGEBACK:
      return {
        title: t('card_movements_row_transaction_type_cashback_chargeback'),
        subtitle: t('zelto_card_movements_details_cashback_chargeback_subtitle'),
        ...inSelected,
        alert: {
          type: 'Pending',
          title: t('zelto_card_movement_details_cashback_chargeback_alert_title'),
          description: t('zelto_card_movement_details_cashback_chargeback_alert_description'),
        },
        purchase: { shop: origin, date: movement.date ?? '' },
      };
    case types.STANDIN:
      return {
        title: t('card_movements_row_transaction_type_credit_adjustment'),
        subtitle: received,
        ...inLocal,
      };
    case types.CREDIT_ADJUSTMENT:
      return paidWith === CARD_CREDIT
        ? {
            title: t('card_movements_row_transaction_type_credit_adjustment_for_zvxp_users'),
            subtitle: received,
            ...inSelected,
          }
        : {
            title: t('card_movements_row_transaction_type_credit_adjustment'),
            subtitle: received,
            ...inLocal,
          };
    default:
      return undefined;
  }
}
