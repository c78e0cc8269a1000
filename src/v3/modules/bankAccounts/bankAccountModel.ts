import type { AccountSheetRow } from '@/components/accounts/AccountSheet';
import { type CountryCode, findCountry } from '@/lib/core/countries';
import { stripSeparators, updateDigitsField } from '@/lib/core/digits';
import { cleanName } from '@/lib/core/strings';
import {
  formatAccountNumber,
  formatDocumentNumber,
  getAccountNumber,
  getDocumentType,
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
  /** Converts typed or pasted text into the value of the field. */
  parse: (text: string, previousValue?: string) => string;
  isValid: (value: string) => boolean;
  errorKey?: string;
  /** Maximum number of digits, if the error text names it. */
  max?: number;
}

const CUIT_DIGITS = 11;
const CBU_DIGITS = 22;

const removeHyphens = (text: string): string => text.replaceAll('-', '');

/** In Brazil and Colombia a hyphen stands before the check digit. */
const addHyphenBeforeLastChar = (text: string): string => `${text.slice(0, -1)}-${text.slice(-1)}`;

/**
 * Creates a validator for numbers of `min` to `max` characters. The hyphen before the check digit counts as
 * one.
 */
const isNumberOfLength = (min: number, max: number) => (text: string) =>
  /^[\d-]*$/.test(text) && text.length >= min && text.length <= max;

const parseText = (text: string) => text;
const parseDigits =
  (maxDigits: number) =>
  (text: string, previousValue = ''): string =>
    updateDigitsField(text, stripSeparators(previousValue), maxDigits);
/**
 * Adds the hyphen before the check digit. Never drops a digit, because these numbers vary in length and a
 * shorter one would be another account.
 */
const parseNumberWithCheckDigit = (text: string): string => {
  const number = stripSeparators(text);
  const hasOtherCharacters = /\D/.test(number);
  return hasOtherCharacters ? number : addHyphenBeforeLastChar(number);
};

const accountTypeField: FormField = {
  field: 'bank_account_type',
  name: 'bank-account-type',
  labelKey: 'bank_account_type',
  control: 'type',
  parse: parseText,
  isValid: (text) => text.length > 0,
};
const typedBankField: FormField = {
  field: 'bank_name',
  name: 'bank-name',
  labelKey: 'bank_name',
  control: 'text',
  parse: parseText,
  isValid: (text) => text.trim().length > 0,
};
const selectedBankField: FormField = { ...typedBankField, control: 'bank' };
const accountNumberField: Omit<FormField, 'parse' | 'isValid'> = {
  field: 'bank_account_number',
  name: 'bank-account-number',
  labelKey: 'bank_account_number',
  control: 'number',
};
const numberWithCheckDigitField: FormField = {
  ...accountNumberField,
  parse: parseNumberWithCheckDigit,
  isValid: isNumberOfLength(5, 13),
  errorKey: 'bank_accounts_form_min_numbers_are_4',
};
const createAccountNumberField = (maxDigits: number): FormField => ({
  ...accountNumberField,
  parse: stripSeparators,
  isValid: isNumberOfLength(5, maxDigits),
  errorKey: 'bank_accounts_form_min_numbers_are_5',
  max: maxDigits,
});

/** Fields of the form by the customer's country. In Spain the owner's data is enough to add a bank account. */
const fieldsByCountry: Readonly<Partial<Record<string, readonly FormField[]>>> = {
  AR: [
    {
      field: 'owner_id_number',
      name: 'cuit',
      labelKey: 'owner_id_ar',
      control: 'number',
      parse: parseDigits(CUIT_DIGITS),
      isValid: isNumberOfLength(CUIT_DIGITS, CUIT_DIGITS),
      errorKey: 'cuit_error',
    },
    typedBankField,
    accountTypeField,
    {
      field: 'cbu',
      name: 'cbu',
      labelKey: 'bank_account_form_cbu_cvu',
      control: 'number',
      parse: parseDigits(CBU_DIGITS),
      isValid: isNumberOfLength(CBU_DIGITS, CBU_DIGITS),
      errorKey: 'bank_accounts_form_cbu_error',
    },
  ],
  BR: [
    selectedBankField,
    accountTypeField,
    {
      field: 'agencia',
      name: 'agencia',
      labelKey: 'agencia',
      control: 'number',
      parse: parseNumberWithCheckDigit,
      isValid: (text) => isNumberOfLength(4, 5)(removeHyphens(text)),
      errorKey: 'bank_accounts_form_agencia_error',
    },
    numberWithCheckDigitField,
  ],
  CO: [selectedBankField, accountTypeField, numberWithCheckDigitField],
  // Accounts of the state's bank, the largest in Uruguay, have 14 digits.
  UY: [selectedBankField, accountTypeField, createAccountNumberField(14)],
  MX: [
    selectedBankField,
    accountTypeField,
    {
      ...createAccountNumberField(20),
      labelKey: 'detail_bank_account_number_mx',
      errorKey: 'bank_accounts_form_clabe_error',
    },
  ],
  ES: [],
} satisfies Record<CountryCode, readonly FormField[]>;

export const getFieldsByCountry = (country = ''): readonly FormField[] => fieldsByCountry[country] ?? [];

interface AccountType {
  labelKey: string;
  value: string;
}

const currentAccount: AccountType = { labelKey: 'current_bank_account', value: 'corriente' };
const savingsAccount: AccountType = { labelKey: 'savings_bank_account', value: 'ahorro' };
const typesByCountry: Readonly<Partial<Record<string, AccountType[]>>> = {
  AR: [currentAccount, savingsAccount],
  CO: [currentAccount, savingsAccount],
  MX: [currentAccount, savingsAccount],
  BR: [currentAccount, { labelKey: 'br_poupanca_bank_account', value: 'poupanca' }],
  UY: [currentAccount, { labelKey: 'savings_bank_account_uy', value: 'ahorro' }],
  ES: [],
} satisfies Record<CountryCode, AccountType[]>;

export const getAccountTypes = (country = '') => typesByCountry[country] ?? [];

/** Returns the owner's kind of document. Empty in countries whose form has no fields. */
export function getIdTypes(country = ''): string {
  const hasFields = getFieldsByCountry(country).length > 0;
  return (hasFields && findCountry(country)?.document) || '';
}

/** Returns how a field is marked while the customer fills it in. An empty field isn't an error yet. */
export function getInputType(
  { field, isValid, errorKey }: FormField,
  value = '',
): 'Default' | 'Success' | 'Error' {
  if (!errorKey) return 'Default';
  if (isValid(value)) return 'Success';
  // An emptied field for the branch (agencia) still contains the hyphen.
  const enteredText = field === 'agencia' ? removeHyphens(value) : value;
  return enteredText === '' ? 'Default' : 'Error';
}

export const isComplete = (fields: readonly FormField[], values: BankAccountFormValues): boolean =>
  fields.every(({ field, isValid }) => isValid(values[field] ?? ''));

type Owner = Pick<AccountRecord, 'first_name' | 'last_name' | 'id_number' | 'country'>;

export const getOwnerName = ({ first_name, last_name }: Owner): string =>
  cleanName(`${first_name ?? ''} ${last_name ?? ''}`);

/**
 * Creates the body of the request for a new bank account. Typed values replace those of `owner`, because
 * Argentine banks identify people by the CUIT, not by the DNI.
 */
export const createBankAccountRequest = (owner: Owner, values: BankAccountFormValues) => ({
  owner_name: getOwnerName(owner),
  owner_id_type: getIdTypes(owner.country ?? ''),
  owner_id_number: owner.id_number,
  ...values,
  ...(values.bank_name !== undefined && { bank_name: cleanName(values.bank_name) }),
  ...(values.agencia !== undefined && { agencia: removeHyphens(values.agencia) }),
});

/** Whether the account of the form is among the saved ones. Without a typed number, any account counts. */
export const isSaved = ({ cbu, bank_account_number }: BankAccountFormValues, saved: readonly BankAccount[]) =>
  saved.some((account) => {
    if (cbu) return account.cbu === cbu;
    return !bank_account_number || account.bank_account_number === bank_account_number;
  });

/** Returns the rows that describe a saved account. Its type is shown only in Mexico. */
export function bankAccountDetailRows(
  account: BankAccount,
  country: string | undefined,
  t: Translate,
): AccountSheetRow[] {
  const { owner_id_number } = account;
  const owner_id_type = getDocumentType(account.owner_id_type, owner_id_number);
  const firstRowByCountry: Readonly<Partial<Record<string, AccountSheetRow>>> = {
    AR: { icon: 'Key', title: t('cbu'), value: formatAccountNumber(getAccountNumber(account)) },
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
