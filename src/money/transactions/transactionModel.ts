import { type FormatAmountOptions, string, time, toDecimal } from '@zelto/core-library';
import type { NorvelaSvgName, TextColorKey } from '@zelto/norvela';
import dayjs from 'dayjs';
import { formatNumber, withCurrencyCode, withPercentSign } from '@/lib/core/numberFormats';
import { cleanName } from '@/lib/core/strings';
import { TransactionStates, TransactionTypes } from '@/lib/core/transactions';
import type { Transaction } from '@/store/slices/transactions';
import { type FeeState, getFeeState } from '../fees';
import { getOutcome, type MovementStage } from './resultModel';

/** Writes texts in the screen's language, and amounts in the customer's number format. */
export interface TransactionFormatter {
  /** Returns the text of a key; of several keys, the first that has a text. */
  t: (key: string | string[]) => string;
  formatAmount: (options: FormatAmountOptions) => string;
  /** Formats the price of one unit in a currency. */
  formatPrice: (price: string, currency: string) => string;
}

interface StatusStyle {
  /** Undefined for rare statuses, whose text says enough. */
  color?: TextColorKey;
  icon: NorvelaSvgName;
}

const STATUS_STYLES: Readonly<Record<MovementStage, StatusStyle>> = {
  completed: { color: 'success', icon: 'CheckCircle' },
  underWay: { color: 'warning', icon: 'Info' },
  failed: { color: 'error', icon: 'Error' },
};

const getStatusStyle = ({ status }: Transaction): StatusStyle => {
  if (!status || !(status in TransactionStates)) return { icon: 'Info' };
  const style = STATUS_STYLES[getOutcome(status)];
  return status === 'REF' ? { ...style, icon: 'Info' } : style;
};

/** Returns the text of a status; "Processing" for an unknown status, because that may not be final. */
const formatStatus = ({ status }: Transaction, t: TransactionFormatter['t']): string =>
  t([`txn_status_${(status ?? 'PRO').toLowerCase()}`, 'txn_status_pro']);

/** Splits "BTC_ARS" into "BTC" and "ARS". */
export const splitPair = ({ currency_pair }: Pick<Transaction, 'currency_pair'>) => {
  const [base = '', quote = ''] = (currency_pair ?? '').split('_');
  return { base, quote };
};

/**
 * Returns the currency that was moved. Use this in place of `currency`, which is the customer's own money for
 * most transactions with coins. Returns an empty text for coins without a pair.
 */
export const getMovedCurrency = (transaction: Transaction): string =>
  splitPair(transaction).base || (transaction.crypto_amount ? '' : transaction.currency);

const isAboveZero = (value: unknown) => Boolean(value) && toDecimal(value).gt(0);

/**
 * Formats a number with up to eight decimals. Until the country's number format is known, returns it
 * unformatted.
 */
const formatPlainNumber = (value: unknown) =>
  formatNumber(value as string, 'cryptoExtFormat') || toDecimal(value).toString();

const formatWithCode = (value: unknown, code: string | null | undefined) =>
  withCurrencyCode(formatPlainNumber(value), code ?? '');

/** Returns what has happened, such as "You sold". */
export function formatTitle(
  { gateway, txn_class, txn_type }: Transaction,
  t: TransactionFormatter['t'],
): string {
  const kind = [gateway?.replaceAll('-', '_'), txn_class?.toLowerCase(), txn_type?.toLowerCase()].join('__');
  return t(gateway ? [`txn_title__${kind}`, 'txn_title__unknown'] : ['txn_title__unknown']);
}

/** Returns what a list shows of a transaction. */
export function describeTransaction(
  transaction: Transaction,
  { t, formatAmount }: TransactionFormatter,
  hideStatus = false,
) {
  const { date_created, amount, currency, crypto_amount } = transaction;
  const date = dayjs(time.withUtcZone(date_created)).format('DD/MM/YYYY');
  const movedCurrency = getMovedCurrency(transaction);
  const outcome = getOutcome(transaction.status);
  // In a list without statuses, customers take every transaction for completed, so other statuses are shown.
  const isStatusHidden = hideStatus && outcome === 'completed';
  return {
    title: formatTitle(transaction, t),
    facts: isStatusHidden ? [date] : [date, formatStatus(transaction, t)],
    currency: movedCurrency || currency,
    amount: formatAmount({ amount, currency }),
    equivalentAmount: crypto_amount
      ? formatAmount({ amount: crypto_amount, currency: movedCurrency })
      : undefined,
    statusColor: getStatusStyle(transaction).color,
  };
}

/**
 * Whether a transaction gets a receipt once it is completed. Only bank transfers out of the customer's own
 * account do.
 */
export const canHaveVoucher = ({ gateway, txn_type }: Transaction): boolean =>
  gateway === 'bank-transfer-cvu' && txn_type === TransactionTypes.WITHDRAWAL;

export const hasVoucher = (transaction: Transaction): boolean =>
  canHaveVoucher(transaction) && transaction.status === TransactionStates.COM;

/** Returns the numbers that a cashier asks for before paying out. */
export const getCashierNumbers = ({ reference_code }: Pick<Transaction, 'reference_code'>) => ({
  client: (reference_code ?? '').slice(0, 10),
  transaction: (reference_code ?? '').slice(10, 20),
});

/** Whether a purchase still has to be paid at a counter, by a number or its barcode. */
const isAwaitingCash = ({ status, barcode }: Transaction): boolean =>
  status === TransactionStates.PEN && Boolean(barcode?.content);

export interface TransactionDetailRow {
  iconName: NorvelaSvgName;
  title: string;
  subtitle: string;
  subtitleColor?: TextColorKey;
  canCopy?: boolean;
  /** The URL that a press on the value opens. */
  link?: string;
}

/** Returns the fee of a transaction, and whether the exchange has charged it. A failed transaction has no fee. */
function getTransactionFee(transaction: Transaction) {
  const { fee, currency, alt_fee, alt_fee_currency, extra_data, status } = transaction;
  const { fee: sourceFee, source_currency = '' } = extra_data ?? {};
  const usualFee = sourceFee ? { value: sourceFee, currency: source_currency } : { value: fee, currency };
  const paidFee =
    alt_fee && isAboveZero(alt_fee) ? { value: alt_fee, currency: alt_fee_currency ?? '' } : usualFee;
  const state: FeeState = getOutcome(status) === 'failed' ? 'none' : getFeeState(paidFee.value);
  return { ...paidFee, state };
}

/**
 * Returns the amount that a withdrawal pays out after its fee; undefined if the fee wasn't taken from the
 * amount.
 */
export function getReceivedAmount({ txn_type, status, amount, total, currency }: Transaction) {
  const isFeeDeducted = isAboveZero(total) && toDecimal(total).lt(amount);
  const isPaidOut = txn_type === TransactionTypes.WITHDRAWAL && getOutcome(status) !== 'failed';
  return isPaidOut && isFeeDeducted ? { value: total, currency } : undefined;
}

function formatFee(transaction: Transaction, t: TransactionFormatter['t']): string {
  const { value, currency, state } = getTransactionFee(transaction);
  return { charged: formatWithCode(value, currency), none: t('no_fee'), unknown: t('no_fee') }[state];
}

/** Returns the rows about the costs of a transaction and its conversion. */
function getCostRows(
  transaction: Transaction,
  { t }: TransactionFormatter,
): (TransactionDetailRow | false)[] {
  const { crypto_amount } = transaction;
  const extra_data = transaction.extra_data ?? {};
  // A failed transaction was neither charged nor converted.
  const costs: typeof extra_data = getOutcome(transaction.status) === 'failed' ? {} : extra_data;
  const { source_currency, fee_amount, fee_percentage, fixed_fee, total_amount_usd } = costs;
  const convertedAmount = costs.fiat_crypto_conversion_executed;
  const isFree = getTransactionFee(transaction).state !== 'charged';

  const createRow = (iconName: NorvelaSvgName, titleKey: string, subtitle: string): TransactionDetailRow => ({
    iconName,
    title: t(titleKey),
    subtitle,
    subtitleColor: isFree ? 'success' : undefined,
  });
  const formatSourceAmount = (value: unknown) => formatWithCode(value, source_currency);

  return [
    isAboveZero(total_amount_usd) &&
      createRow('List', 'transaction_detail_row_deposit_total', formatSourceAmount(total_amount_usd)),
    isAboveZero(fee_amount) &&
      isAboveZero(fee_percentage) &&
      createRow(
        'MonetizationOn',
        'transaction_detail_row_fee_total',
        `${formatSourceAmount(fee_amount)} (${withPercentSign(formatPlainNumber(fee_percentage))}) + ${t('fixed_cost')}`,
      ),
    isAboveZero(fixed_fee) &&
      createRow('MonetizationOn', 'transaction_detail_row_fee_fixed', formatSourceAmount(fixed_fee)),
    isAboveZero(convertedAmount) &&
      createRow(
        'List',
        'transaction_detail_row_conversion_execute',
        `${formatSourceAmount(convertedAmount)} = ${formatWithCode(crypto_amount, getMovedCurrency(transaction))}`,
      ),
    createRow('MonetizationOn', 'transaction_detail_row_fee', formatFee(transaction, t)),
    extra_data.source_account
      ? createRow('List', 'transaction_detail_row_from', extra_data.source_account)
      : false,
  ];
}

/**
 * Returns the rows with the price per unit: for a swap calculated from its two amounts, for a purchase or a
 * sale as the exchange has recorded it.
 */
function getPriceRows(
  transaction: Transaction,
  { t, formatPrice }: TransactionFormatter,
): TransactionDetailRow[] {
  const { is_swap, amount, crypto_amount, gateway, txn_type, rate_currency, currency } = transaction;
  const { base, quote } = splitPair(transaction);
  const rows: TransactionDetailRow[] = [];
  if (is_swap && isAboveZero(crypto_amount)) {
    const price = toDecimal(amount).dividedBy(crypto_amount);
    rows.push({
      iconName: 'Monitoring',
      title: t('transaction_detail_row_cotization'),
      subtitle: `${withCurrencyCode('1', base)} = ${formatWithCode(price, quote)}`,
    });
  }
  if (txn_type === TransactionTypes.BUY || txn_type === TransactionTypes.SELL) {
    const kind = txn_type.toLowerCase();
    rows.push({
      iconName: 'MonetizationOn',
      title: t([`rate_${gateway}_${kind}`, `rate_${kind}`]),
      subtitle: formatPrice(rate_currency, currency),
    });
  }
  return rows;
}

/** Returns the rows with everything that is known about a transaction. */
export function getDetailRows(
  transaction: Transaction,
  formatter: TransactionFormatter,
): TransactionDetailRow[] {
  const { t } = formatter;
  const { gateway, txn_type, status } = transaction;
  const extra_data = transaction.extra_data ?? {};
  const network = transaction.network ?? '';
  const statusStyle = getStatusStyle(transaction);
  const cashier = getCashierNumbers(transaction);

  /** Returns false without a value, so that the row is left out. */
  const createRow = (
    iconName: NorvelaSvgName,
    titleKey: string,
    value: string | null | undefined,
    options: Partial<TransactionDetailRow> = {},
  ) => Boolean(value) && { iconName, title: t(titleKey), subtitle: value ?? '', ...options };
  const copyable = { canCopy: true };

  const rows = [
    createRow('List', 'method', gateway && t(gateway)),
    createRow(statusStyle.icon, 'transaction_detail_row_status', formatStatus(transaction, t), {
      subtitleColor: statusStyle.color,
    }),
    ...getCostRows(transaction, formatter),
    createRow(
      'Calendar',
      'transaction_detail_row_date',
      dayjs(time.withUtcZone(transaction.date_created)).format('DD/MM/YYYY | HH:mm'),
    ),
    createRow('HistoryOrders', 'transaction_detail_row_operation_id', transaction.id, copyable),
    createRow('List', 'txn_row_detail_reason', cleanName(extra_data.ln_invoice_desc)),
    createRow('List', 'txn_row_detail_reason', cleanName(extra_data.description)),
    gateway === 'rapipagoonline' && createRow('HistoryOrders', 'client_number', cashier.client, copyable),
    gateway === 'rapipagoonline' &&
      createRow('HistoryOrders', 'transaction_number', cashier.transaction, copyable),
    isAwaitingCash(transaction) &&
      createRow(
        'HistoryOrders',
        'cashIn_deposit_mercadopago_cash_number',
        transaction.barcode?.content,
        copyable,
      ),
    createRow('Hashtag', 'transaction_detail_row_coelsa_id', extra_data.coelsa_txn_id, copyable),
    ...getPriceRows(transaction, formatter),
    createRow('Wallet', 'network', transaction.network_standard || string.capitalizeFirstLetter(network)),
    createRow('Send', 'transaction_detail_row_address', transaction.address_to, copyable),
    createRow('Send', 'transaction_detail_row_memo', transaction.address_to_memo, copyable),
    createRow('HistoryOrders', 'transaction_detail_row_transaction_hash', transaction.txn_hash, {
      canCopy: true,
      subtitleColor: 'primary',
      link: transaction.txn_hash_url ?? undefined,
    }),
    txn_type === TransactionTypes.RECEIVE &&
      createRow('PersonPin', 'txn_row_detail_received_from', cleanName(transaction.origin)),
    txn_type === TransactionTypes.SEND &&
      createRow('PersonPin', 'txn_row_detail_sent_to', cleanName(transaction.destiny)),
    createRow('EditSquare', 'transaction_detail_row_reason', cleanName(extra_data.reason)),
    createRow('Bank', 'transaction_detail_row_cbu_cvu', extra_data.counterparty_cbu),
    createRow('Bank', 'transaction_detail_row_cuit', extra_data.counterparty_cuit),
    status === TransactionStates.PEN &&
      createRow('BuyChevron', 'transaction_item_row_pending_payment', transaction.redirect, {
        subtitleColor: 'primary',
        link: transaction.redirect ?? undefined,
      }),
  ];
  return rows.filter((row) => row !== false);
}
