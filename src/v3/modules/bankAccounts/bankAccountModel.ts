import type { AccountSheetRow } from '@/components/accounts/AccountSheet';
import { type CountryCode, findCountry } from '@/lib/core/countries';
import { stripSeparators, updateDigitsField } from '@/lib/core/digits';
import { cleanName } from '@/lib/core/strings';
import {
  accountNumberOf,
  formatAccountNumber,
  formatDocumentNumber,
  kindOfDocument,
} from '@/money/accounts/accountNumbers';
import type { AccountRecord } from '@/store/slices/account';
import type { BankAccount } from '@/store/slices/bankAccounts';

type Translate = (key: string) => string;

export type FieldName =
  'owner_id_number' | 'bank_name' | 'bank_account_type' | 'cbu' | 'agencia' | 'bank_account_number';
export type BankAccountFormValues = Partial<Record<FieldName, string>>;

export interface FormField {
  field: FieldName;
  /** Part of the input's test ID: "cuit" gives "input-cuit". */
  name: string;
  labelKey: string;
  /** "bank" and "type" are chosen from a list. */
  control: 'text' | 'number' | 'bank' | 'type';
  /** Converts typed or pasted text into the value of the field. `before` is the previous value. */
  write: (text: string, before?: string) => string;
  isValid: (value: string) => boolean;
  errorKey?: string;
  /** Maximum number of digits, if the error text names it. */
  max?: number;
}

const CUIT_DIGITS = 11;

const removeHyphens = (text: string): string => text.replaceAll('-', '');

/** In Brazil and Colombia a hyphen stands before the check digit. */
const addHyphenBeforeLastChar = (text: string): string => `${text.slice(0, -1)}-${text.slice(-1)}`;

const hasAtLeast = (length: number) => (text: string) => text.length >= length;
/** Accepts digits and hyphens. The hyphen before the check digit counts towards the length. */
const hasBetween = (min: number, max: number) => (text: string) =>
  /^[\d-]*$/.test(text) && text.length >= min && text.length <= max;
const hasExactly = (length: number) => hasBetween(length, length);

const digits =
  (max: number) =>
  (text: string, before = ''): string =>
    updateDigitsField(text, stripSeparators(before), max);
/**
 * Adds the hyphen before the check digit. Never drops a digit, because these numbers vary in length and a
 * shorter one would be another account.
 */
const digitsWithCheck = (text: string): string => {
  const number = stripSeparators(text);
  return /\D/.test(number) ? number : addHyphenBeforeLastChar(number);
};
const asTyped = (text: string) => text;

const type: FormField = {
  field: 'bank_account_type',
  name: 'bank-account-type',
  labelKey: 'bank_account_type',
  control: 'type',
  write: asTyped,
  isValid: hasAtLeast(1),
};
const typedBank: FormField = {
  field: 'bank_name',
  name: 'bank-name',
  labelKey: 'bank_name',
  control: 'text',
  write: asTyped,
  isValid: (text) => text.trim().length > 0,
};
const listedBank: FormField = { ...typedBank, control: 'bank' };
const number: Omit<FormField, 'write' | 'isValid'> = {
  field: 'bank_account_number',
  name: 'bank-account-number',
  labelKey: 'bank_account_number',
  control: 'number',
};
const numberWithCheck: FormField = {
  ...number,
  write: digitsWithCheck,
  isValid: hasBetween(5, 13),
  errorKey: 'bank_accounts_form_min_numbers_are_4',
};
const numberOfUpTo = (max: number): FormField => ({
  ...number,
  write: stripSeparators,
  isValid: hasBetween(5, max),
  errorKey: 'bank_accounts_form_min_numbers_are_5',
  max,
});

/** Fields of the form by the customer's country. In a country without fields no bank account can be added. */
const fieldsByCountry: Readonly<Partial<Record<string, readonly FormField[]>>> = {
  AR: [
    {
      field: 'owner_id_number',
      name: 'cuit',
      labelKey: 'owner_id_ar',
      control: 'number',
      write: digits(CUIT_DIGITS),
      isValid: hasExactly(CUIT_DIGITS),
      errorKey: 'cuit_error',
    },
    typedBank,
    type,
    {
      field: 'cbu',
      name: 'cbu',
      labelKey: 'bank_account_form_cbu_cvu',
      control: 'number',
      write: digits(22),
      isValid: hasExactly(22),
      errorKey: 'bank_accounts_form_cbu_error',
    },
  ],
  BR: [
    listedBank,
    type,
    {
      field: 'agencia',
      name: 'agencia',
      labelKey: 'agencia',
      control: 'number',
      write: digitsWithCheck,
      isValid: (text) => hasBetween(4, 5)(removeHyphens(text)),
      errorKey: 'bank_accounts_form_agencia_error',
    },
    numberWithCheck,
  ],
  CO: [listedBank, type, numberWithCheck],
  // Accounts of the state's bank, the largest in Uruguay, have 14 digits.
  UY: [listedBank, type, numberOfUpTo(14)],
  MX: [listedBank, type, { ...numberOfUpTo(20), labelKey: 'detail_bank_account_number_mx' }],
  ES: [],
} satisfies Record<CountryCode, readonly FormField[]>;

export const getFieldsByCountry = (country = ''): readonly FormField[] => fieldsByCountry[country] ?? [];

const currentAccount = { labelKey: 'current_bank_account', value: 'corriente' };
const savings = { labelKey: 'savings_bank_account', value: 'ahorro' };
type AccountType = typeof savings;
const typesByCountry: Readonly<Partial<Record<string, AccountType[]>>> = {
  AR: [currentAccount, savings],
  CO: [currentAccount, savings],
  MX: [currentAccount, savings],
  BR: [currentAccount, { labelKey: 'br_poupanca_bank_account', value: 'poupanca' }],
  UY: [currentAccount, { labelKey: 'savings_bank_account_uy', value: 'ahorro' }],
  ES: [],
} satisfies Record<CountryCode, AccountType[]>;

export const accountTypesOf = (country = '') => typesByCountry[country] ?? [];

/** Returns the owner's kind of document. Empty in countries where no bank account can be added. */
export const getIdTypes = (country = ''): string =>
  (getFieldsByCountry(country).length > 0 && findCountry(country)?.document) || '';

/** Returns how a field is marked while the customer fills it in. An empty field isn't an error yet. */
export function inputTypeOf(
  { field, isValid, errorKey }: FormField,
  value = '',
): 'Default' | 'Success' | 'Error' {
  if (!errorKey) return 'Default';
  if (isValid(value)) return 'Success';
  const isEmpty = (field === 'agencia' ? removeHyphens(value) : value) === '';
  return isEmpty ? 'Default' : 'Error';
}

export const isComplete = (fields: readonly FormField[], values: BankAccountFormValues): boolean =>
  fields.every(({ field, isValid }) => isValid(values[field] ?? ''));

type Owner = Pick<AccountRecord, 'first_name' | 'last_name' | 'id_number' | 'country'>;

export const ownerNameOf = ({ first_name, last_name }: Owner): string =>
  cleanName(`${first_name ?? ''} ${last_name ?? ''}`);

/**
 * Creates the body of the request for a new bank account. Typed values replace those of `owner`, because
 * Argentine banks identify people by the CUIT, not by the DNI.
 */
export const createBankAccountRequest = (owner: Owner, values: BankAccountFormValues) => ({
  owner_name: ownerNameOf(owner),
  owner_id_type: getIdTypes(owner.country ?? ''),
  owner_id_number: owner.id_number,
  ...values,
  ...(values.bank_name !== undefined && { bank_name: cleanName(values.bank_name) }),
  ...(values.agencia !== undefined && { agencia: removeHyphens(values.agencia) }),
});

export const isSaved = ({ cbu, bank_account_number }: BankAccountFormValues, saved: readonly BankAccount[]) =>
  saved.some((account) =>
    cbu ? account.cbu === cbu : account.bank_account_number === (bank_account_number ?? ''),
  );

/** Returns the rows that describe a saved account. Its type is shown only in Mexico. */
export function bankAccountDetailRows(
  account: BankAccount,
  country: string | undefined,
  t: Translate,
): AccountSheetRow[] {
  const { owner_id_number } = account;
  const owner_id_type = kindOfDocument(account.owner_id_type, owner_id_number);
  const firstRowByCountry: Readonly<Partial<Record<string, AccountSheetRow>>> = {
    AR: { icon: 'Key', title: t('cbu'), value: formatAccountNumber(accountNumberOf(account)) },
    BR: { icon: 'Key', title: t('account_number'), value: account.bank_account_number },
    MX: { icon: 'List', title: t('type_of_account'), value: t(account.bank_account_type) },
    CO: undefined,
    ES: undefined,
    UY: undefined,
  } satisfies Record<CountryCode, AccountSheetRow | undefined>;
  const firstRow = firstRowByCountry[country ?? ''];
  return [
    ...(firstRow ? [firstRow] : []),
    { icon: 'Person', title: t('holder'), value: account.owner_name },
    {
      icon: 'Hashtag',
      title: owner_id_type ? t(owner_id_type) : t('id'),
      value: formatDocumentNumber(owner_id_type, owner_id_number),
    },
    { icon: 'Bank', title: t('bank'), value: account.bank_name },
  ];
}
