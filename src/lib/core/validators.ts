import { extractLeadingNumber, regex, toDecimal, validator } from '@zelto/core-library';
import { identityDocuments } from './basics';
import type { CountryCode } from './countries';

type Validator = validator.Validator;

/**
 * A validator takes the value and then the translated error. It returns that error, or undefined if the
 * value is valid. `composeValidators` collects a field's errors: an empty list means valid.
 */
export const {
  composeValidators,
  validateBoolean,
  validatePhoneNumber,
  validateDIUY,
  validateEmail,
  validateRFC,
  validateOTP,
  validateBranchNumber,
  validateBankAccountNumber,
  validatePasswordUppercase,
  validatePasswordLength,
  validatePasswordDigit,
  validatePromotionCode,
  validateApplicationPin: validateZeltoCardPin,
  validatePhoto,
} = validator;
export const { validateRegExp } = regex;

/** Nobody alive was born before this year, or has a document from before it. */
const FIRST_YEAR = 1900;

function isPlausibleDay(date: string): boolean {
  const [day = 0, month = 0, year = 0] = date.split('/').map(Number);
  // JavaScript turns 31 February into a day in March.
  const isExistingDay = new Date(Date.UTC(year, month - 1, day)).getUTCDate() === day;
  return year >= FIRST_YEAR && isExistingDay;
}

/** Accepts only existing days in plausible years. The format alone would allow 31/02, or 1026 as a year. */
export const validateDate: Validator = (value, error) =>
  validator.validateDate(value, error) ?? (isPlausibleDay(String(value)) ? undefined : error);

/** Like `validateDate`, but refuses days in the future. */
export const validatePastDate: Validator = (value, error) => {
  const [day = 0, month = 0, year = 0] = String(value).split('/').map(Number);
  const isFuture = new Date(year, month - 1, day) > new Date();
  return validateDate(value, error) ?? (isFuture ? error : undefined);
};

export const validateBirthdate = <E>(value: unknown, underAgeError: E, formatError: E): E | undefined =>
  validateDate(value, formatError) ?? validator.validateBirthdate(value, underAgeError, formatError);

const getTextLength = (value: unknown) => String(value ?? '').length;

export function valueEmpty(value: unknown): boolean {
  return validator.valueEmptyStrict(value) || value === 0 || value === false;
}

export const requiredInput: Validator = (value, error) => (valueEmpty(value) ? error : undefined);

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
export const validateCEP = validator.createPatternValidator(/\d{8}/);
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

const CBU_LENGTH = 22;
export const validateCBU: Validator = (value, error) =>
  getTextLength(value) === CBU_LENGTH ? undefined : error;

const MIN_PASSWORD_LENGTH = 8;
export const validatePassword: Validator = (value, error) =>
  getTextLength(value) >= MIN_PASSWORD_LENGTH ? undefined : error;

const CARD_PIN_LENGTH = 4;
export const validateZeltoCardPinLength: Validator = (value, error) =>
  getTextLength(value) === CARD_PIN_LENGTH ? undefined : error;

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
