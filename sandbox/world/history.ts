import { Decimal } from 'decimal.js';
import { describeReceiver } from './bankAccounts.ts';
import { makeDuePurchases, scheduleDailyPurchases } from './card/dailyPurchases.ts';
import {
  activateCard,
  createVirtualCard,
  getCardHolder,
  getDefaultCurrency,
  getOrderedCard,
  orderPhysicalCard,
} from './card/holders.ts';
import { getPersonalData } from './card/personalData.ts';
import { currencies } from './currencies.ts';
import type { Customer } from './customers.ts';
import { getInvestor } from './defi/investments.ts';
import { getGatewaysWith } from './gateways.ts';
import { withdraw } from './operations/fiat.ts';
import { receiveMoney } from './operations/receive.ts';
import { trade } from './operations/trade.ts';
import { sendToTag } from './operations/transfer.ts';
import { getPrices } from './pricing.ts';
import { createQuote } from './quotes.ts';
import { beginTrading, placeOpenOrders, tradeADay } from './trading/past.ts';
import type { World } from './world.ts';

type PastAction = (customer: Customer, world: World, friend?: Customer) => void;

/**
 * Converts dollars into the customer's currency. The result has two significant digits, because people
 * usually choose round amounts.
 */
function toLocalCurrency(dollars: number, { account }: Customer): Decimal {
  const usdPrice = currencies.get(account.currency)?.usdPrice ?? 1;
  return new Decimal(dollars).div(usdPrice).toSignificantDigits(2);
}

function exchange(from: string, to: string, amount: Decimal, customer: Customer, world: World): void {
  const { action, pair } = getPrices(from, to, world.clock.age());
  const quote = createQuote(customer, pair, world);
  const order = {
    txn_type: action,
    amount,
    currency_pair: pair,
    gateway: 'balance',
    gateway_data: {},
    alternative_fee: false,
    promise: quote.uuid,
  };
  trade(order, customer, world);
}

const receiveSalary: PastAction = (customer, world) => {
  const [gateway = 'bank-transfer'] = getGatewaysWith('DEPOSIT', customer.account.country, world);
  const { currency } = customer.account;
  receiveMoney({ gateway, currency, amount: toLocalCurrency(2500, customer) }, customer, world);
};

const buy =
  (ticker: string, dollars: number): PastAction =>
  (customer, world) =>
    exchange(customer.account.currency, ticker, toLocalCurrency(dollars, customer), customer, world);

const sell =
  (ticker: string, amount: string): PastAction =>
  (customer, world) =>
    exchange(ticker, customer.account.currency, new Decimal(amount), customer, world);

const swap =
  (from: string, to: string, amount: string): PastAction =>
  (customer, world) =>
    exchange(from, to, new Decimal(amount), customer, world);

const receiveReward =
  (gateway: 'saving' | 'reward', currency: string, amount: string): PastAction =>
  (customer, world) =>
    receiveMoney({ gateway, currency, amount: new Decimal(amount) }, customer, world);

const withdrawToBank: PastAction = (customer, world) => {
  const [gateway = 'bank-transfer'] = getGatewaysWith('WITHDRAWAL', customer.account.country, world);
  const { currency } = customer.account;
  const amount = toLocalCurrency(150, customer);
  const extra_data =
    gateway === 'bank-transfer-cvu' ? describeReceiver('julieta.acosta', customer, world) : {};
  withdraw({ gateway, gateway_data: {}, currency, amount, extra_data }, customer, world);
};

const payFriend: PastAction = (customer, world, friend) => {
  const tag = friend?.account.qz_tag;
  if (tag) sendToTag({ amount: new Decimal(5), currency: 'ZQD', tag, reason: 'Pizza' }, customer, world);
};

/** Limits a past action to one customer. */
const onlyFor =
  (email: string, action: PastAction): PastAction =>
  (customer, world) => {
    if (customer.email === email) action(customer, world);
  };

/**
 * Returns a past action of a customer who has had a payment card for weeks. The card purchases that are due
 * by then are made first, then `action` runs.
 */
const withCard = (email: string, action: PastAction): PastAction =>
  onlyFor(email, (customer, world) => {
    makeDuePurchases(customer, world);
    action(customer, world);
  });

/** The customer who trades on the trading market every day. */
const traderEmail = 'trader@zelto.test';
const tradingDays = Array.from({ length: 43 }, (_, index): [number, PastAction] => [
  43 - index,
  onlyFor(traderEmail, (customer, world) => tradeADay(index, customer, world)),
]);

const registerForCard: PastAction = (customer, world) => {
  const { account } = customer;
  getCardHolder(customer, world).person = { ...getPersonalData(account), mother_name: 'Marta Ramalho' };
  createVirtualCard(getDefaultCurrency(account.country), customer, world);
  scheduleDailyPurchases(customer, world);
};

const orderCard: PastAction = (customer, world) => {
  const { address, address_number, district, city, state, postal_code } = customer.account;
  const shipmentAddress = {
    street: address,
    number: address_number ?? '',
    neighborhood: district ?? '',
    city,
    province: state,
    postal_code,
    floor: '4',
    apartment: 'B',
  };
  orderPhysicalCard('ZQD', shipmentAddress, customer, world);
};

const activateOrderedCard: PastAction = (customer, world) => {
  const holder = getCardHolder(customer, world);
  const card = getOrderedCard(holder);
  if (card) activateCard(card.id, card.number.slice(-4), '2580', holder);
};

const selectCardCurrency =
  (ticker: string): PastAction =>
  (customer, world) => {
    for (const card of getCardHolder(customer, world).cards) card.currency = ticker;
  };

/** Invests coins of one customer in a DeFi protocol. */
const invest = (currency: string, provider: string, amount: string): PastAction =>
  onlyFor('defi@zelto.test', (customer, world) => {
    getInvestor(customer, world).invest(currency, provider, new Decimal(amount));
  });

/** What the validated customers have done in the last weeks, and how many days ago. */
const pastActions: [daysAgo: number, action: PastAction][] = [
  // For the missions that these customers have claimed.
  [48, receiveReward('reward', 'ZLT', '10')],
  [48, receiveReward('reward', 'ZLT', '50')],
  [48, receiveSalary],
  [47, buy('BTC', 900)],
  [45, buy('ZQD', 700)],
  [45, withCard('tarjeta@zelto.test', registerForCard)],
  [45, withCard('cartao@zelto.test', registerForCard)],
  [40, buy('ETH', 300)],
  [39, invest('STETH', 'LIDO', '0.05')],
  [38, receiveReward('saving', 'ZQD', '0.4')],
  [36, withCard('tarjeta@zelto.test', orderCard)],
  [31, receiveReward('saving', 'ZQD', '0.4')],
  [30, buy('USDT', 150)],
  [30, withCard('tarjeta@zelto.test', activateOrderedCard)],
  [29, invest('USDT', 'AAVE', '100')],
  [27, sell('ETH', '0.01')],
  [24, receiveReward('saving', 'ZQD', '0.4')],
  [20, swap('USDT', 'BTC', '40')],
  [19, invest('WBTC', 'AAVE', '0.004')],
  [18, receiveSalary],
  [18, withCard('tarjeta@zelto.test', selectCardCurrency('ARS'))],
  [17, receiveReward('saving', 'ZQD', '0.4')],
  [15, withdrawToBank],
  [12, swap('ZQD', 'ADA', '60')],
  [10, receiveReward('saving', 'ZQD', '0.37')],
  [9, withCard('tarjeta@zelto.test', selectCardCurrency('BTC'))],
  [8, payFriend],
  [6, buy('BTC', 400)],
  [3, receiveReward('saving', 'ZQD', '0.37')],
  [1, buy('SOL', 120)],
  [44, onlyFor(traderEmail, beginTrading)],
  ...tradingDays,
  [1, onlyFor(traderEmail, placeOpenOrders)],
];
pastActions.sort(([daysAgoA], [daysAgoB]) => daysAgoB - daysAgoA);

/**
 * Creates the history of two customers who are friends. The clock is set back and the same operations run as
 * for later requests, so that balances, transactions and used limits agree.
 */
export function createHistory(friends: Customer[], world: World): void {
  const validatedFriends = friends.filter(({ account }) => account.validation_level === 4);
  let clockDaysAgo = 0;
  for (const [daysAgo, action] of pastActions) {
    world.clock.advance({ days: clockDaysAgo - daysAgo });
    clockDaysAgo = daysAgo;
    for (const customer of validatedFriends) {
      const friend = validatedFriends.find((candidate) => candidate !== customer);
      action(customer, world, friend);
    }
  }
  world.clock.advance({ days: clockDaysAgo });
  world.scheduler.catchUp();
}
