import type { Decimal } from 'decimal.js';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { getSideAccount } from '../books.ts';
import type { Customer } from '../customers.ts';
import { moveMoney } from '../movement.ts';
import { describeAmount } from '../operations/amounts.ts';
import type { World } from '../world.ts';
import { getAvailableBalance, getTrader, publishBalances } from './accounts.ts';
import { tradedTickers } from './pairs.ts';

/** How often a day each currency can be moved between the wallet and the trading account. */
export const dailyTransfers = 10;

export function countTransfersToday(customer: Customer, currency: string, world: World): number {
  const midnight = new Date(world.clock.now()).setUTCHours(0, 0, 0, 0);
  const { transfers } = getTrader(customer, world);
  return transfers.filter((past) => past.currency === currency && past.at >= midnight).length;
}

interface Transfer {
  amount: Decimal;
  currency: string;
  /** Whether the money goes from the wallet to the trading account instead of the other way. */
  toTrade: boolean;
}

export function transfer({ amount, currency, toTrade }: Transfer, customer: Customer, world: World) {
  if (!tradedTickers.includes(currency))
    throw new Refusal(400, { currency: [`${currency} can't be traded.`] });
  if (countTransfersToday(customer, currency, world) >= dailyTransfers)
    throw new Refusal(409, {
      detail: localize(customer.language, {
        es: 'Llegaste al máximo de transferencias de hoy.',
        pt: 'Você atingiu o máximo de transferências de hoje.',
        en: "You have reached today's number of transfers.",
      }),
    });
  // Money that open orders reserve can't leave the trading account.
  if (!toTrade && amount.gt(getAvailableBalance(customer, currency, world)))
    throw new Refusal(400, { amount: ['Insufficient balance'] });
  const wallet = customer.uuid;
  const tradingAccount = getSideAccount(customer.uuid, 'trade');
  const [from, to] = toTrade ? [wallet, tradingAccount] : [tradingAccount, wallet];
  const transaction = moveMoney(
    {
      historyEntry: {
        ...describeAmount(amount, currency, customer, world),
        txn_type: toTrade ? 'SEND' : 'RECEIVE',
        txn_class: 'BALANCE',
        gateway: 'zelto-trade',
      },
      debits: [{ from, to, currency, amount }],
    },
    customer,
    world,
  );
  getTrader(customer, world).transfers.push({ currency, at: world.clock.now() });
  publishBalances(customer, [currency], world);
  return transaction;
}
