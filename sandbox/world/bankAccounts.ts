import { Refusal } from '../http/refusal.ts';
import { banks } from './banks.ts';
import { milliseconds } from './clock.ts';
import type { CountryCode } from './countries.ts';
import type { Customer } from './customers.ts';
import { perCustomer, perWorld } from './state.ts';
import type { World } from './world.ts';

/** Where a customer can withdraw to. */
export interface BankAccount {
  id: number;
  bank_account_number: string;
  bank_account_type: string;
  bank_name: string;
  cbu: string;
  agencia: string;
  owner_id_number: string;
  owner_id_type: string;
  owner_name: string;
  /** PEN until the exchange has validated it, which it does within a minute. */
  status: 'PEN' | 'VAD';
  currency: string;
  statement_proof: string;
}

interface Form {
  owner_id_type: string;
  types?: readonly string[];
  /** Named by its code, as the list of banks has it. */
  isListedBank?: boolean;
  numbers: Record<string, RegExp>;
}

const types = ['corriente', 'ahorro'];
const listed = { isListedBank: true, types };

/** What a new account must be told of in each country. */
export const accountForms: Record<CountryCode, Form> = {
  AR: { owner_id_type: 'DNI', types, numbers: { owner_id_number: /^\d{11}$/, cbu: /^\d{22}$/ } },
  BR: {
    owner_id_type: 'CPF',
    isListedBank: true,
    types: ['corriente', 'poupanca'],
    numbers: { agencia: /^\d{4,5}$/, bank_account_number: /^\d{3,11}-\d$/ },
  },
  CO: { ...listed, owner_id_type: 'CC', numbers: { bank_account_number: /^\d{3,11}-\d$/ } },
  MX: { ...listed, owner_id_type: 'CURP', numbers: { bank_account_number: /^\d{5,20}$/ } },
  // The exchange asks the bank from which the customer's transfers come.
  ES: { owner_id_type: '', numbers: {} },
  UY: { ...listed, owner_id_type: 'CI', numbers: { bank_account_number: /^\d{5,14}$/ } },
};

const spanishNumber = 'ES7921000813610123456789';

const ids = perWorld(() => ({ last: 500 }));

function create(fields: Partial<BankAccount>, customer: Customer, world: World): BankAccount {
  ids(world).last += 1;
  return {
    id: ids(world).last,
    bank_account_number: fields.cbu ?? '',
    bank_account_type: '',
    bank_name: '',
    cbu: '',
    agencia: '',
    owner_id_number: '',
    owner_id_type: '',
    owner_name: '',
    status: 'PEN',
    currency: customer.account.currency,
    statement_proof: '',
    ...fields,
  };
}

/** Validated customers have one from the start. */
export const bankAccounts = perCustomer((customer, world): BankAccount[] => {
  const { account } = customer;
  if (account.validation_level < 4) return [];
  const fields = {
    bank_account_number: '00123456789',
    bank_account_type: 'ahorro',
    bank_name: banks[account.country][1]?.name,
    ...(account.country === 'AR' && {
      bank_account_number: '0070123420000001234567',
      cbu: '0070123420000001234567',
    }),
    ...(account.country === 'BR' && { agencia: '12345' }),
    owner_id_number: account.id_number,
    owner_id_type: account.id_number_type ?? '',
    owner_name: `${account.first_name} ${account.last_name}`,
    status: 'VAD' as const,
  };
  return [create(fields, customer, world)];
});

export function addBankAccount(fields: Partial<BankAccount>, customer: Customer, world: World): BankAccount {
  const { country } = customer.account;
  const bank = banks[country].find(({ code }) => code === fields.bank_name);
  const found = country === 'ES' ? { bank_name: banks.ES[0]?.name, bank_account_number: spanishNumber } : {};
  const account = create({ ...fields, ...(bank && { bank_name: bank.name }), ...found }, customer, world);
  bankAccounts(customer, world).push(account);
  world.agenda.after(milliseconds({ minutes: 1 }), () => {
    account.status = 'VAD';
  });
  return account;
}

export function findBankAccount(id: string, customer: Customer, world: World): BankAccount {
  const account = bankAccounts(customer, world).find((candidate) => String(candidate.id) === id);
  if (!account) throw new Refusal(404, 'Not found.');
  return account;
}

/** Somebody's account outside. Every number of 22 digits exists, and every alias that has a dot in it. */
export function findReceiver(given: string, customer: Customer, world: World) {
  const isNumber = /^\d{22}$/.test(given);
  if (!isNumber && !/^(?=.*\.)[\w.-]{6,20}$/.test(given)) throw new Refusal(404, 'Account not found.');
  const own = bankAccounts(customer, world).find(({ cbu }) => cbu === given);
  return {
    owner_name: 'Julieta Acosta',
    owner_id_type: 'CUIT',
    owner_id: '27301234569',
    alias: isNumber ? 'julieta.acosta' : given,
    bank_account_number: isNumber ? given : '2850590940090418135201',
    bank_account_type: 'CBU',
    bank_name: banks.AR[0]?.name,
    currency: 'ARS',
    ...(own && {
      owner_name: own.owner_name,
      owner_id_type: own.owner_id_type,
      owner_id: own.owner_id_number,
      bank_name: own.bank_name,
    }),
  };
}
