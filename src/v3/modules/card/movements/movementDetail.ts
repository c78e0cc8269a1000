import type { TFunction } from 'i18next';
import { formatPercent, withCurrencyCode } from '@/lib/core/numberFormats';
import { formatCryptoText, formatFiatText } from '@/money/card/amounts';
import { CARD_CREDIT } from '@/money/card/cardData';
import {
  type CardMovement,
  formatMovement,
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
  /** Returns the cashback for payments in a currency. */
  getCashbackPercentage: (ticker: string) => number | undefined;
}

/** Returns the details of a transaction. Undefined if lists leave the transaction out, see `movementRow`. */
export function getMovementDetail(
  movement: CardMovement,
  { t, getCashbackPercentage }: Context,
): MovementDetail | undefined {
  const { type, state } = movement;
  if (type !== types.STANDARD && state !== states.SUCCESS) return undefined;
  if (type === types.STANDARD || type === types.WITHDRAWAL) return getPaymentDetail(movement, t);

  const { origin, paymentCurrency, inLocalCurrency, inPaymentCurrency } = formatAmounts(movement);
  const receivedSubtitle = t('txn_receive');
  switch (type) {
    case types.CASHBACK: {
      const percentage = getCashbackPercentage(paymentCurrency);
      return {
        title: t('card_movements_row_transaction_type_cashback', { origin }),
        subtitle: t('zelto_card_movements_details_cashback_title'),
        ...inPaymentCurrency,
        cashbackPercentage: percentage === undefined ? undefined : formatPercent(percentage),
      };
    }
    case types.CASHBACK_CHARGEBACK:
      return {
        title: t('card_movements_row_transaction_type_cashback_chargeback'),
        subtitle: t('zelto_card_movements_details_cashback_chargeback_subtitle'),
        ...inPaymentCurrency,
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
        subtitle: receivedSubtitle,
        ...inLocalCurrency,
      };
    case types.CREDIT_ADJUSTMENT:
      return paymentCurrency === CARD_CREDIT
        ? {
            title: t('card_movements_row_transaction_type_credit_adjustment_for_zvxp_users'),
            subtitle: receivedSubtitle,
            ...inPaymentCurrency,
          }
        : {
            title: t('card_movements_row_transaction_type_credit_adjustment'),
            subtitle: receivedSubtitle,
            ...inLocalCurrency,
          };
    default:
      return undefined;
  }
}

/** Returns the details of a purchase or a cash withdrawal. */
function getPaymentDetail(movement: CardMovement, t: TFunction): MovementDetail | undefined {
  const { type, state, local_currency, rate } = movement;
  const { origin, paymentCurrency, isConverted, fiat, crypto, inLocalCurrency, inPaymentCurrency } =
    formatAmounts(movement);

  const fee = formatFee(movement, paymentCurrency);
  const card = `VISA - *${movement.card_num ?? ''}`;
  const conversion = {
    fee,
    card,
    rate:
      isConverted && rate
        ? `${withCurrencyCode('1', paymentCurrency)} = ${formatFiatText(rate, local_currency)}`
        : undefined,
  };

  const title =
    type === types.WITHDRAWAL
      ? t('zelto_card_movements_details_withdrawal_title')
      : `${t('zelto_card_movement_details_paid_section_title')} ${origin}`;
  const rejectedAlert: MovementAlert = {
    type: 'Error',
    title: t('zelto_card_movement_details_rejected_by_zelto_alert_title'),
    description: t('zelto_card_movement_details_rejected_by_zelto_alert_description'),
  };

  switch (state) {
    case states.SUCCESS:
      return isConverted
        ? { title, ...inPaymentCurrency, ...conversion }
        : { title, ...inLocalCurrency, card };
    case states.REJECTED_BY_ZELTO:
      return { title, ...inPaymentCurrency, ...conversion, fee: undefined, alert: rejectedAlert };
    case states.REJECTED_BY_PROVIDER:
      return { title, ...inLocalCurrency, card, alert: rejectedAlert };
    case states.CANCELLED:
    case states.REVERTED:
      return {
        title,
        ...conversion,
        currency: paymentCurrency,
        amount: fiat,
        secondAmount: isConverted ? crypto : undefined,
        alert: {
          type: 'Pending',
          title: t('zelto_card_movement_details_cancelled_alert_title'),
          description: t('zelto_card_movement_details_cancelled_alert_description'),
        },
      };
    default:
      return undefined;
  }
}

/** Returns the texts of a transaction, and its amounts as the details show them. */
function formatAmounts(movement: CardMovement) {
  const texts = formatMovement(movement);
  const { paymentCurrency, isConverted, fiat, crypto } = texts;
  return {
    ...texts,
    inLocalCurrency: { currency: movement.local_currency, amount: fiat },
    inPaymentCurrency: {
      currency: paymentCurrency,
      amount: crypto,
      secondAmount: isConverted ? fiat : undefined,
    },
  };
}

function formatFee(movement: CardMovement, paymentCurrency: string): MovementDetail['fee'] {
  const hasFee = Number(movement.fee_percentage ?? 0) !== 0;
  if (!hasFee) return undefined;
  const { local_currency } = movement;
  return {
    percentage: String(movement.fee_percentage),
    amount: formatCryptoText(movement.fee_amount_currency, paymentCurrency),
    secondAmount: formatFiatText(movement.fee_amount_local, local_currency),
    total: formatCryptoText(movement.total_amount_currency, paymentCurrency),
    secondTotal: formatFiatText(movement.total_amount_local, local_currency),
  };
}
