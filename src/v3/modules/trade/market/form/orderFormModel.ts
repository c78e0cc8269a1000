import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountMask';
import { decimals } from '@/lib/core/basics';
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
  /** The percentage of the balance that the customer has chosen, and the field that was filled in. */
  share?: { percent: number; field: InputType };
}

export const emptyForm: OrderForm = {
  unitPrice: '',
  amount: '',
  totalAmount: '',
  stopLoss: '',
  variationDistance: '',
};

export const isSet = (value: string): boolean => toDecimal(value).gt(0);

/** Converts a result to the value of a field: undefined if the result isn't finite, empty if it is 0. */
function toFieldValue(value: Decimal): string | undefined {
  if (!value.isFinite()) return undefined;
  return value.isZero() ? '' : value.toFixed();
}
const times = (one: string, other: string) => toFieldValue(toDecimal(one).times(toDecimal(other)));
const divided = (one: string, by: string) =>
  isSet(by) ? toFieldValue(toDecimal(one).div(toDecimal(by))) : undefined;

/** Cuts an amount to the decimals that are traded, so that it is exactly the amount that is shown. */
const inUnits = (value: Decimal) => value.toDecimalPlaces(decimals.CRYPTO_DECIMALS_EXT, Decimal.ROUND_DOWN);
const amountFor = (total: string, price: string) =>
  isSet(price) ? toFieldValue(inUnits(toDecimal(total).div(toDecimal(price)))) : undefined;

/**
 * Returns the field that depends on the changed one. Fields that are missing or undefined in the result stay
 * the same.
 */
function derive(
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
      return isSet(amount)
        ? { totalAmount: times(value, amount) }
        : { amount: amountFor(totalAmount, value) };
    case 'amount':
      if (isMarket) return { totalAmount: value };
      return isSet(unitPrice)
        ? { totalAmount: times(unitPrice, value) }
        : { unitPrice: divided(totalAmount, value) };
    case 'total_amount':
      if (isMarket) return { amount: value };
      if (isSet(unitPrice)) return { amount: amountFor(value, unitPrice) };
      return type === OrdersTypeEnum.TRAILING_STOP ? {} : { unitPrice: divided(value, amount) };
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
  const before = editing?.field === field ? editing.before : values;
  // If the customer spends a share of the balance, a new price changes the amount, not the total.
  const isSpent = field === inputTypeEnum.UNIT_PRICE && share?.field === inputTypeEnum.TOTAL_AMOUNT;
  const baseValues = isSpent ? { ...before, amount: '' } : before;
  const derived = Object.entries(derive(baseValues, field, value, type)).filter(
    ([, text]) => text !== undefined,
  );
  const isRetyped = field === inputTypeEnum.AMOUNT || field === inputTypeEnum.TOTAL_AMOUNT;
  return {
    ...before,
    ...Object.fromEntries(derived),
    [fields[field]]: value,
    editing: { field, before },
    share: isRetyped ? undefined : share,
  };
}

interface Share {
  percent: number;
  balance: Amount;
  isBuy: boolean;
  type: OrdersTypeEnum;
}

/** Fills in a percentage of the balance: as the total if the customer buys, as the amount if they sell. */
export function fillPercentage(form: OrderForm, { percent, balance, isBuy, type }: Share): OrderForm {
  const part = toFieldValue(inUnits(toDecimal(balance).times(percent).div(100))) ?? '';
  const field = isBuy ? inputTypeEnum.TOTAL_AMOUNT : inputTypeEnum.AMOUNT;
  return { ...changeOrderFormValue(form, part, field, type), share: { percent, field } };
}

/** In characters. The market refuses longer amounts. */
export const MAX_AMOUNT_LENGTH = 25;

// Validation, fees and request body of an order.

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
const fine: FieldValidation = { state: 'Success' };
const tooLittle: FieldValidation = { state: 'Error', problem: 'minimum' };
const tooMuch: FieldValidation = { state: 'Error', problem: 'balance' };

const isAbove = (value: string, limit: Amount | undefined) =>
  limit !== undefined && toDecimal(value).gt(toDecimal(limit));
const isBelow = (value: string, limit: Amount | undefined) =>
  limit !== undefined && toDecimal(value).lt(toDecimal(limit));

export function totalAmountValidation(
  { totalAmount }: OrderValues,
  { isBuy, available, minimum }: OrderContext,
): FieldValidation {
  if (!isSet(totalAmount)) return untouched;
  if (isBuy && isBelow(totalAmount, minimum?.min_quote_amount)) return tooLittle;
  return isBuy && isAbove(totalAmount, available?.quote) ? tooMuch : fine;
}

export function amountValidation(
  { amount, totalAmount }: OrderValues,
  { isBuy, available, minimum }: OrderContext,
): FieldValidation {
  if (!isSet(amount)) return untouched;
  if (isBuy) return isAbove(totalAmount, available?.quote) ? tooMuch : fine;
  if (isBelow(amount, minimum?.min_base_amount)) return tooLittle;
  return isAbove(amount, available?.base) ? tooMuch : fine;
}

export const trailingVariationValidation = ({ variationDistance }: OrderValues): FieldValidation => {
  const distance = toDecimal(variationDistance);
  return distance.gte(1) && distance.lte(10) ? untouched : { state: 'Error', problem: 'variation' };
};

/** Whether the order can be placed as it stands. */
export function canPlaceOrder(form: OrderValues, context: OrderContext, estimate: number): boolean {
  const amounts = context.isBuy ? totalAmountValidation(form, context) : amountValidation(form, context);
  const isPriced = isSet(form.unitPrice);
  switch (context.type) {
    case OrdersTypeEnum.MARKET:
      return amounts.state === 'Success' && estimate > 0;
    case OrdersTypeEnum.STOP_LIMIT:
      return amounts.state === 'Success' && isPriced && isSet(form.stopLoss);
    case OrdersTypeEnum.TRAILING_STOP:
      return (
        trailingVariationValidation(form).state !== 'Error' &&
        amountValidation(form, context).state === 'Success' &&
        isPriced
      );
    default:
      return amounts.state === 'Success' && isPriced;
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
  best: ZeltoTradeState['priceOrders'];
  /** The currency that the customer receives: buyers the base currency, sellers the quote currency. */
  currency: string;
}

type Trade = Pick<OrderContext, 'isBuy' | 'type'>;

const orZero = (value: Decimal) => (value.isFinite() ? value : new Decimal(0));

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

/** Returns the proceeds and the fee of an order. Orders that wait in the order book pay the lower fee. */
export function calculateOrderResult(
  form: OrderValues,
  trade: Trade,
  { estimate, fees, best, currency }: Market,
) {
  const price = toDecimal(form.unitPrice);
  const bounds = [best.firstBuyPrice, best.firstSellPrice].map(toDecimal);
  const isMaker =
    trade.type !== OrdersTypeEnum.MARKET &&
    // Without an order book it isn't known whether the order will wait, so the higher fee is shown.
    bounds.every((bound) => bound.gt(0) && (trade.isBuy ? price.lt(bound) : price.gt(bound)));
  // The market rounds down to the smallest unit of the currency before it deducts the fee.
  const grossAmount = orZero(getGrossAmount(form, trade, estimate)).toDecimalPlaces(
    getPrecision(currency),
    Decimal.ROUND_DOWN,
  );
  const { fee: percent } = fees[isMaker ? 'maker' : 'taker'];
  const { fee, rest } = calculateFee(grossAmount, percent, currency);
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
const inNumber = (amount: string): number =>
  toDecimal(amount).toSignificantDigits(FLOAT_DIGITS, Decimal.ROUND_DOWN).toNumber();

/**
 * Returns the request body for an order. Each order type has its own fields. In limit and market orders,
 * buyers send the total instead of the amount.
 */
export function orderBody(form: OrderValues, { pair, isBuy, type, fillOrKill, estimate }: OrderRequest) {
  const amount = inNumber(form.amount);
  const request_price = inNumber(form.totalAmount);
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
