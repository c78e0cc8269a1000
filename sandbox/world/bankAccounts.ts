import { Refusal } from '../http/refusal.ts';
import { banks } from './banks.ts';
import { milliseconds } from './clock.ts';
import type { CountryCode } from './countries.ts';
import type { Customer } from './customers.ts';
import { createCustomerState, createWorldState } from './state.ts';
import type { ExtraData } from './transactions.ts';
import type { World } from './world.ts';

/** A bank account to which a customer can withdraw money. */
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
  /** PEN until the exchange has validated the account, which takes a minute. */
  status: 'PEN' | 'VAD';
  currency: string;
  statement_proof: string;
}

interface AccountForm {
  owner_id_type: string;
  /** The accepted values of `bank_account_type`. */
  types?: readonly string[];
  /** Whether `bank_name` must be the code of a bank from the list. */
  isListedBank?: boolean;
  /** The other required fields, with their formats. */
  numbers: Record<string, RegExp>;
}

const types = ['corriente', 'ahorro'];
const listedBankForm = { isListedBank: true, types };

/** The data that a new bank account needs in each country. */
export const accountForms: Record<CountryCode, AccountForm> = {
  AR: { owner_id_type: 'DNI', types, numbers: { owner_id_number: /^\d{11}$/, cbu: /^\d{22}$/ } },
  BR: {
    owner_id_type: 'CPF',
    isListedBank: true,
    types: ['corriente', 'poupanca'],
    numbers: { agencia: /^\d{4,5}$/, bank_account_number: /^\d{3,11}-\d$/ },
  },
  CO: { ...listedBankForm, owner_id_type: 'CC', numbers: { bank_account_number: /^\d{3,11}-\d$/ } },
  MX: { ...listedBankForm, owner_id_type: 'CURP', numbers: { bank_account_number: /^\d{5,20}$/ } },
  // Customers in Spain enter no account data: the exchange gets it from the bank that sends their transfers.
  ES: { owner_id_type: '', numbers: {} },
  UY: { ...listedBankForm, owner_id_type: 'CI', numbers: { bank_account_number: /^\d{5,14}$/ } },
};

const getIdCounter = createWorldState(() => ({ lastId: 500 }));

function createBankAccount(fields: Partial<BankAccount>, customer: Customer, world: World): BankAccount {
  const idCounter = getIdCounter(world);
  idCounter.lastId += 1;
  return {
    id: idCounter.lastId,
    // In Argentina, the CBU is the number of the account.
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

/** The customer's bank accounts. Customers who are validated from the start have one. */
export const getBankAccounts = createCustomerState((customer, world): BankAccount[] => {
  const { account, isValidatedFromStart } = customer;
  if (!isValidatedFromStart) return [];
  const cbu = '0070123420000001234567';
  const fields = {
    bank_account_number: '00123456789',
    bank_account_type: 'ahorro',
    bank_name: banks[account.country][1]?.name,
    ...(account.country === 'AR' && { bank_account_number: cbu, cbu }),
    ...(account.country === 'BR' && { agencia: '12345' }),
    // Argentine banks use the tax number, which contains that of the document.
    owner_id_number: account.country === 'AR' ? `27${account.id_number}4` : account.id_number,
    owner_id_type: account.id_number_type ?? '',
    owner_name: `${account.first_name} ${account.last_name}`,
    status: 'VAD' as const,
  };
  return [createBankAccount(fields, customer, world)];
});

/** Adds a bank account, with the data that the customer has entered. */
export function addBankAccount(fields: Partial<BankAccount>, customer: Customer, world: World): BankAccount {
  const { country } = customer.account;
  const listedBank = banks[country].find(({ code }) => code === fields.bank_name);
  const completeFields = {
    ...fields,
    ...(listedBank && { bank_name: listedBank.name }),
    ...(country === 'ES' && {
      bank_name: banks.ES[0]?.name,
      bank_account_number: 'ES7921000813610123456789',
    }),
  };
  const account = createBankAccount(completeFields, customer, world);
  getBankAccounts(customer, world).push(account);
  world.scheduler.after(milliseconds({ minutes: 1 }), () => {
    account.status = 'VAD';
  });
  return account;
}

export function findBankAccount(id: string, customer: Customer, world: World): BankAccount {
  const account = getBankAccounts(customer, world).find((candidate) => String(candidate.id) === id);
  if (!account) throw new Refusal(404, 'Not found.');
  return account;
}

/**
 * Looks up a bank account by its number or alias. In the sandbox, every number of 22 digits exists, and so does
 * every alias with a dot. Of the aliases without one, only those that customers have chosen exist.
 */
export function findReceiver(numberOrAlias: string, customer: Customer, world: World) {
  const isNumber = /^\d{22}$/.test(numberOrAlias);
  const isAlias =
    /^(?=.*\.)[\w.-]{6,20}$/.test(numberOrAlias) ||
    world.customers.all.some(({ account }) => account.cvu?.label === numberOrAlias);
  if (!isNumber && !isAlias) throw new Refusal(404, 'Account not found.');
  const ownAccount = isNumber && getBankAccounts(customer, world).find(({ cbu }) => cbu === numberOrAlias);
  return {
    owner_name: 'Julieta Acosta',
    owner_id_type: 'CUIT',
    owner_id: '27301234569',
    alias: isNumber ? 'julieta.acosta' : numberOrAlias,
    bank_account_number: isNumber ? numberOrAlias : '2850590940090418135201',
    bank_account_type: 'CBU',
    bank_name: banks.AR[0]?.name,
    currency: 'ARS',
    ...(ownAccount && {
      owner_name: ownAccount.owner_name,
      owner_id_type: ownAccount.owner_id_type,
      owner_id: ownAccount.owner_id_number,
      bank_name: ownAccount.bank_name,
    }),
  };
}

/** Returns what the receipt of a transfer from the customer's CVU says about the receiver. */
export function describeReceiver(numberOrAlias: string, customer: Customer, world: World): ExtraData {
  const receiver = findReceiver(numberOrAlias, customer, world);
  return {
    counterparty_full_name: receiver.owner_name,
    counterparty_cuit: receiver.owner_id,
    counterparty_cbu: receiver.bank_account_number,
    coelsa_txn_id: world.random.hex(22).toUpperCase(),
  };
}
