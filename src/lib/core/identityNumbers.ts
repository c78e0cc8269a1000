import { regex, validator } from '@zelto/core-library';
import type { CountryCode } from './countries';
import { getTextLength, type Validator } from './formValidators';

export const identityDocuments = {
  DNI: 'DNI',
  CPF: 'CPF',
  CURP: 'CURP',
  CUIT: 'CUIT',
  CUIL: 'CUIL',
  CC: 'CC',
  CI: 'CI',
  NIT: 'NIT',
} as const;

export const { validateDIUY } = validator;

export const validateDNI = validator.createPatternValidator(/^\d{7,8}$/);
/** Checks only the format. `hasTaxCheckDigits` verifies the check digits. */
export const validateCPFOrCNPJ = validator.createPatternValidator(
  /^\d{3}\.?\d{3}\.?\d{3}-?\d{2}$/,
  regex.CNPJ_REGEX,
);

/** Whether the two check digits at the end of a Brazilian tax number are right. If not, it was mistyped. */
export function hasTaxCheckDigits(number: string): boolean {
  // Numbers of newer companies may contain letters. The value of a letter, like that of a digit, is its ASCII
  // code minus 48.
  const digits = [...number.replace(/[^\dA-Z]/g, '')].map((character) => character.charCodeAt(0) - 48);
  const isCompany = digits.length === 14;
  // The weights of the digits count up from 2, beginning at the right. In a company's number, they start
  // again at 2 after 9.
  const weightCount = isCompany ? 8 : 10;
  const isCheckDigitValid = (checkIndex: number) => {
    const sum = digits.slice(0, checkIndex).reduceRight((total, digit, index) => {
      const weight = 2 + ((checkIndex - 1 - index) % weightCount);
      return total + digit * weight;
    }, 0);
    return ((sum * 10) % 11) % 10 === digits[checkIndex];
  };
  // A number that repeats one digit, such as 111.111.111-11, has valid check digits, but isn't issued.
  const hasDifferentDigits = new Set(digits).size > 1;
  return hasDifferentDigits && isCheckDigitValid(digits.length - 2) && isCheckDigitValid(digits.length - 1);
}

const validateColombiaId = validator.createPatternValidator(/.{6}/);

const CURP_LENGTH = 18;
export const validateCURP: Validator = (value, error) =>
  getTextLength(value) === CURP_LENGTH ? validator.validateCURP(value, error) : error;

const CUIT_WEIGHTS = [5, 4, 3, 2, 7, 6, 5, 4, 3, 2];

/** Checks an Argentine tax number. Its last digit is calculated from the ten before it. */
export const validateCuit: Validator = (value, error) => {
  const text = String(value ?? '');
  if (!regex.REGEX_ARG_CUIT.test(text)) return error;
  const sum = CUIT_WEIGHTS.reduce((total, weight, index) => total + weight * Number(text[index]), 0);
  // A result of 10 matches no digit. Numbers with this result aren't issued.
  const checkDigit = (11 - (sum % 11)) % 11;
  return checkDigit === Number(text[10]) ? undefined : error;
};

const countryValidators: Readonly<Partial<Record<string, Validator>>> = {
  AR: validateDNI,
  BR: validateCPFOrCNPJ,
  CO: validateColombiaId,
  MX: validateCURP,
  // Spanish customers enter the number on a web page, which checks it.
  ES: undefined,
  UY: validateDIUY,
} satisfies Record<CountryCode, Validator | undefined>;

export function idNumberValidator<E>(
  country: string | null | undefined,
  value: unknown,
  error: E,
): E | undefined {
  return countryValidators[country ?? '']?.(value, error);
}

export function getCuitFormatted(cuit: string): string {
  return cuit.replace(/(\d{2})(\d{8})(\d)/, '$1-$2-$3');
}

export function isValidCpfOrCpnj(text: string): boolean {
  return validateCPFOrCNPJ(text, 'invalid') === undefined;
}
