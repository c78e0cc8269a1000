import { stripSeparators } from '@/lib/core/digits';
import { cleanInput } from '@/lib/core/strings';

/** The groups of digits in an account number, by its length. */
const DIGIT_GROUPS: Readonly<Record<number, RegExp>> = {
  // Argentina: bank and branch, then the account.
  22: /^(\d{8})(\d{14})$/,
  // Mexico: bank, city, account and check digit.
  18: /^(\d{3})(\d{3})(\d{11})(\d)$/,
};

const IBAN = /^[A-Z]{2}\d{2}[A-Z\d]{11,30}$/;

/**
 * Adds spaces to an account number as is usual in its country, to make it readable. Banks expect the number
 * without them.
 */
export function formatAccountNumber(number: string): string {
  if (IBAN.test(number)) return number.replace(/(.{4})(?=.)/g, '$1 ');
  const [, ...groups] = DIGIT_GROUPS[number.length]?.exec(number) ?? [];
  return groups.length > 0 ? groups.join(' ') : number;
}

interface AccountNumberFields {
  bank_account_number?: string | null;
  cbu?: string | null;
}

/** Returns the number of a saved account. Its field depends on the country: in Argentina it may be `cbu`. */
export const getAccountNumber = ({ cbu, bank_account_number }: AccountNumberFields): string =>
  cbu || bank_account_number || '';

const DOCUMENT_FORMATS: Readonly<Record<string, [pattern: RegExp, replacement: string]>> = {
  CUIT: [/^(\d{2})(\d{8})(\d)$/, '$1-$2-$3'],
  CUIL: [/^(\d{2})(\d{8})(\d)$/, '$1-$2-$3'],
  CPF: [/^(\d{3})(\d{3})(\d{3})(\d{2})$/, '$1.$2.$3-$4'],
  CNPJ: [/^([\dA-Z]{2})([\dA-Z]{3})([\dA-Z]{3})([\dA-Z]{4})(\d{2})$/, '$1.$2.$3/$4-$5'],
};

const CUIT_DIGITS = 11;

/** Returns the type of a document. Argentine banks identify people by CUIT, which may be saved as a DNI. */
export const getDocumentType = (type: string, number: string | number): string =>
  type === 'DNI' && stripSeparators(String(number)).length === CUIT_DIGITS ? 'CUIT' : type;

const CBU_DIGITS = 22;

/**
 * Returns a typed CBU, CVU, alias or payment handle in the form that the searches need. People write the
 * numbers with spaces and hyphens and the handles with an @, and keyboards add a space after a word.
 */
export function normalizeReceiver(text: string): string {
  const digits = stripSeparators(text);
  return digits.length === CBU_DIGITS ? digits : cleanInput(text).replace(/\s/g, '').replace(/^@/, '');
}

/** Formats the number of a document by its type. Some services send a number instead of a text. */
export function formatDocumentNumber(type: string | undefined, number: string | number): string {
  const [pattern, replacement] = DOCUMENT_FORMATS[type ?? ''] ?? [];
  const text = String(number ?? '');
  return pattern && replacement ? text.replace(pattern, replacement) : text;
}
