import { isValidCpfOrCpnj, isValidEmail, isValidPhoneNumber } from '@/lib/core/appHelpers';

export const PREFIX_BR = '+55';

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
    isValid: isValidCpfOrCpnj,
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
    isValid: isValidPhoneNumber,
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

const CPF_DIGITS = 11;
const PHONE_DIGITS = 11;
const CNPJ_MASK = '[00].[000].[000]/[0000]-[00]';

/** A company's key is longer than a person's: it can be pasted, and is then written as companies write theirs. */
export const maskOf = (type: PixTypeName, key: string): string | undefined =>
  type === 'CPF' && key.length > CPF_DIGITS ? CNPJ_MASK : pixTypesConfig[type].mask;

/** Digits as the mask writes them, up to the last one. */
export function layOut(mask: string, digits: string): string {
  const left = [...digits];
  let text = '';
  for (const character of mask.replace(/[[\]]/g, '')) {
    if (left.length === 0) break;
    text += character === '0' ? left.shift() : character;
  }
  return text;
}

/** The digits of a text that was typed into a mask, without those that the mask itself has written. */
export function readMasked(mask: string, text: string): string {
  const fixed = mask.slice(0, mask.indexOf('['));
  let own = 0;
  while (own < fixed.length && text[own] === fixed[own]) own++;
  const slots = mask.match(/0/g)?.length ?? 0;
  return text.slice(own).replace(/\D/g, '').slice(0, slots);
}

/** A key from the clipboard, as the field holds it. */
export function readPasted(type: PixTypeName, text: string): string {
  const key = text.trim();
  if (!pixTypesConfig[type].mask) return key;
  const digits = key.replace(/\D/g, '');
  const hasCountry = type === 'PHONE' && digits.length > PHONE_DIGITS && digits.startsWith('55');
  return hasCountry ? digits.slice(2) : digits;
}

/** What a typed key is called from here on: a phone number with its country, its plus sign already encoded. */
export const pixKeyOf = (type: PixTypeName, typed: string): string =>
  type === 'PHONE' ? encodeURIComponent(`${PREFIX_BR}${typed}`) : typed;

/** As people write it. */
export const readablePixKey = (key: string): string => key.replace('%2B', '+');

const ENCODED_PHONE = /^%2B\d+$/;

/** Encoded for a query, once: phone keys arrive encoded when they were typed, and plain from a QR code. */
export const pixKeyForQuery = (key: string): string =>
  ENCODED_PHONE.test(key) ? key : encodeURIComponent(key).replaceAll('%40', '@');
