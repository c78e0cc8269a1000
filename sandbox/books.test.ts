/** @jest-environment node */
import { Decimal } from 'decimal.js';
import { Refusal } from './http/refusal.ts';
import { createAddress } from './world/addresses.ts';
import { house } from './world/books.ts';
import { currencies } from './world/currencies.ts';
import { customerSeeds } from './world/customers.ts';
import { deposit, withdraw } from './world/operations/fiat.ts';
import { trade } from './world/operations/trade.ts';
import { sendToAddress, sendToTag } from './world/operations/transfer.ts';
import { getPrices } from './world/pricing.ts';
import { createQuote } from './world/quotes.ts';
import { Random } from './world/random.ts';
import { cancelTransaction, getTransactions, isPending } from './world/transactions.ts';
import { createWorld, type World } from './world/world.ts';

/** Returns a world in which all customers have their past transactions. */
function createCompleteWorld(): World {
  const world = createWorld();
  for (const { email } of customerSeeds) world.customers.find(email);
  return world;
}

it('starts every world with the same balances', () => {
  const getAllBalances = (world: World) =>
    world.customers.all.map(({ uuid }) =>
      [...currencies.keys()].map((ticker) => world.books.balance(uuid, ticker)),
    );
  expect(getAllBalances(createCompleteWorld())).toEqual(getAllBalances(createCompleteWorld()));
});

it('keeps the books balanced whatever customers do', () => {
  const world = createCompleteWorld();
  const random = new Random(7);
  const pick = <T>(list: T[]): T => list[random.below(list.length)] as T;
  const done = new Map<string, number>();

  const deeds: Record<string, () => void> = {
    trade() {
      const customer = pick(world.customers.all);
      const [from, to] = [pick(tickers(customer.account.currency)), pick(tickers(customer.account.currency))];
      const { action, pair } = getPrices(from, to, world.clock.age());
      const quote = {
        promise: createQuote(customer, pair, world).uuid,
        alternative_fee: random.next() < 0.3,
      };
      const amount = part(customer.uuid, from);
      trade(
        { ...quote, txn_type: action, amount, currency_pair: pair, gateway: 'balance', gateway_data: {} },
        customer,
        world,
      );
    },
    move() {
      const customer = pick(world.customers.all);
      const { currency, country } = customer.account;
      const gateway = country === 'BR' ? 'pix' : 'bank-transfer';
      const order = { amount: part(customer.uuid, currency), currency, gateway, gateway_data: {} };
      pick([deposit, withdraw])(order, customer, world);
    },
    sendByHandle() {
      const [customer, other] = [pick(world.customers.all), pick(world.customers.all)];
      const order = { amount: part(customer.uuid, 'BTC'), currency: 'BTC', tag: other.account.qz_tag };
      sendToTag({ ...order, reason: '' }, customer, world);
    },
    sendToAddress() {
      const [customer, other] = [pick(world.customers.all), pick(world.customers.all)];
      const address = createAddress(other, 'BTC', 'lightning', world).address ?? '';
      const network = { network: 'lightning', networkFee: new Decimal(0), memo: null };
      const order = { amount: part(customer.uuid, 'BTC'), currency: 'BTC', address, ...network };
      sendToAddress(order, customer, world);
    },
    cancel() {
      const customer = world.customers.all.find((one) => getTransactions(one, world).some(isPending));
      const open = customer && getTransactions(customer, world).find(isPending);
      if (!open) throw new Refusal(404, 'Nothing is under way.');
      cancelTransaction(customer, open.id, world);
    },
  };
  const tickers = (fiat: string) => [fiat, 'BTC', 'ETH', 'ZQD', 'ADA'];
  /** A random part of the balance, sometimes more than all of it. */
  const part = (account: string, currency: string) =>
    world.books
      .balance(account, currency)
      .times(random.next() * 1.2)
      .toDecimalPlaces(currencies.get(currency)?.decimals ?? 0);

  for (let step = 0; step < 1500; step++) {
    const name = pick(Object.keys(deeds));
    try {
      deeds[name]?.();
      done.set(name, (done.get(name) ?? 0) + 1);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
    }
    world.clock.advance({ seconds: random.below(30) });
    world.scheduler.catchUp();
  }

  world.clock.advance({ hours: 1 });
  world.scheduler.catchUp();
  for (const ticker of currencies.keys()) {
    expect([ticker, world.books.balance(house.transit, ticker).toFixed()]).toEqual([ticker, '0']);
    const total = world.books.amounts(ticker).reduce((sum, amount) => sum.plus(amount), new Decimal(0));
    expect([ticker, total.toFixed()]).toEqual([ticker, '0']);
    for (const { uuid } of world.customers.all)
      expect(world.books.balance(uuid, ticker).isNegative()).toBe(false);
  }
  expect(Math.min(...Object.keys(deeds).map((name) => done.get(name) ?? 0))).toBeGreaterThan(20);
});
