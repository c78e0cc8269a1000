import { Decimal } from 'decimal.js';
import { currencies } from './currencies.ts';
import type { Customer } from './customers.ts';
import { gatewaysWith } from './gateways.ts';
import { withdraw } from './operations/fiat.ts';
import { receive } from './operations/receive.ts';
import { trade } from './operations/trade.ts';
import { sendToTag } from './operations/transfer.ts';
import { pricesAt } from './pricing.ts';
import { promise } from './quotes.ts';
import type { World } from './world.ts';

type Deed = (customer: Customer, world: World) => void;

/** Dollars in the customer's own money, rounded as people do. */
function local(dollars: number, { account }: Customer): Decimal {
  return new Decimal(dollars).div(currencies.get(account.currency)?.usd ?? 1).toSignificantDigits(2);
}

function exchange(from: string, to: string, amount: Decimal, customer: Customer, world: World): void {
  const prices = pricesAt(from, to, world.clock.age());
  const { uuid } = promise(customer, prices.pair, world);
  const order = { gateway: 'balance', gateway_data: {}, alternative_fee: false, promise: uuid };
  trade({ ...order, txn_type: prices.action, amount, currency_pair: prices.pair }, customer, world);
}

const salary: Deed = (customer, world) => {
  const [gateway = 'bank-transfer'] = gatewaysWith('DEPOSIT', customer.account.country);
  const { currency } = customer.account;
  receive({ gateway, currency, amount: local(2500, customer) }, customer, world);
};

const buy =
  (ticker: string, dollars: number): Deed =>
  (customer, world) =>
    exchange(customer.account.currency, ticker, local(dollars, customer), customer, world);

const turn =
  (from: string, to: string | undefined, amount: string): Deed =>
  (customer, world) =>
    exchange(from, to ?? customer.account.currency, new Decimal(amount), customer, world);

const reward =
  (gateway: 'saving' | 'reward', currency: string, amount: string): Deed =>
  (customer, world) =>
    receive({ gateway, currency, amount: new Decimal(amount) }, customer, world);

const cashOut: Deed = (customer, world) => {
  const [gateway = 'bank-transfer'] = gatewaysWith('WITHDRAWAL', customer.account.country);
  const { currency } = customer.account;
  withdraw({ gateway, gateway_data: {}, currency, amount: local(150, customer) }, customer, world);
};

const validated = (world: World) =>
  world.customers.all.filter(({ account }) => account.validation_level === 4);

/** Everybody treats the next one. */
const gift: Deed = (customer, world) => {
  const friends = validated(world);
  const tag = friends[(friends.indexOf(customer) + 1) % friends.length]?.account.qz_tag ?? '';
  sendToTag({ amount: new Decimal(5), currency: 'ZQD', tag, reason: 'Pizza' }, customer, world);
};

/** What every validated customer has done in the last weeks, by how many days ago. */
const life: [daysAgo: number, deed: Deed][] = [
  [48, salary],
  [47, buy('BTC', 900)],
  [45, buy('ZQD', 700)],
  [41, reward('reward', 'ZLT', '2500')],
  [40, buy('ETH', 300)],
  [38, reward('saving', 'ZQD', '0.58')],
  [31, reward('saving', 'ZQD', '0.59')],
  [30, buy('USDT', 150)],
  [27, turn('ETH', undefined, '0.01')],
  [24, reward('saving', 'ZQD', '0.59')],
  [20, turn('USDT', 'BTC', '40')],
  [18, salary],
  [17, reward('saving', 'ZQD', '0.6')],
  [15, cashOut],
  [12, turn('ZQD', 'ADA', '60')],
  [10, reward('saving', 'ZQD', '0.61')],
  [8, gift],
  [6, buy('BTC', 400)],
  [3, reward('saving', 'ZQD', '0.61')],
  [1, buy('SOL', 120)],
];

/**
 * Gives the customers a past by living it: the clock is set back and they trade with the same operations as
 * everybody later, so that balances, movements and used-up limits agree.
 */
export function live(world: World): void {
  for (const [index, [daysAgo, deed]] of life.entries()) {
    const before = life[index - 1]?.[0];
    world.clock.advance({ days: before === undefined ? -daysAgo : before - daysAgo });
    for (const customer of validated(world)) deed(customer, world);
  }
  world.clock.advance({ days: life.at(-1)?.[0] });
  world.agenda.catchUp();
}
