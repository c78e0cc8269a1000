import { isValidCpfOrCpnj, isValidEmail, isValidPhoneNumber } from '@/lib/core/appHelpers';
import { stripSeparators } from '@/lib/core/digits';
import { cleanInput } from '@/lib/core/strings';
import { hasTaxCheckDigits } from '@/lib/core/validators';
import { formatDocumentNumber } from './accountNumbers';

const PREFIX_BR = '+55';
const CPF_DIGITS = 11;
const PHONE_DIGITS = 11;

/** Whether a key is a company number (CNPJ) in the format used since July 2026, which may contain letters. */
const isNewCompany = (key: string): boolean => /^[\dA-Z]{12}\d{2}$/.test(key) && hasTaxCheckDigits(key);

interface PixType {
  labelKey: string;
  keyboardType: 'numeric' | 'email-address' | 'default';
  /** The input mask: "[0]" is a typed digit, and the field inserts what is outside the brackets. */
  mask?: string;
  isValid: (key: string) => boolean;
  errorKey: string;
  /** Translation key of a warning, for keys that can't be checked before they are looked up. */
  warningKey?: string;
}

export type PixTypeName = 'CPF' | 'EMAIL' | 'PHONE' | 'RANDOM_KEY';

/** The kinds of keys, in the order in which they are offered. */
export const pixTypesConfig: Readonly<Record<PixTypeName, PixType>> = {
  CPF: {
    labelKey: 'cashout_pix_CNPJ_CPF',
    keyboardType: 'numeric',
    mask: '[000].[000].[000]-[00]',
    isValid: (key) => (isValidCpfOrCpnj(key) && hasTaxCheckDigits(key)) || isNewCompany(key),
    errorKey: 'cpf_cnpj_invalid',
  },
  EMAIL: {
    labelKey: 'cashout_pix_Email',
    keyboardType: 'email-address',
    isValid: isValidEmail,
    errorKey: 'email_invalid',
  },
  PHONE: {
    labelKey: 'cashout_pix_Tel',
    keyboardType: 'numeric',
    mask: `${PREFIX_BR} ([00]) [00000]-[0000]`,
    // In an 11-digit mobile number, a 9 follows the area code. Any other 11 digits are a CPF.
    isValid: (key) => /^\d{0,10}$|^\d{2}9\d{8}$/.test(key) && isValidPhoneNumber(key),
    errorKey: 'phone_invalid',
  },
  RANDOM_KEY: {
    labelKey: 'cashout_pix_Random_key',
    keyboardType: 'default',
    isValid: (key) => key.length > 0,
    errorKey: 'random_key_invalid',
    warningKey: 'cashout_pix_Banner_below_text',
  },
};

export const pixTypeNames = Object.keys(pixTypesConfig) as PixTypeName[];

const CNPJ_MASK = '[00].[000].[000]/[0000]-[00]';

/** Returns the input mask for a key. A company number (CNPJ) is longer than a CPF and has its own mask. */
export const maskOf = (type: PixTypeName, key: string): string | undefined =>
  type === 'CPF' && key.length > CPF_DIGITS ? CNPJ_MASK : pixTypesConfig[type].mask;

/**
 * Formats digits with a mask, up to the last digit. Surplus digits are appended, and text with other
 * characters is returned unchanged.
 */
export function formatWithMask(mask: string, digits: string): string {
  if (/\D/.test(digits)) return digits;
  const left = [...digits];
  let text = '';
  for (const character of mask.replace(/[[\]]/g, '')) {
    if (left.length === 0) break;
    text += character === '0' ? left.shift() : character;
  }
  return text + left.join('');
}

/** Patterns that tell a key's type by its punctuation: eleven digits alone can be a CPF or a phone number. */
const typePatterns: readonly [PixTypeName, RegExp][] = [
  ['CPF', /^\d{3}\.\d{3}\.\d{3}-\d{2}$|^\w{2}\.\w{3}\.\w{3}\/\w{4}-\d{2}$/],
  ['PHONE', /^(?=\d*\D)(\+?55\s?)?\(?\d{2}\)?[\s-]*9?\s?\d{4}[\s-]?\d{4}$/],
  ['EMAIL', /^[^@\s]+@[^@\s]+\.[^@\s]+$/],
  ['RANDOM_KEY', /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i],
];

/** Cleans a pasted key and replaces typographic hyphens with ordinary ones. */
const cleanKey = (text: string) => cleanInput(text).replace(/[\u2010-\u2013]/g, '-');

/** Returns the type of a complete key if its punctuation reveals it. */
export const pixTypeOf = (text: string): PixTypeName | undefined =>
  typePatterns.find(([, pattern]) => pattern.test(cleanKey(text)))?.[0];

/** The characters that numeric keys may contain. Text with any other character is a key of another type. */
const MARKS: Partial<Record<PixTypeName, RegExp>> = { CPF: /^[\d\s./-]*$/, PHONE: /^[\d\s()+-]*$/ };

/**
 * Returns the key from a field's text, without the characters that the field itself has inserted. Never
 * truncates the key or removes letters or another type's punctuation: the rest could be somebody else's key.
 */
export function cleanPixKeyInput(type: PixTypeName, text: string): string {
  const key = cleanKey(text);
  const company = key.replace(/[\s./-]/g, '').toUpperCase();
  if (type === 'CPF' && isNewCompany(company)) return company;
  if (!MARKS[type]?.test(key) || (pixTypeOf(key) ?? type) !== type) return key;
  const digits = stripSeparators(key);
  if (type !== 'PHONE') return digits;
  if (key.startsWith('+') && !key.startsWith(PREFIX_BR)) return key;
  const hasCountry = key.startsWith(PREFIX_BR) || (digits.length > PHONE_DIGITS && digits.startsWith('55'));
  return hasCountry ? digits.slice(2) : digits;
}

/** Converts an e-mail address or a random key to lower case, in which such keys are registered. */
export const registeredPixKey = (type: PixTypeName, typed: string): string =>
  pixTypeOf(typed) === type ? typed.toLowerCase() : typed;

/** Returns a typed key for the next screens. A phone number becomes "%2B55…", with its plus sign encoded. */
export const pixKeyOf = (type: PixTypeName, typed: string): string =>
  type === 'PHONE' ? encodeURIComponent(`${PREFIX_BR}${typed}`) : registeredPixKey(type, typed);

/**
 * Returns a saved key in the form in which it is looked up. Phone numbers may be saved without their country
 * code, and their digits alone can be somebody's CPF. All saved keys belong to the customer, so if the
 * customer's document is known, no other number is treated as a CPF.
 */
export function savedPixKey(key: string, document?: string | null): string {
  const { CPF, PHONE } = pixTypesConfig;
  const ownDocument = stripSeparators(document ?? '');
  const isCpf = CPF.isValid(ownDocument) ? key === ownDocument : CPF.isValid(key);
  return /^\d+$/.test(key) && !isCpf && PHONE.isValid(key) ? pixKeyOf('PHONE', key) : key;
}

/** Formats a key for display according to its type. Saved phone numbers may lack their country code. */
export function formatPixKey(key: string, kind?: string): string {
  const plain = key.replace('%2B', '+');
  if (kind === 'PHONE' || plain.startsWith(PREFIX_BR))
    return plain.replace(/^(?:\+55)?(\d{2})(\d{4,5})(\d{4})$/, `${PREFIX_BR} ($1) $2-$3`);
  return formatDocumentNumber('CNPJ', formatDocumentNumber('CPF', plain));
}

const ENCODED_PHONE = /^%2B\d+$/;

/**
 * URL-encodes a key for a query parameter, unless it is encoded already: phone keys arrive encoded when they
 * were typed, and plain from a QR code.
 */
export const pixKeyForQuery = (key: string): string =>
  ENCODED_PHONE.test(key) ? key : encodeURIComponent(key).replaceAll('%40', '@');
