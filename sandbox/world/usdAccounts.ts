import { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { charge, house } from './books.ts';
import { milliseconds } from './clock.ts';
import type { CountryCode } from './countries.ts';
import type { Customer } from './customers.ts';
import { pairRates } from './market.ts';
import { moveMoney } from './movement.ts';
import { describeAmount } from './operations/amounts.ts';
import { perCustomer } from './state.ts';
import type { World } from './world.ts';

export type UsdAccountStatus = 'OK' | 'PRO' | 'RISKY' | 'SUS' | 'WTG' | 'REJ' | 'ERR' | 'ACTIVE';

/** Whether customers of a country can have an account in dollars, which a partner keeps. */
export const hasUsdAccounts = (country: CountryCode): boolean => country === 'AR' || country === 'MX';

export const openingCost = new Decimal(12);
export const openingCurrencies = ['ZQD', 'USDC', 'USDT', 'BTC'];

interface UsdAccount {
  /** The status that the account gets when it is opened. */
  plan: UsdAccountStatus;
  /** Undefined until the customer has requested the account. */
  status?: UsdAccountStatus;
}

export const usdAccountOf = perCustomer((): UsdAccount => ({ plan: 'OK' }));

/** Refuses the request with a code. The application has the texts for these codes. */
export function refuseUsdAccount(code: string): never {
  throw new Refusal(409, { data: { detail: [{ code }] } });
}

/** Opens the account, which is paid for once. If there already is one, only its status is returned. */
export function openUsdAccount(currency: string, customer: Customer, world: World): UsdAccountStatus {
  const account = usdAccountOf(customer, world);
  if (account.status && account.status !== 'ERR') return account.status;
  const { country, validation_level } = customer.account;
  if (!hasUsdAccounts(country)) refuseUsdAccount('BANK_USD_0003');
  if (validation_level < 4) refuseUsdAccount('BANK_USD_0004');
  if (!openingCurrencies.includes(currency)) refuseUsdAccount('BANK_USD_0005');

  const { buy } = pairRates(currency, 'USD', world.clock.age());
  const amount = charge(openingCost.div(buy), currency);
  if (world.books.balance(customer.uuid, currency).lt(amount)) refuseUsdAccount('BANK_USD_0006');
  account.status = account.plan;
  // An account that was refused costs nothing.
  if (account.status === 'ERR' || account.status === 'REJ') return account.status;
  moveMoney(
    {
      shows: {
        ...describeAmount(amount, currency, customer, world),
        txn_type: 'WITHDRAWAL',
        txn_class: 'ACCOUNT_MAINTENANCE',
        gateway: 'balance',
        destiny: 'Prairie Savings Bank',
      },
      leaves: [{ from: customer.uuid, to: house.fees, currency, amount }],
      isIrrevocable: true,
    },
    customer,
    world,
  );
  if (account.status === 'PRO')
    world.agenda.after(milliseconds({ minutes: 1 }), () => {
      account.status = 'OK';
    });
  return account.status;
}
