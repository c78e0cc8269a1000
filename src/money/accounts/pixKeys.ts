import { isValidCpfOrCpnj, isValidEmail, isValidPhoneNumber } from '@/lib/core/appHelpers';
import { plainDigits } from '@/lib/core/digits';
import { cleanTyped } from '@/lib/core/strings';
import { hasTaxCheckDigits } from '@/lib/core/validators';
import { writeDocument } from './accountNumbers';

const PREFIX_BR = '+55';
const CPF_DIGITS = 11;
const PHONE_DIGITS = 11;

/** Companies that were registered since July 2026 have letters in their number. */
const isNewCompany = (key: string): boolean => /^[\dA-Z]{12}\d{2}$/.test(key) && hasTaxCheckDigits(key);

interface PixType {
  labelKey: string;
  keyboardType: 'numeric' | 'email-address' | 'default';
  /** "[0]" is a digit; what stands outside the brackets is written by the field. */
  mask?: string;
  isValid: (key: string) => boolean;
  errorKey: string;
  /** Nothing can be checked about such a key before it is looked up. */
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
    // A mobile has a 9 behind its area: other eleven digits are a CPF.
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

/** A company's key is longer than a person's, and is written as companies write theirs. */
export const maskOf = (type: PixTypeName, key: string): string | undefined =>
  type === 'CPF' && key.length > CPF_DIGITS ? CNPJ_MASK : pixTypesConfig[type].mask;

/** Digits as the mask writes them, up to the last one. What doesn't fit it shows as it is. */
export function layOut(mask: string, digits: string): string {
  if (/\D/.test(digits)) return digits;
  const left = [...digits];
  let text = '';
  for (const character of mask.replace(/[[\]]/g, '')) {
    if (left.length === 0) break;
    text += character === '0' ? left.shift() : character;
  }
  return text + left.join('');
}

/** Keys whose marks show their kind: eleven digits alone can be a person's or a phone's. */
const written: readonly [PixTypeName, RegExp][] = [
  ['CPF', /^\d{3}\.\d{3}\.\d{3}-\d{2}$|^\w{2}\.\w{3}\.\w{3}\/\w{4}-\d{2}$/],
  ['PHONE', /^(?=\d*\D)(\+?55\s?)?\(?\d{2}\)?[\s-]*9?\s?\d{4}[\s-]?\d{4}$/],
  ['EMAIL', /^[^@\s]+@[^@\s]+\.[^@\s]+$/],
  ['RANDOM_KEY', /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i],
];

/** A copied key, with the hyphens of a keyboard. */
const cleanKey = (text: string) => cleanTyped(text).replace(/[\u2010-\u2013]/g, '-');

/** The kind of a whole key, where the way it is written tells it. */
export const pixTypeOf = (text: string): PixTypeName | undefined =>
  written.find(([, pattern]) => pattern.test(cleanKey(text)))?.[0];

/** The marks of the kinds that are digits; others make another kind's key of them. */
const MARKS: Partial<Record<PixTypeName, RegExp>> = { CPF: /^[\d\s./-]*$/, PHONE: /^[\d\s()+-]*$/ };

/**
 * The key in a field's text, without what the field itself has written there. It is never cut, nor are letters or
 * another kind's marks taken out of it: what is left could be somebody else's key.
 */
export function readPixKey(type: PixTypeName, text: string): string {
  const key = cleanKey(text);
  const company = key.replace(/[\s./-]/g, '').toUpperCase();
  if (type === 'CPF' && isNewCompany(company)) return company;
  if (!MARKS[type]?.test(key) || (pixTypeOf(key) ?? type) !== type) return key;
  const digits = plainDigits(key);
  if (type !== 'PHONE') return digits;
  if (key.startsWith('+') && !key.startsWith(PREFIX_BR)) return key;
  const hasCountry = key.startsWith(PREFIX_BR) || (digits.length > PHONE_DIGITS && digits.startsWith('55'));
  return hasCountry ? digits.slice(2) : digits;
}

/** E-mails and random keys are registered in small letters. */
export const registeredPixKey = (type: PixTypeName, typed: string): string =>
  pixTypeOf(typed) === type ? typed.toLowerCase() : typed;

/** What a typed key is called from here on: a phone number with its country, its plus sign already encoded. */
export const pixKeyOf = (type: PixTypeName, typed: string): string =>
  type === 'PHONE' ? encodeURIComponent(`${PREFIX_BR}${typed}`) : registeredPixKey(type, typed);

/**
 * A saved key as it is looked up. Phones may be saved without their country, and their digits alone are somebody's CPF. All saved
 * keys are the customer's own: where their document is known, no other CPF is one.
 */
export function savedPixKey(key: string, document?: string | null): string {
  const { CPF, PHONE } = pixTypesConfig;
  const own = plainDigits(document ?? '');
  const isCpf = CPF.isValid(own) ? key === own : CPF.isValid(key);
  return /^\d+$/.test(key) && !isCpf && PHONE.isValid(key) ? pixKeyOf('PHONE', key) : key;
}

/** A key as its kind is written. Phones that are saved may lack their country. */
export function writePixKey(key: string, kind?: string): string {
  const plain = key.replace('%2B', '+');
  if (kind === 'PHONE' || plain.startsWith(PREFIX_BR))
    return plain.replace(/^(?:\+55)?(\d{2})(\d{4,5})(\d{4})$/, `${PREFIX_BR} ($1) $2-$3`);
  return writeDocument('CNPJ', writeDocument('CPF', plain));
}

const ENCODED_PHONE = /^%2B\d+$/;

/** Encoded for a query, once: phone keys arrive encoded when they were typed, and plain from a QR code. */
export const pixKeyForQuery = (key: string): string =>
  ENCODED_PHONE.test(key) ? key : encodeURIComponent(key).replaceAll('%40', '@');
