import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountMask';
import { decimals } from '@/lib/core/basics';
import { FLOAT_DIGITS, isMoney } from '@/lib/core/numberFormats';
import { takeFee } from '@/money/fees';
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

/** Plain decimal texts, exact however many digits they have; empty for nothing. */
interface OrderValues {
  /** In the quote currency, as are the total and the stop price. */
  unitPrice: string;
  /** In the base currency. Market orders hold one number, in both this and the total. */
  amount: string;
  totalAmount: string;
  stopLoss: string;
  /** In percent. */
  variationDistance: string;
}

export interface OrderForm extends OrderValues {
  /** The field that is being filled in, and what stood in the form before that. */
  editing?: { field: InputType; before: OrderValues };
  /** The part of the balance that was taken, and the field that it stands in. */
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

/** Nothing for what can't be worked out. */
function written(value: Decimal): string | undefined {
  if (!value.isFinite()) return undefined;
  return value.isZero() ? '' : value.toFixed();
}
const times = (one: string, other: string) => written(toDecimal(one).times(toDecimal(other)));
const divided = (one: string, by: string) =>
  isSet(by) ? written(toDecimal(one).div(toDecimal(by))) : undefined;

/** Nothing smaller is traded: more digits would only make another number of what is shown. */
const inUnits = (value: Decimal) => value.toDecimalPlaces(decimals.CRYPTO_DECIMALS_EXT, Decimal.ROUND_DOWN);
const amountFor = (total: string, price: string) =>
  isSet(price) ? written(inUnits(toDecimal(total).div(toDecimal(price)))) : undefined;

/** What another field becomes by a new value; nothing when it stays. */
function derive(
  { unitPrice, amount, totalAmount }: OrderValues,
  field: InputType,
  value: string,
  type: OrdersTypeEnum,
): Partial<OrderValues> {
  const isMarket = type === OrdersTypeEnum.MARKET;
  switch (field) {
    case 'unit_price':
      // They have no price of their own, even if one is tapped in the book.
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
 * The form after a keystroke. Each one starts from what stood there before the field was touched: otherwise the "2" on the way
 * to a price of "25" would fix the amount.
 */
export function changeOrderFormValue(
  form: OrderForm,
  value: string,
  field: InputType,
  type: OrdersTypeEnum,
): OrderForm {
  const { editing, share, ...values } = form;
  const before = editing?.field === field ? editing.before : values;
  // Whoever spends a share of the balance gets more or less for it at another price.
  const isSpent = field === inputTypeEnum.UNIT_PRICE && share?.field === inputTypeEnum.TOTAL_AMOUNT;
  const known = isSpent ? { ...before, amount: '' } : before;
  const derived = Object.entries(derive(known, field, value, type)).filter(([, text]) => text !== undefined);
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

/** Fills in a part of the balance: what a buyer spends, or what a seller sells. */
export function takeShare(form: OrderForm, { percent, balance, isBuy, type }: Share): OrderForm {
  const part = written(inUnits(toDecimal(balance).times(percent).div(100))) ?? '';
  const field = isBuy ? inputTypeEnum.TOTAL_AMOUNT : inputTypeEnum.AMOUNT;
  return { ...changeOrderFormValue(form, part, field, type), share: { percent, field } };
}

/** No amount that the market takes is longer. */
export const MOST_DIGITS = 25;

// What the market makes of the order.

export interface OrderContext {
  isBuy: boolean;
  type: OrdersTypeEnum;
  /** On the trading account; nothing while that isn't known. */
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

/** Amounts have the decimals of their currency, so that a share of a balance stands there as it is traded. */
export const placesOf = ({ base, quote, decimal_places_base }: TradePair) => ({
  amount: Math.max(base.decimal_places, decimal_places_base),
  total: quote.decimal_places || 2,
});

interface Market {
  /** What one unit costs in a market order. */
  estimate: number;
  fees: NonNullable<ZeltoTradeState['tradingFees']>;
  best: ZeltoTradeState['priceOrders'];
  /** What the customer gets: buyers the base currency, sellers the quote currency. */
  currency: string;
}

type Trade = Pick<OrderContext, 'isBuy' | 'type'>;

const orNothing = (value: Decimal) => (value.isFinite() ? value : new Decimal(0));

/** What the customer gets before the fee. */
function received({ unitPrice, amount }: OrderValues, { isBuy, type }: Trade, estimate: number): Decimal {
  const isMarket = type === OrdersTypeEnum.MARKET;
  const price = isMarket ? new Decimal(estimate) : toDecimal(unitPrice);
  if (!isBuy) return toDecimal(amount).times(price);
  return isMarket ? toDecimal(amount).div(price) : toDecimal(amount);
}

/** What the order brings, and the fee that is taken out of it. Whoever waits in the book pays the lower one. */
export function resultOf(form: OrderValues, trade: Trade, { estimate, fees, best, currency }: Market) {
  const price = toDecimal(form.unitPrice);
  const bounds = [best.firstBuyPrice, best.firstSellPrice].map(toDecimal);
  const waits =
    trade.type !== OrdersTypeEnum.MARKET &&
    // Without a book nobody knows, and the higher fee may be due.
    bounds.every((bound) => bound.gt(0) && (trade.isBuy ? price.lt(bound) : price.gt(bound)));
  // The market trades whole units, and takes its fee of them.
  const traded = orNothing(received(form, trade, estimate)).toDecimalPlaces(
    getPrecision(currency),
    Decimal.ROUND_DOWN,
  );
  const { fee: percent } = fees[waits ? 'maker' : 'taker'];
  const { fee, rest } = takeFee(traded, percent, isMoney(currency) ? 'money' : 'coins');
  return { estimatedTaxes: fee, amountToReceive: rest };
}

export interface OrderRequest extends Trade {
  pair: string;
  fillOrKill: boolean;
  estimate: number;
}

/** Rounded up in its last digit, all of a cheap coin would be more than there is. */
const inNumber = (amount: string): number =>
  toDecimal(amount).toSignificantDigits(FLOAT_DIGITS, Decimal.ROUND_DOWN).toNumber();

/** The order as the back end wants it: each type has fields of its own, and buyers name what they spend. */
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
