import { Decimal } from 'decimal.js';
import {
  type Entry,
  feeFrom,
  formatInCurrency,
  house,
  roundToCurrency,
  roundUpToCurrency,
} from '../books.ts';
import type { Customer } from '../customers.ts';
import { midPrice } from '../market.ts';
import { recordTransaction } from '../transactions.ts';
import type { World } from '../world.ts';
import { cashbackFor } from './cashback.ts';
import { holderOf, mainCard, type PaymentCard } from './holders.ts';
import type { CardMovement } from './movements.ts';
import { refuse } from './refuse.ts';

/** In percent, for purchases that aren't paid in the country's currency. */
const CONVERSION_FEE = 1;

/** Ticker of the credit that can be spent only with the card. */
const CARD_CREDIT = 'ZVXP';

/** Returns the currencies that the card can pay with, in the order in which they are tried. */
export function payingCurrencies({ account }: Customer): string[] {
  const own = account.country === 'BR' ? ['ZARIZ', account.currency] : ['ZQD', account.currency];
  return [...own, 'BTC', 'ETH', 'USDT', 'USDC', 'DAI', CARD_CREDIT];
}

export interface Purchase {
  shop: string;
  /** In the money of the customer's country. */
  amount: Decimal;
  /** Whether cash is withdrawn from a machine. */
  isCash?: boolean;
  at: number;
}

/** What a purchase costs in one currency. */
interface Price {
  currency: string;
  rate: Decimal;
  amount: Decimal;
  fee: Decimal;
  total: Decimal;
}

function priceIn(
  currency: string,
  { amount, at }: Pick<Purchase, 'amount' | 'at'>,
  customer: Customer,
  world: World,
): Price {
  const local = customer.account.currency;
  if (currency === local)
    return { currency, rate: new Decimal(1), amount, fee: new Decimal(0), total: amount };
  const rate = midPrice(currency, local, world.clock.age(at)).toSignificantDigits(10);
  const converted = roundUpToCurrency(amount.div(rate), currency);
  const fee = feeFrom(converted, CONVERSION_FEE, currency);
  return { currency, rate, amount: converted, fee, total: converted.plus(fee) };
}

const iso = (moment: number) => new Date(moment).toISOString();

function describe(
  { shop, amount, isCash, at }: Purchase,
  price: Price,
  card: PaymentCard,
  customer: Customer,
  world: World,
): CardMovement {
  const local = customer.account.currency;
  const inLocal = (part: Decimal) => formatInCurrency(part.times(price.rate), local);
  const conversion = {
    rate: price.rate.toFixed(),
    fee_percentage: String(CONVERSION_FEE),
    fee_amount_currency: price.fee.toFixed(),
    fee_amount_local: inLocal(price.fee),
    total_amount_currency: price.total.toFixed(),
    total_amount_local: inLocal(price.total),
  };
  return {
    id: world.random.uuid(),
    type: isCash ? 'withdrawal' : 'standard',
    state: 'success',
    created_at: iso(at),
    date: iso(at),
    origin: shop,
    amount: formatInCurrency(amount, local),
    local_currency: local,
    selected_currency: price.currency,
    selected_currency_amount: price.amount.toFixed(),
    card_num: card.number.slice(-4),
    cashback_id: null,
    ...(price.currency !== local && conversion),
  };
}

/** Pays a purchase with the card. A refused purchase is recorded, too. */
export function pay(purchase: Purchase, customer: Customer, world: World): CardMovement {
  const holder = holderOf(customer, world);
  const card = mainCard(holder) ?? refuse('active_card_not_found_by_user_id', 404);
  const first = priceIn(card.currency, purchase, customer, world);
  const backupCurrencies = holder.usesBackup ? payingCurrencies(customer) : [];
  const covered = [
    first,
    ...backupCurrencies.map((currency) => priceIn(currency, purchase, customer, world)),
  ].find(({ currency, total }) => world.books.balance(customer.uuid, currency).gte(total));
  const movement = describe(purchase, covered ?? first, card, customer, world);
  holder.movements.unshift(movement);
  if (card.isBlocked || card.isPinLocked) movement.state = 'rejected_by_provider';
  else if (card.isPaused || !covered) movement.state = 'rejected_by_zelto';
  else {
    settle(purchase, covered, customer, world);
    if (!purchase.isCash) giveCashback(movement, customer, world);
  }
  return movement;
}

/** Books a purchase and adds it to the transactions of the customer's exchange account. */
function settle(
  { amount: localAmount, at }: Purchase,
  { currency, amount, fee, total }: Price,
  customer: Customer,
  world: World,
): void {
  const { stock, fees, outside } = house;
  const local = customer.account.currency;
  const account = customer.uuid;
  const converted: Entry[] = [
    { from: account, to: stock, currency, amount },
    { from: account, to: fees, currency, amount: fee },
    { from: stock, to: outside, currency: local, amount: localAmount },
  ];
  world.books.post(
    currency === local ? [{ from: account, to: outside, currency, amount: total }] : converted,
  );
  record('zelto-card', 'WITHDRAWAL', currency, total, at, customer, world, fee);
}

function record(
  gateway: 'zelto-card' | 'cashback',
  txn_type: 'DEPOSIT' | 'WITHDRAWAL',
  currency: string,
  amount: Decimal,
  at: number,
  customer: Customer,
  world: World,
  fee = new Decimal(0),
): void {
  const kind = { txn_type, txn_class: 'BALANCE', status: 'COM' as const, gateway };
  const amountFields = {
    currency,
    currency_pair: `${currency}_${currency}`,
    amount: amount.toFixed(),
    fee: fee.toFixed(),
  };
  recordTransaction(customer, { ...kind, ...amountFields, date_created: iso(at) }, world);
}

function giveCashback(purchase: CardMovement, customer: Customer, world: World): void {
  const holder = holderOf(customer, world);
  const at = Date.parse(purchase.created_at);
  const currency = holder.cashbackCurrency;
  const earned = cashbackFor(new Decimal(purchase.amount), purchase.selected_currency, at, customer, world);
  const paid = roundToCurrency(priceIn(currency, { amount: earned, at }, customer, world).amount, currency);
  if (paid.isZero()) return;
  world.books.post([{ from: house.stock, to: customer.uuid, currency, amount: paid }]);
  record('cashback', 'DEPOSIT', currency, paid, at, customer, world);
  purchase.cashback_id = world.random.uuid();
  holder.movements.unshift({
    ...purchase,
    id: world.random.uuid(),
    type: 'cashback',
    amount: formatInCurrency(earned, customer.account.currency),
    selected_currency: currency,
    selected_currency_amount: paid.toFixed(),
  });
}

/** Refunds a purchase that the shop has cancelled, and takes back its cashback if the balance allows it. */
export function cancelPurchase(purchase: CardMovement, at: number, customer: Customer, world: World): void {
  if (purchase.state !== 'success') return;
  const { movements } = holderOf(customer, world);
  const { selected_currency: currency, cashback_id } = purchase;
  purchase.state = 'cancelled';
  const total = new Decimal(purchase.total_amount_currency ?? purchase.amount);
  world.books.post([{ from: house.outside, to: customer.uuid, currency, amount: total }]);
  record('zelto-card', 'DEPOSIT', currency, total, at, customer, world);

  const cashback = movements.find((other) => other.type === 'cashback' && other.cashback_id === cashback_id);
  if (!cashback || !cashback_id) return;
  const chargeback = {
    currency: cashback.selected_currency,
    amount: new Decimal(cashback.selected_currency_amount),
  };
  if (world.books.balance(customer.uuid, chargeback.currency).lt(chargeback.amount)) return;
  world.books.post([{ from: customer.uuid, to: house.stock, ...chargeback }]);
  record('cashback', 'WITHDRAWAL', chargeback.currency, chargeback.amount, at, customer, world);
  movements.unshift({
    ...cashback,
    id: world.random.uuid(),
    type: 'cashback_chargeback',
    created_at: iso(at),
    cashback_id: world.random.uuid(),
  });
}

/** Gives the customer credit that only the card can spend, as Support does after a problem. */
export function giveCredit(amount: Decimal, at: number, customer: Customer, world: World): void {
  const holder = holderOf(customer, world);
  const card = mainCard(holder) ?? refuse('active_card_not_found_by_user_id', 404);
  world.books.post([{ from: house.stock, to: customer.uuid, currency: CARD_CREDIT, amount }]);
  const value = amount.times(midPrice(CARD_CREDIT, customer.account.currency, world.clock.age(at)));
  const price = { currency: CARD_CREDIT, rate: new Decimal(1), amount, fee: new Decimal(0), total: amount };
  const movement = describe({ shop: 'Zelto', amount: value, at }, price, card, customer, world);
  holder.movements.unshift({ ...movement, type: 'credit_adjustment', fee_percentage: undefined });
}
