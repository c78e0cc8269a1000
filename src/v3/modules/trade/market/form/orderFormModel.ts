import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountField';
import { decimals } from '@/lib/core/currencies';
import { FLOAT_DIGITS } from '@/lib/core/numberFormats';
import { calculateFee } from '@/money/fees';
import { OrdersSideEnum, OrdersTypeEnum } from '@/store/constants/tradeOrders';
import type { TradePair, ZeltoTradeState } from '@/store/slices/zeltoTrade';

export const inputTypeEnum = {
  UNIT_PRICE: 'unit_price',
  AMOUNT: 'amount',
  TOTAL_AMOUNT: 'total_amount',
  STOP_LOSS: 'stop_loss',
  TRAILING_STOP: 'trailing_stop',
} as const;
export type InputType = (typeof inputTypeEnum)[keyof typeof inputTypeEnum];

type Amount = number | string;

/** Decimal strings, so that no digit is lost; empty if nothing is entered. */
interface OrderValues {
  /** In the quote currency, as are the total and the stop price. */
  unitPrice: string;
  /** In the base currency. A market order has only one number, which is stored here and in `totalAmount`. */
  amount: string;
  totalAmount: string;
  stopLoss: string;
  /** In percent. */
  variationDistance: string;
}

export interface OrderForm extends OrderValues {
  /** The field that is being edited, and the form's values from before the edit. */
  editing?: { field: InputType; before: OrderValues };
  /** The selected percentage of the balance, and the field that was filled in with it. */
  share?: { percent: number; field: InputType };
}

export const emptyForm: OrderForm = {
  unitPrice: '',
  amount: '',
  totalAmount: '',
  stopLoss: '',
  variationDistance: '',
};

export const isPositive = (value: string): boolean => toDecimal(value).gt(0);

/** Converts a result to the value of a field: undefined if the result isn't finite, empty if it is 0. */
function toFieldValue(value: Decimal): string | undefined {
  if (!value.isFinite()) return undefined;
  return value.isZero() ? '' : value.toFixed();
}

const calculateTotal = (price: string, amount: string) =>
  toFieldValue(toDecimal(price).times(toDecimal(amount)));
const calculatePrice = (total: string, amount: string) =>
  isPositive(amount) ? toFieldValue(toDecimal(total).div(toDecimal(amount))) : undefined;

/** The order must be for exactly the amount that the form shows. */
const truncateToTradedDecimals = (amount: Decimal) =>
  amount.toDecimalPlaces(decimals.CRYPTO_DECIMALS_EXT, Decimal.ROUND_DOWN);

function calculateAmount(total: string, price: string): string | undefined {
  if (!isPositive(price)) return undefined;
  const amount = toDecimal(total).div(toDecimal(price));
  return toFieldValue(truncateToTradedDecimals(amount));
}

/**
 * Returns the new value of the field that depends on the edited one. Fields that are missing or undefined in
 * the result stay the same.
 */
function getDependentValues(
  { unitPrice, amount, totalAmount }: OrderValues,
  field: InputType,
  value: string,
  type: OrdersTypeEnum,
): Partial<OrderValues> {
  const isMarket = type === OrdersTypeEnum.MARKET;
  switch (field) {
    case 'unit_price':
      // Market orders have no price of their own, even if the customer taps one in the order book.
      if (isMarket) return {};
      return isPositive(amount)
        ? { totalAmount: calculateTotal(value, amount) }
        : { amount: calculateAmount(totalAmount, value) };
    case 'amount':
      if (isMarket) return { totalAmount: value };
      return isPositive(unitPrice)
        ? { totalAmount: calculateTotal(unitPrice, value) }
        : { unitPrice: calculatePrice(totalAmount, value) };
    case 'total_amount':
      if (isMarket) return { amount: value };
      if (isPositive(unitPrice)) return { amount: calculateAmount(value, unitPrice) };
      return type === OrdersTypeEnum.TRAILING_STOP ? {} : { unitPrice: calculatePrice(value, amount) };
    default:
      return {};
  }
}

const fields = {
  unit_price: 'unitPrice',
  amount: 'amount',
  total_amount: 'totalAmount',
  stop_loss: 'stopLoss',
  trailing_stop: 'variationDistance',
} as const satisfies Record<InputType, keyof OrderValues>;

/**
 * Clears amount and total, unless there is a price. A price may follow from an amount and a total that are
 * both typed, but not from a percentage of the balance: it could be many times the market's.
 */
const clearUnpricedAmounts = <Values extends OrderValues>(values: Values): Values =>
  isPositive(values.unitPrice) ? values : { ...values, amount: '', totalAmount: '' };

/**
 * Returns the form after a keystroke. Each keystroke is applied to the values from before the edit.
 * Otherwise, while the customer types a price of "25", the amount would already be calculated from the "2".
 */
export function changeOrderFormValue(
  form: OrderForm,
  value: string,
  field: InputType,
  type: OrdersTypeEnum,
): OrderForm {
  const { editing, share, ...values } = form;
  const isAmountEdited = field === inputTypeEnum.AMOUNT || field === inputTypeEnum.TOTAL_AMOUNT;
  const valuesBefore = share && isAmountEdited ? clearUnpricedAmounts(values) : values;
  const before = editing?.field === field ? editing.before : valuesBefore;
  // If the total is a percentage of the balance, a new price must change the amount instead. `getDependentValues`
  // calculates the amount only if it is empty.
  const isTotalFixed = field === inputTypeEnum.UNIT_PRICE && share?.field === inputTypeEnum.TOTAL_AMOUNT;
  const baseValues = isTotalFixed ? { ...before, amount: '' } : before;
  const derived = Object.entries(getDependentValues(baseValues, field, value, type)).filter(
    ([, derivedValue]) => derivedValue !== undefined,
  );
  return {
    ...before,
    ...Object.fromEntries(derived),
    [fields[field]]: value,
    editing: { field, before },
    share: isAmountEdited ? undefined : share,
  };
}

interface BalancePercentage {
  percent: number;
  balance: Amount;
  isBuy: boolean;
  type: OrdersTypeEnum;
}

/** Fills in a percentage of the balance: as the total if the customer buys, as the amount if they sell. */
export function fillPercentage(
  form: OrderForm,
  { percent, balance, isBuy, type }: BalancePercentage,
): OrderForm {
  const amount = truncateToTradedDecimals(toDecimal(balance).times(percent).div(100));
  const fieldValue = toFieldValue(amount) ?? '';
  const field = isBuy ? inputTypeEnum.TOTAL_AMOUNT : inputTypeEnum.AMOUNT;
  const formBefore = { ...clearUnpricedAmounts(form), editing: undefined };
  return { ...changeOrderFormValue(formBefore, fieldValue, field, type), share: { percent, field } };
}

export interface OrderContext {
  isBuy: boolean;
  type: OrdersTypeEnum;
  /** Balances of the trading account; undefined until they are loaded. */
  available?: { base?: Amount; quote?: Amount };
  minimum: ZeltoTradeState['minimumValues'];
}

export interface FieldValidation {
  state: 'Default' | 'Success' | 'Error';
  problem?: 'minimum' | 'balance' | 'variation';
}

const untouched: FieldValidation = { state: 'Default' };
const valid: FieldValidation = { state: 'Success' };
const belowMinimum: FieldValidation = { state: 'Error', problem: 'minimum' };
const aboveBalance: FieldValidation = { state: 'Error', problem: 'balance' };

/** A limit that isn't loaded yet is never exceeded. */
const isAbove = (value: string, limit: Amount | undefined) =>
  limit !== undefined && toDecimal(value).gt(toDecimal(limit));
const isBelow = (value: string, limit: Amount | undefined) =>
  limit !== undefined && toDecimal(value).lt(toDecimal(limit));

export function totalAmountValidation(
  { totalAmount }: OrderValues,
  { isBuy, available, minimum }: OrderContext,
): FieldValidation {
  if (!isPositive(totalAmount)) return untouched;
  // The minimum and the balance of a seller apply to the amount.
  if (!isBuy) return valid;
  if (isBelow(totalAmount, minimum?.min_quote_amount)) return belowMinimum;
  return isAbove(totalAmount, available?.quote) ? aboveBalance : valid;
}

export function amountValidation(
  { amount, totalAmount }: OrderValues,
  { isBuy, available, minimum }: OrderContext,
): FieldValidation {
  if (!isPositive(amount)) return untouched;
  if (isBuy) return isAbove(totalAmount, available?.quote) ? aboveBalance : valid;
  if (isBelow(amount, minimum?.min_base_amount)) return belowMinimum;
  return isAbove(amount, available?.base) ? aboveBalance : valid;
}

export const trailingVariationValidation = ({ variationDistance }: OrderValues): FieldValidation => {
  const distance = toDecimal(variationDistance);
  return distance.gte(1) && distance.lte(10) ? untouched : { state: 'Error', problem: 'variation' };
};

/** `estimate` is the unit price of a market order, 0 until it is loaded. */
export function canPlaceOrder(form: OrderValues, context: OrderContext, estimate: number): boolean {
  const validation = context.isBuy ? totalAmountValidation(form, context) : amountValidation(form, context);
  const hasPrice = isPositive(form.unitPrice);
  switch (context.type) {
    case OrdersTypeEnum.MARKET:
      return validation.state === 'Success' && estimate > 0;
    case OrdersTypeEnum.STOP_LIMIT:
      return validation.state === 'Success' && hasPrice && isPositive(form.stopLoss);
    case OrdersTypeEnum.TRAILING_STOP:
      // The form of this order type has no field for the total, so buyers' amounts are validated too.
      return (
        trailingVariationValidation(form).state !== 'Error' &&
        amountValidation(form, context).state === 'Success' &&
        hasPrice
      );
    default:
      return validation.state === 'Success' && hasPrice;
  }
}

/**
 * Returns the number of decimals of each amount field. It is at least that of the field's currency, so that a
 * percentage of the balance is shown exactly as it is traded.
 */
export const getAmountDecimals = ({ base, quote, decimal_places_base }: TradePair) => ({
  amount: Math.max(base.decimal_places, decimal_places_base),
  total: quote.decimal_places || getPrecision(quote.code, decimals.FIAT_DECIMALS),
});

interface Market {
  /** What one unit costs in a market order. */
  estimate: number;
  fees: NonNullable<ZeltoTradeState['tradingFees']>;
  /** The best prices in the order book: 0 until it is loaded, NaN on a side without offers. */
  best: ZeltoTradeState['priceOrders'];
  /** The currency that the customer receives: buyers the base currency, sellers the quote currency. */
  currency: string;
}

type Trade = Pick<OrderContext, 'isBuy' | 'type'>;

/** Returns what the customer receives before the fee is deducted. */
function getGrossAmount(
  { unitPrice, amount }: OrderValues,
  { isBuy, type }: Trade,
  estimate: number,
): Decimal {
  const isMarket = type === OrdersTypeEnum.MARKET;
  const price = isMarket ? new Decimal(estimate) : toDecimal(unitPrice);
  if (!isBuy) return toDecimal(amount).times(price);
  return isMarket ? toDecimal(amount).div(price) : toDecimal(amount);
}

/** Returns the proceeds and the fee of an order. Orders that wait in the order book pay the maker fee. */
export function calculateOrderResult(
  form: OrderValues,
  trade: Trade,
  { estimate, fees, best, currency }: Market,
) {
  const price = toDecimal(form.unitPrice);
  const bestPrices = [best.firstBuyPrice, best.firstSellPrice].map(toDecimal);
  const isMaker =
    trade.type !== OrdersTypeEnum.MARKET &&
    // Without an order book it isn't known whether the order will wait, so the higher taker fee is shown.
    bestPrices.every(
      (bestPrice) => bestPrice.gt(0) && (trade.isBuy ? price.lt(bestPrice) : price.gt(bestPrice)),
    );
  const feePercentage = fees[isMaker ? 'maker' : 'taker'].fee;

  const grossAmount = getGrossAmount(form, trade, estimate);
  // The market rounds down to the smallest unit of the currency before it deducts the fee.
  const roundedAmount = (grossAmount.isFinite() ? grossAmount : new Decimal(0)).toDecimalPlaces(
    getPrecision(currency),
    Decimal.ROUND_DOWN,
  );
  const { fee, rest } = calculateFee(roundedAmount, feePercentage, currency);
  return { estimatedTaxes: fee, amountToReceive: rest };
}

export interface OrderRequest extends Trade {
  pair: string;
  fillOrKill: boolean;
  estimate: number;
}

/**
 * Converts an amount to a number, rounded down. The balance of a cheap coin can have more digits than a
 * number holds, and rounded up it would be more than the customer has.
 */
const toRoundedDownNumber = (amount: string): number =>
  toDecimal(amount).toSignificantDigits(FLOAT_DIGITS, Decimal.ROUND_DOWN).toNumber();

/**
 * Returns the request body for an order. Each order type has its own fields. In limit and market orders,
 * buyers send the total instead of the amount.
 */
export function createOrderBody(
  form: OrderValues,
  { pair, isBuy, type, fillOrKill, estimate }: OrderRequest,
) {
  const amount = toRoundedDownNumber(form.amount);
  const request_price = toRoundedDownNumber(form.totalAmount);
  const order = {
    pair,
    type: isBuy ? OrdersSideEnum.BUY : OrdersSideEnum.SELL,
    subtype: type,
    unit_price: type === OrdersTypeEnum.MARKET ? estimate : Number(form.unitPrice),
  };
  switch (type) {
    case OrdersTypeEnum.MARKET:
      return { ...order, ...(isBuy ? { request_price } : { amount }) };
    case OrdersTypeEnum.STOP_LIMIT:
      return { ...order, amount, stop_price: Number(form.stopLoss), fill_or_kill: fillOrKill };
    case OrdersTypeEnum.TRAILING_STOP:
      return { ...order, amount, distance: Number(form.variationDistance) };
    default:
      return { ...order, ...(isBuy ? { request_price } : { amount }), fill_or_kill: fillOrKill };
  }
}
