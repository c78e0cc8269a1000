import { Decimal } from 'decimal.js';
import { makeDuePurchases, scheduleDailyPurchases } from './card/dailyPurchases.ts';
import {
  activateCard,
  createVirtualCard,
  defaultCurrency,
  holderOf,
  orderPhysicalCard,
} from './card/holders.ts';
import { personOf } from './card/personalData.ts';
import { currencies } from './currencies.ts';
import type { Customer } from './customers.ts';
import { investorOf } from './defi/investments.ts';
import { gatewaysWith } from './gateways.ts';
import { withdraw } from './operations/fiat.ts';
import { receive } from './operations/receive.ts';
import { trade } from './operations/trade.ts';
import { sendToTag } from './operations/transfer.ts';
import { pricesAt } from './pricing.ts';
import { promise } from './quotes.ts';
import { beginTrading, placeOpenOrders, tradeADay } from './trading/past.ts';
import type { World } from './world.ts';

type PastAction = (customer: Customer, world: World, friend?: Customer) => void;

/**
 * Converts dollars into the customer's currency. The result has two significant digits, because people
 * usually choose round amounts.
 */
function local(dollars: number, { account }: Customer): Decimal {
  return new Decimal(dollars).div(currencies.get(account.currency)?.usd ?? 1).toSignificantDigits(2);
}

function exchange(from: string, to: string, amount: Decimal, customer: Customer, world: World): void {
  const prices = pricesAt(from, to, world.clock.age());
  const { uuid } = promise(customer, prices.pair, world);
  const order = { gateway: 'balance', gateway_data: {}, alternative_fee: false, promise: uuid };
  trade({ ...order, txn_type: prices.action, amount, currency_pair: prices.pair }, customer, world);
}

const salary: PastAction = (customer, world) => {
  const [gateway = 'bank-transfer'] = gatewaysWith('DEPOSIT', customer.account.country, world);
  const { currency } = customer.account;
  receive({ gateway, currency, amount: local(2500, customer) }, customer, world);
};

const buy =
  (ticker: string, dollars: number): PastAction =>
  (customer, world) =>
    exchange(customer.account.currency, ticker, local(dollars, customer), customer, world);

const convert =
  (from: string, to: string | undefined, amount: string): PastAction =>
  (customer, world) =>
    exchange(from, to ?? customer.account.currency, new Decimal(amount), customer, world);

const reward =
  (gateway: 'saving' | 'reward', currency: string, amount: string): PastAction =>
  (customer, world) =>
    receive({ gateway, currency, amount: new Decimal(amount) }, customer, world);

const cashOut: PastAction = (customer, world) => {
  const [gateway = 'bank-transfer'] = gatewaysWith('WITHDRAWAL', customer.account.country, world);
  const { currency } = customer.account;
  withdraw({ gateway, gateway_data: {}, currency, amount: local(150, customer) }, customer, world);
};

const gift: PastAction = (customer, world, friend) => {
  const tag = friend?.account.qz_tag;
  if (tag) sendToTag({ amount: new Decimal(5), currency: 'ZQD', tag, reason: 'Pizza' }, customer, world);
};

const only =
  (email: string, action: PastAction): PastAction =>
  (customer, world) => {
    if (customer.email === email) action(customer, world);
  };

/**
 * Returns a past action of a customer who has had a payment card for weeks. The card purchases that are due
 * by then are made first, then `action` runs.
 */
const withCard = (email: string, action: PastAction): PastAction =>
  only(email, (customer, world) => {
    makeDuePurchases(customer, world);
    action(customer, world);
  });

/** The customer who trades on the pro market every day. */
const trader = 'trader@zelto.test';
const tradingDays = Array.from({ length: 43 }, (_, index): [number, PastAction] => [
  43 - index,
  only(trader, (customer, world) => tradeADay(index, customer, world)),
]);

const takeCard: PastAction = (customer, world) => {
  const { account } = customer;
  holderOf(customer, world).person = { ...personOf(account), mother_name: 'Marta Ramalho' };
  createVirtualCard(defaultCurrency(account.country), customer, world);
  scheduleDailyPurchases(customer, world);
};

const orderCard: PastAction = (customer, world) => {
  const { address, address_number, district, city, state, postal_code } = customer.account;
  const place = { street: address, number: address_number ?? '', neighborhood: district ?? '', city };
  const home = { ...place, province: state, postal_code, floor: '4', apartment: 'B' };
  orderPhysicalCard('ZQD', home, customer, world);
};

const useOrderedCard: PastAction = (customer, world) => {
  const holder = holderOf(customer, world);
  const [, card] = holder.cards;
  if (card) activateCard(card.id, card.number.slice(-4), '2580', holder);
};

const payWith =
  (ticker: string): PastAction =>
  (customer, world) => {
    for (const card of holderOf(customer, world).cards) card.currency = ticker;
  };

/** Invests coins of one customer in a DeFi protocol. */
const invest = (currency: string, provider: string, amount: string): PastAction =>
  only('defi@zelto.test', (customer, world) => {
    investorOf(customer, world).invest(currency, provider, new Decimal(amount));
  });

/** What the validated customers have done in the last weeks, and how many days ago. */
const pastActions: [daysAgo: number, deed: PastAction][] = [
  [48, salary],
  [47, buy('BTC', 900)],
  [45, buy('ZQD', 700)],
  [45, withCard('tarjeta@zelto.test', takeCard)],
  [45, withCard('cartao@zelto.test', takeCard)],
  [41, reward('reward', 'ZLT', '2500')],
  [40, buy('ETH', 300)],
  [39, invest('STETH', 'LIDO', '0.05')],
  [38, reward('saving', 'ZQD', '0.58')],
  [36, withCard('tarjeta@zelto.test', orderCard)],
  [31, reward('saving', 'ZQD', '0.59')],
  [30, buy('USDT', 150)],
  [30, withCard('tarjeta@zelto.test', useOrderedCard)],
  [29, invest('USDT', 'AAVE', '100')],
  [27, convert('ETH', undefined, '0.01')],
  [24, reward('saving', 'ZQD', '0.59')],
  [20, convert('USDT', 'BTC', '40')],
  [19, invest('WBTC', 'AAVE', '0.004')],
  [18, salary],
  [18, withCard('tarjeta@zelto.test', payWith('ARS'))],
  [17, reward('saving', 'ZQD', '0.6')],
  [15, cashOut],
  [12, convert('ZQD', 'ADA', '60')],
  [10, reward('saving', 'ZQD', '0.61')],
  [9, withCard('tarjeta@zelto.test', payWith('BTC'))],
  [8, gift],
  [6, buy('BTC', 400)],
  [3, reward('saving', 'ZQD', '0.61')],
  [1, buy('SOL', 120)],
  [44, only(trader, beginTrading)],
  ...tradingDays,
  [1, only(trader, placeOpenOrders)],
];
pastActions.sort(([one], [other]) => other - one);

/**
 * Creates the history of two customers who are friends. The clock is set back and the same operations run as
 * for later requests, so that balances, transactions and used limits agree.
 */
export function createHistory(friends: Customer[], world: World): void {
  const validated = friends.filter(({ account }) => account.validation_level === 4);
  for (const [index, [daysAgo, action]] of pastActions.entries()) {
    const before = pastActions[index - 1]?.[0];
    world.clock.advance({ days: before === undefined ? -daysAgo : before - daysAgo });
    for (const [place, customer] of validated.entries()) action(customer, world, validated[1 - place]);
  }
  world.clock.advance({ days: pastActions.at(-1)?.[0] });
  world.scheduler.catchUp();
}
