import { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { house, roundUpToCurrency } from './books.ts';
import { milliseconds } from './clock.ts';
import type { CountryCode } from './countries.ts';
import type { Customer } from './customers.ts';
import { getPairRates } from './market.ts';
import { moveMoney } from './movement.ts';
import { describeAmount } from './operations/amounts.ts';
import { createCustomerState } from './state.ts';
import type { World } from './world.ts';

export type UsdAccountStatus = 'OK' | 'PRO' | 'RISKY' | 'SUS' | 'WTG' | 'REJ' | 'ERR' | 'ACTIVE';

/** Whether customers of a country can have an account in dollars, which a partner keeps. */
export const hasUsdAccounts = (country: CountryCode): boolean => country === 'AR' || country === 'MX';

/** In dollars. */
export const openingCost = new Decimal(12);
/** In dollars, for each deposit, in addition to the gateway's fee. */
export const depositCost = new Decimal(0.5);
/** The currencies in which customers can pay `openingCost`. */
export const openingCurrencies = ['ZQD', 'USDC', 'USDT', 'BTC'];

interface UsdAccount {
  /** The status that the account gets when it is opened. */
  plan: UsdAccountStatus;
  /** Undefined until the customer has requested the account. */
  status?: UsdAccountStatus;
}

export const getUsdAccount = createCustomerState((): UsdAccount => ({ plan: 'OK' }));

/** Refuses the request with a code. The application has the texts for these codes. */
export function refuseUsdAccount(code: string): never {
  throw new Refusal(409, { data: { detail: [{ code }] } });
}

/**
 * Opens the account and charges `openingCost`. If the account was already requested, only returns its status,
 * unless the request failed (`ERR`).
 */
export function openUsdAccount(currency: string, customer: Customer, world: World): UsdAccountStatus {
  const account = getUsdAccount(customer, world);
  if (account.status && account.status !== 'ERR') return account.status;
  const { country, validation_level } = customer.account;
  if (!hasUsdAccounts(country)) refuseUsdAccount('BANK_USD_0003');
  if (validation_level < 4) refuseUsdAccount('BANK_USD_0004');
  if (!openingCurrencies.includes(currency)) refuseUsdAccount('BANK_USD_0005');

  const { buy: price } = getPairRates(currency, 'USD', world.clock.age());
  const amount = roundUpToCurrency(openingCost.div(price), currency);
  if (world.books.balance(customer.uuid, currency).lt(amount)) refuseUsdAccount('BANK_USD_0006');
  account.status = account.plan;
  // If the account wasn't opened, the customer isn't charged.
  if (account.status === 'ERR' || account.status === 'REJ') return account.status;
  moveMoney(
    {
      historyEntry: {
        ...describeAmount(amount, currency, customer, world),
        txn_type: 'WITHDRAWAL',
        txn_class: 'ACCOUNT_MAINTENANCE',
        gateway: 'balance',
        destiny: 'Prairie Savings Bank',
      },
      debits: [{ from: customer.uuid, to: house.fees, currency, amount }],
      isIrrevocable: true,
    },
    customer,
    world,
  );
  if (account.status === 'PRO')
    world.scheduler.after(milliseconds({ minutes: 1 }), () => {
      account.status = 'OK';
    });
  return account.status;
}
