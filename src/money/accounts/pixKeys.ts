import { stripSeparators } from '@/lib/core/digits';
import { isValidEmail } from '@/lib/core/emails';
import { hasTaxCheckDigits, isValidCpfOrCpnj } from '@/lib/core/identityNumbers';
import { isValidPhoneNumber } from '@/lib/core/phoneNumbers';
import { cleanInput } from '@/lib/core/strings';
import { formatDocumentNumber } from './accountNumbers';

const BRAZIL_PREFIX = '+55';
const CPF_DIGITS = 11;
const PHONE_DIGITS = 11;

/** Whether a key is a company number (CNPJ) in the format used since July 2026, which may contain letters. */
const isAlphanumericCnpj = (key: string): boolean => /^[\dA-Z]{12}\d{2}$/.test(key) && hasTaxCheckDigits(key);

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
    isValid: (key) => (isValidCpfOrCpnj(key) && hasTaxCheckDigits(key)) || isAlphanumericCnpj(key),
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
    mask: `${BRAZIL_PREFIX} ([00]) [00000]-[0000]`,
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
export const getPixMask = (type: PixTypeName, key: string): string | undefined =>
  type === 'CPF' && key.length > CPF_DIGITS ? CNPJ_MASK : pixTypesConfig[type].mask;

/**
 * Formats digits with a mask, up to the last digit. Surplus digits are appended, and text with other
 * characters is returned unchanged.
 */
export function formatWithMask(mask: string, digits: string): string {
  if (/\D/.test(digits)) return digits;
  const remainingDigits = [...digits];
  let text = '';
  for (const character of mask.replace(/[[\]]/g, '')) {
    if (remainingDigits.length === 0) break;
    text += character === '0' ? remainingDigits.shift() : character;
  }
  return text + remainingDigits.join('');
}

/** Patterns that tell a key's type by its punctuation: eleven digits alone can be a CPF or a phone number. */
const TYPE_PATTERNS: readonly [PixTypeName, RegExp][] = [
  ['CPF', /^\d{3}\.\d{3}\.\d{3}-\d{2}$|^\w{2}\.\w{3}\.\w{3}\/\w{4}-\d{2}$/],
  ['PHONE', /^(?=\d*\D)(\+?55\s?)?\(?\d{2}\)?[\s-]*9?\s?\d{4}[\s-]?\d{4}$/],
  ['EMAIL', /^[^@\s]+@[^@\s]+\.[^@\s]+$/],
  ['RANDOM_KEY', /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i],
];

/** Cleans a pasted key and replaces typographic hyphens with ordinary ones. */
const cleanKey = (text: string) => cleanInput(text).replace(/[\u2010-\u2013]/g, '-');

/** Returns the type of a complete key if its punctuation reveals it. */
export const detectPixType = (text: string): PixTypeName | undefined =>
  TYPE_PATTERNS.find(([, pattern]) => pattern.test(cleanKey(text)))?.[0];

/** The characters that numeric keys may contain. Text with any other character is a key of another type. */
const NUMERIC_KEY_PATTERNS: Partial<Record<PixTypeName, RegExp>> = {
  CPF: /^[\d\s./-]*$/,
  PHONE: /^[\d\s()+-]*$/,
};

/**
 * Returns the key from a field's text, without the characters that the field itself has inserted. Never
 * truncates the key or removes letters or another type's punctuation: the result could be somebody else's
 * key.
 */
export function cleanPixKeyInput(type: PixTypeName, text: string): string {
  const key = cleanKey(text);
  const companyNumber = key.replace(/[\s./-]/g, '').toUpperCase();
  if (type === 'CPF' && isAlphanumericCnpj(companyNumber)) return companyNumber;
  const isOfOtherType = !NUMERIC_KEY_PATTERNS[type]?.test(key) || (detectPixType(key) ?? type) !== type;
  if (isOfOtherType) return key;

  const digits = stripSeparators(key);
  if (type !== 'PHONE') return digits;
  const isForeignNumber = key.startsWith('+') && !key.startsWith(BRAZIL_PREFIX);
  if (isForeignNumber) return key;
  const hasCountryCode =
    key.startsWith(BRAZIL_PREFIX) || (digits.length > PHONE_DIGITS && digits.startsWith('55'));
  return hasCountryCode ? digits.slice(2) : digits;
}

/** Converts an e-mail address or a random key to lower case, in which such keys are registered. */
export const normalizePixKey = (type: PixTypeName, key: string): string =>
  detectPixType(key) === type ? key.toLowerCase() : key;

/** Returns a typed key for the next screens. A phone number becomes "%2B55…", with its plus sign encoded. */
export const prepareTypedPixKey = (type: PixTypeName, typedKey: string): string =>
  type === 'PHONE' ? encodeURIComponent(`${BRAZIL_PREFIX}${typedKey}`) : normalizePixKey(type, typedKey);

/**
 * Returns a saved key in the form in which it is looked up. Phone numbers may be saved without their country
 * code, and their digits alone can be somebody's CPF. All saved keys belong to the customer, so if the
 * customer's document is known, no other number is treated as a CPF.
 */
export function prepareSavedPixKey(key: string, document?: string | null): string {
  const { CPF, PHONE } = pixTypesConfig;
  const ownDocument = stripSeparators(document ?? '');
  const isCpf = CPF.isValid(ownDocument) ? key === ownDocument : CPF.isValid(key);
  const isPhoneNumber = /^\d+$/.test(key) && !isCpf && PHONE.isValid(key);
  return isPhoneNumber ? prepareTypedPixKey('PHONE', key) : key;
}

/** Formats a key for display according to its type. Saved phone numbers may lack their country code. */
export function formatPixKey(key: string, type?: string): string {
  const decodedKey = key.replace('%2B', '+');
  if (type === 'PHONE' || decodedKey.startsWith(BRAZIL_PREFIX))
    return decodedKey.replace(/^(?:\+55)?(\d{2})(\d{4,5})(\d{4})$/, `${BRAZIL_PREFIX} ($1) $2-$3`);
  // The two formats apply to different numbers of digits, so at most one of them changes the key.
  return formatDocumentNumber('CNPJ', formatDocumentNumber('CPF', decodedKey));
}

const ENCODED_PHONE = /^%2B\d+$/;

/**
 * URL-encodes a key for a query parameter, unless it is encoded already: phone keys arrive encoded when they
 * were typed, and plain from a QR code.
 */
export const encodePixKeyForQuery = (key: string): string =>
  ENCODED_PHONE.test(key) ? key : encodeURIComponent(key).replaceAll('%40', '@');
