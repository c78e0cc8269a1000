import type { Decimal } from 'decimal.js';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { sideAccount } from '../books.ts';
import type { Customer } from '../customers.ts';
import { moveMoney } from '../movement.ts';
import { describeAmount } from '../operations/amounts.ts';
import type { World } from '../world.ts';
import { availableOf, publishBalances, traderOf } from './accounts.ts';
import { tradedTickers } from './pairs.ts';

/** How often a day each currency can be moved between the wallet and the trading account. */
export const dailyTransfers = 10;

export function transfersToday(customer: Customer, currency: string, world: World): number {
  const midnight = new Date(world.clock.now()).setUTCHours(0, 0, 0, 0);
  return traderOf(customer, world).transfers.filter(
    (past) => past.currency === currency && past.at >= midnight,
  ).length;
}

interface Transfer {
  amount: Decimal;
  currency: string;
  /** Whether the money goes from the wallet to the trading account, else the other way. */
  toTrade: boolean;
}

export function transfer({ amount, currency, toTrade }: Transfer, customer: Customer, world: World) {
  if (!tradedTickers.includes(currency))
    throw new Refusal(400, { currency: [`${currency} can't be traded.`] });
  if (transfersToday(customer, currency, world) >= dailyTransfers)
    throw new Refusal(409, {
      detail: localize(customer.language, {
        es: 'Llegaste al máximo de transferencias de hoy.',
        pt: 'Você atingiu o máximo de transferências de hoje.',
        en: "You have reached today's number of transfers.",
      }),
    });
  // Money that open orders reserve can't leave the trading account.
  if (!toTrade && amount.gt(availableOf(customer, currency, world)))
    throw new Refusal(400, { amount: ['Insufficient balance'] });
  const [wallet, trade] = [customer.uuid, sideAccount(customer.uuid, 'trade')];
  const movement = moveMoney(
    {
      historyEntry: {
        ...describeAmount(amount, currency, customer, world),
        txn_type: toTrade ? 'SEND' : 'RECEIVE',
        txn_class: 'BALANCE',
        gateway: 'zelto-trade',
      },
      debits: [{ from: toTrade ? wallet : trade, to: toTrade ? trade : wallet, currency, amount }],
    },
    customer,
    world,
  );
  traderOf(customer, world).transfers.push({ currency, at: world.clock.now() });
  publishBalances(customer, [currency], world);
  return movement;
}
