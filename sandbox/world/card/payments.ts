import { Decimal } from 'decimal.js';
import {
  calculateFee,
  type Entry,
  formatInCurrency,
  house,
  roundToCurrency,
  roundUpToCurrency,
} from '../books.ts';
import type { Customer } from '../customers.ts';
import { getMidPrice } from '../market.ts';
import { recordTransaction } from '../transactions.ts';
import type { World } from '../world.ts';
import { calculateCashback } from './cashback.ts';
import { getCardHolder, getMainCard, type PaymentCard } from './holders.ts';
import type { CardMovement } from './movements.ts';
import { refuse } from './refuse.ts';

/** The fee for purchases that aren't paid in the country's currency. */
const CONVERSION_FEE_PERCENT = 1;

/** Ticker of the credit that can be spent only with the card. */
const CARD_CREDIT = 'ZVXP';

/** Returns the currencies that the card can pay with, in the order in which they are tried. */
export function getCardCurrencies({ account }: Customer): string[] {
  const stablecoin = account.country === 'BR' ? 'ZARIZ' : 'ZQD';
  return [stablecoin, account.currency, 'BTC', 'ETH', 'USDT', 'USDC', 'DAI', CARD_CREDIT];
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
  /** Price of one unit of `currency` in the money of the customer's country. */
  rate: Decimal;
  amount: Decimal;
  fee: Decimal;
  total: Decimal;
}

function getPriceIn(
  currency: string,
  { amount, at }: Pick<Purchase, 'amount' | 'at'>,
  customer: Customer,
  world: World,
): Price {
  const localCurrency = customer.account.currency;
  if (currency === localCurrency)
    return { currency, rate: new Decimal(1), amount, fee: new Decimal(0), total: amount };
  const rate = getMidPrice(currency, localCurrency, world.clock.age(at)).toSignificantDigits(10);
  const convertedAmount = roundUpToCurrency(amount.div(rate), currency);
  const fee = calculateFee(convertedAmount, CONVERSION_FEE_PERCENT, currency);
  return { currency, rate, amount: convertedAmount, fee, total: convertedAmount.plus(fee) };
}

const toIsoDate = (moment: number) => new Date(moment).toISOString();

function createMovement(
  { shop, amount, isCash, at }: Purchase,
  price: Price,
  card: PaymentCard,
  customer: Customer,
  world: World,
): CardMovement {
  const localCurrency = customer.account.currency;
  const localAmount = formatInCurrency(amount, localCurrency);
  const localFee = formatInCurrency(price.fee.times(price.rate), localCurrency);
  const conversionFields = {
    rate: price.rate.toFixed(),
    fee_percentage: String(CONVERSION_FEE_PERCENT),
    fee_amount_currency: price.fee.toFixed(),
    fee_amount_local: localFee,
    total_amount_currency: price.total.toFixed(),
    // The amount in coins is rounded up, so its value is a little more than what the customer reads above.
    total_amount_local: formatInCurrency(new Decimal(localAmount).plus(localFee), localCurrency),
  };
  return {
    id: world.random.uuid(),
    type: isCash ? 'withdrawal' : 'standard',
    state: 'success',
    created_at: toIsoDate(at),
    date: toIsoDate(at),
    origin: shop,
    amount: localAmount,
    local_currency: localCurrency,
    selected_currency: price.currency,
    selected_currency_amount: price.amount.toFixed(),
    card_num: card.number.slice(-4),
    cashback_id: null,
    ...(price.currency !== localCurrency && conversionFields),
  };
}

/** Pays a purchase with the card. A refused purchase is recorded, too. */
export function payByCard(purchase: Purchase, customer: Customer, world: World): CardMovement {
  const holder = getCardHolder(customer, world);
  const card = getMainCard(holder) ?? refuse('active_card_not_found_by_user_id', 404);
  const cardPrice = getPriceIn(card.currency, purchase, customer, world);
  // No other balance is used if the card pays with its credit.
  const hasBackup = holder.usesBackup && card.currency !== CARD_CREDIT;
  const backupCurrencies = hasBackup ? getCardCurrencies(customer) : [];
  const backupPrices = backupCurrencies.map((currency) => getPriceIn(currency, purchase, customer, world));
  const affordablePrice = [cardPrice, ...backupPrices].find(({ currency, total }) =>
    world.books.balance(customer.uuid, currency).gte(total),
  );
  const movement = createMovement(purchase, affordablePrice ?? cardPrice, card, customer, world);
  holder.movements.unshift(movement);
  if (card.isBlocked || card.isPinLocked) movement.state = 'rejected_by_provider';
  else if (card.isPaused || customer.isFrozen || !affordablePrice) movement.state = 'rejected_by_zelto';
  else {
    bookPurchase(purchase, affordablePrice, customer, world);
    if (!purchase.isCash) giveCashback(movement, customer, world);
  }
  return movement;
}

/** Books a purchase and adds it to the transactions of the customer's exchange account. */
function bookPurchase(
  { shop, amount: localAmount, at }: Purchase,
  { currency, amount, fee, total }: Price,
  customer: Customer,
  world: World,
): void {
  const { stock, fees, outside } = house;
  const localCurrency = customer.account.currency;
  const account = customer.uuid;
  const localEntries: Entry[] = [{ from: account, to: outside, currency, amount: total }];
  const conversionEntries: Entry[] = [
    { from: account, to: stock, currency, amount },
    { from: account, to: fees, currency, amount: fee },
    { from: stock, to: outside, currency: localCurrency, amount: localAmount },
  ];
  world.books.post(currency === localCurrency ? localEntries : conversionEntries);
  recordInHistory(
    { gateway: 'zelto-card', txn_type: 'WITHDRAWAL', currency, amount: total, fee, shop, at },
    customer,
    world,
  );
}

interface HistoryEntry {
  gateway: 'zelto-card' | 'cashback';
  txn_type: 'DEPOSIT' | 'WITHDRAWAL';
  currency: string;
  amount: Decimal;
  fee?: Decimal;
  shop: string;
  at: number;
}

/** Adds a completed transaction to the history of the customer's exchange account. */
function recordInHistory(
  { gateway, txn_type, currency, amount, fee = new Decimal(0), shop, at }: HistoryEntry,
  customer: Customer,
  world: World,
): void {
  const transaction = {
    txn_type,
    txn_class: 'BALANCE',
    status: 'COM' as const,
    gateway,
    currency,
    currency_pair: `${currency}_${currency}`,
    amount: amount.toFixed(),
    fee: fee.toFixed(),
    date_created: toIsoDate(at),
    extra_data: { description: shop },
  };
  recordTransaction(customer, transaction, world);
}

function giveCashback(purchase: CardMovement, customer: Customer, world: World): void {
  const holder = getCardHolder(customer, world);
  const at = Date.parse(purchase.created_at);
  const currency = holder.cashbackCurrency;
  const localAmount = calculateCashback(
    new Decimal(purchase.amount),
    purchase.selected_currency,
    at,
    customer,
    world,
  );
  const converted = getPriceIn(currency, { amount: localAmount, at }, customer, world);
  const amount = roundToCurrency(converted.amount, currency);
  if (amount.isZero()) return;
  world.books.post([{ from: house.stock, to: customer.uuid, currency, amount }]);
  recordInHistory(
    { gateway: 'cashback', txn_type: 'DEPOSIT', currency, amount, shop: purchase.origin, at },
    customer,
    world,
  );
  purchase.cashback_id = world.random.uuid();
  holder.movements.unshift({
    ...purchase,
    id: world.random.uuid(),
    type: 'cashback',
    amount: formatInCurrency(localAmount, customer.account.currency),
    selected_currency: currency,
    selected_currency_amount: amount.toFixed(),
  });
}

/** Refunds a purchase that the shop has cancelled, and takes back its cashback if the balance allows it. */
export function cancelPurchase(purchase: CardMovement, at: number, customer: Customer, world: World): void {
  if (purchase.state !== 'success') return;
  purchase.state = 'cancelled';
  const currency = purchase.selected_currency;
  const amount = new Decimal(purchase.total_amount_currency ?? purchase.amount);
  world.books.post([{ from: house.outside, to: customer.uuid, currency, amount }]);
  recordInHistory(
    { gateway: 'zelto-card', txn_type: 'DEPOSIT', currency, amount, shop: purchase.origin, at },
    customer,
    world,
  );
  takeBackCashback(purchase, at, customer, world);
}

function takeBackCashback(purchase: CardMovement, at: number, customer: Customer, world: World): void {
  const { movements } = getCardHolder(customer, world);
  const { cashback_id } = purchase;
  if (!cashback_id) return;
  const cashback = movements.find(
    (movement) => movement.type === 'cashback' && movement.cashback_id === cashback_id,
  );
  if (!cashback) return;
  const currency = cashback.selected_currency;
  const amount = new Decimal(cashback.selected_currency_amount);
  if (world.books.balance(customer.uuid, currency).lt(amount)) return;
  world.books.post([{ from: customer.uuid, to: house.stock, currency, amount }]);
  recordInHistory(
    { gateway: 'cashback', txn_type: 'WITHDRAWAL', currency, amount, shop: purchase.origin, at },
    customer,
    world,
  );
  movements.unshift({
    ...cashback,
    id: world.random.uuid(),
    type: 'cashback_chargeback',
    created_at: toIsoDate(at),
    cashback_id: world.random.uuid(),
  });
}

/** Gives the customer credit that only the card can spend, as Support does after a problem. */
export function giveCredit(amount: Decimal, at: number, customer: Customer, world: World): void {
  const holder = getCardHolder(customer, world);
  const card = getMainCard(holder) ?? refuse('active_card_not_found_by_user_id', 404);
  world.books.post([{ from: house.stock, to: customer.uuid, currency: CARD_CREDIT, amount }]);
  const rate = getMidPrice(CARD_CREDIT, customer.account.currency, world.clock.age(at));
  const purchase = { shop: 'Zelto', amount: amount.times(rate), at };
  const price = { currency: CARD_CREDIT, rate: new Decimal(1), amount, fee: new Decimal(0), total: amount };
  const movement = createMovement(purchase, price, card, customer, world);
  // No fee is charged for a credit.
  holder.movements.unshift({ ...movement, type: 'credit_adjustment', fee_percentage: undefined });
}
