/**
 * Nothing uses these validators at present. Use those in `formValidators.ts` and `identityNumbers.ts`,
 * `isValidEmail` (`emails.ts`), `isValidPhoneNumber` (`phoneNumbers.ts`), and for amounts `findAmountProblem`
 * (`src/money/limits/`).
 */

import { extractLeadingNumber, regex, toDecimal, validator } from '@zelto/core-library';
import type { Validator } from '../formValidators';
import {
  identityDocuments,
  validateCPFOrCNPJ,
  validateCURP,
  validateCuit,
  validateDNI,
} from '../identityNumbers';

export const {
  validateBoolean,
  validatePhoneNumber,
  validateEmail,
  validateRFC,
  validatePromotionCode,
  validateApplicationPin: validateZeltoCardPin,
} = validator;
export const { validateRegExp } = regex;

export const { isNumber, isPasswordOneMayus, isPasswordEight } = validator;

/** Allows any alphabet in the domain, unlike `validateEmail`. */
const EMAIL_OF_ANY_ALPHABET =
  /^([^<>()[\].,;:\s@"]+(\.[^<>()[\].,;:\s@"]+)*|".+")@([^<>()[\].,;:\s@"]+\.)+[^<>()[\].,;:\s@"]{2,}$/;

export function isEmailValid(text: string): boolean {
  return EMAIL_OF_ANY_ALPHABET.test(text);
}

export function isDigit(character: string): boolean {
  return /^\d$/.test(character);
}

function isPasswordOneNumber(text: string): boolean {
  return regex.validateRegExp(text, regex.REGEX_PASSWORD_DIGIT);
}

export function isPasswordValid(text: string): boolean {
  return isPasswordOneMayus(text) && isPasswordEight(text) && isPasswordOneNumber(text);
}

export function minLength<E>(value: unknown, length: number, error: E): E | undefined {
  return validator.minLength(length, value, error);
}

/** Whether the limit is null, 0 or less. An undefined limit is unknown and accepts no amount. */
function isUnlimited(limit: unknown): boolean {
  return limit === null || toDecimal(extractLeadingNumber(limit)).lte(0);
}

export function minValue<E>(min: unknown, value: unknown, error: E): E | undefined {
  return isUnlimited(min) ? undefined : validator.minValue(min, value, error);
}

export function maxValue<E>(max: unknown, value: unknown, error: E): E | undefined {
  return isUnlimited(max) ? undefined : validator.maxValue(max, value, error);
}

export const validateNumber = validator.createPatternValidator(regex.REGEX_IS_NUMBER);

const documentValidators: Readonly<Record<string, Validator>> = {
  [identityDocuments.CPF]: validateCPFOrCNPJ,
  CNPJ: validateCPFOrCNPJ,
  [identityDocuments.DNI]: validateDNI,
  [identityDocuments.CURP]: validateCURP,
  [identityDocuments.CUIT]: validateCuit,
  [identityDocuments.CUIL]: validateCuit,
};

export function validateIdNumberFromType<E>(
  type: string | null | undefined,
  value: unknown,
  error: E,
): E | undefined {
  return documentValidators[type ?? '']?.(value, error);
}
