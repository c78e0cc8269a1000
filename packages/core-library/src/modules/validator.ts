import { extractLeadingNumber, toDecimal } from '../decimal.ts';
import * as country from './country.ts';
import { validateCurrency, validateLocale } from './FormatAmount/currencyUtils.ts';
import * as regex from './regex.ts';
import { dateGreaterThanToday, parseLocalDate } from './time.ts';

/** Returns the given error if the value is invalid, else undefined. */
export type Validator = <E>(value: unknown, error: E) => E | undefined;

export interface Photo {
  path?: string;
  /** In bytes. */
  size?: number;
}

export { validateCurrency as verifyCurrency, validateLocale as verifyLocale };

export function createPatternValidator(...patterns: RegExp[]): Validator {
  return (value, error) =>
    patterns.some((pattern) => regex.validateRegExp(value, pattern)) ? undefined : error;
}

export function valueEmptyStrict(value: unknown): boolean {
  return value === undefined || value === null || value === '';
}

export function valueEmpty(value: unknown): boolean {
  return (
    valueEmptyStrict(value) || value === 0 || value === false || (Array.isArray(value) && value.length === 0)
  );
}

export function valueEmptyOrNaN(value: unknown): boolean {
  return valueEmpty(value) || toDecimal(value).isNaN();
}

export function valueEmptyOrNaNStrict(value: unknown): boolean {
  return valueEmptyStrict(value) || toDecimal(value).isNaN();
}

export function objectEmpty(value: unknown): boolean {
  const isPlainObject =
    typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
  return isPlainObject && Object.keys(value).length === 0;
}

/** Returns the errors of several validators, in order. The list is empty if all values are valid. */
export function composeValidators<E>(results: readonly (E | null | undefined | '' | false)[]): E[] {
  return results.filter((result): result is E => Boolean(result));
}

export const required: Validator = (value, error) => (valueEmpty(value) ? error : undefined);

/** An empty value passes: `required` refuses it where a value is needed. */
function isEmptyOr(value: unknown, isValid: () => boolean): boolean {
  return valueEmpty(value) || isValid();
}

/** Returns a negative number, 0 or a positive number, or NaN if one of the two isn't a number. */
function compareNumbers(value: unknown, bound: unknown): number {
  return toDecimal(extractLeadingNumber(value)).comparedTo(toDecimal(extractLeadingNumber(bound)));
}

export function minValue<E>(min: unknown, value: unknown, error: E): E | undefined {
  return isEmptyOr(value, () => compareNumbers(value, min) >= 0) ? undefined : error;
}

export function maxValue<E>(max: unknown, value: unknown, error: E): E | undefined {
  return isEmptyOr(value, () => compareNumbers(value, max) <= 0) ? undefined : error;
}

export function exactValue<E>(expected: unknown, value: unknown, error: E): E | undefined {
  return isEmptyOr(value, () => compareNumbers(value, expected) === 0) ? undefined : error;
}

export function minLength<E>(min: number, value: unknown, error: E): E | undefined {
  return isEmptyOr(value, () => String(value).length >= min) ? undefined : error;
}

export function maxLength<E>(max: number, value: unknown, error: E): E | undefined {
  return isEmptyOr(value, () => String(value).length <= max) ? undefined : error;
}

/** Returns the error if the text contains the character, ignoring case, or if one of the two is empty. */
export function charForbidden<E>(character: string, text: string, error: E): E | undefined {
  if (!character || !text) return error;
  return text.toLowerCase().includes(character.toLowerCase()) ? error : undefined;
}

export const validateBTCAddress = createPatternValidator(regex.BTC_ADDRESS_REGEX);
export const validateERC20Address = createPatternValidator(regex.ERC20_ADDRESS_REGEX);
export const validateCreditCardNumber = createPatternValidator(regex.REGEX_CREDIT_CARD_NUMBER);
export const email = createPatternValidator(regex.REGEX_EMAIL);
export const password = createPatternValidator(regex.REGEX_PASSWORD);
export const validatePasswordUppercase = createPatternValidator(regex.REGEX_PASSWORD_UPPERCASE);
export const validatePasswordLength = createPatternValidator(regex.REGEX_PASSWORD_LENGTH);
export const validatePasswordDigit = createPatternValidator(regex.REGEX_PASSWORD_DIGIT);
export const validatePromotionCode = createPatternValidator(regex.REGEX_PROMOTION_CODE);
export const validateApplicationPin = createPatternValidator(regex.REGEX_APPLICATION_PIN);
export const validateCBU = createPatternValidator(regex.REGEX_ARG_CBU);
export const validateCUIT = createPatternValidator(regex.REGEX_ARG_CUIT);
export const validateCUIL = createPatternValidator(regex.REGEX_ARG_CUIL);
export const validateCC = createPatternValidator(regex.REGEX_COL_CC);
export const validateCURP = createPatternValidator(regex.CURP_REGEX);
export const validateRFC = createPatternValidator(regex.RFC_REGEX);
export const validateDIUY = createPatternValidator(regex.REGEX_UY_CI);
export const validateOTP = createPatternValidator(regex.REGEX_OTP);
export const validatePassport = createPatternValidator(regex.REGEX_ARG_PASSPORT);
export const validatePhoneNumber = createPatternValidator(regex.INTL_PHONE_REGEX);
export const validateCEP = createPatternValidator(regex.REGEX_BR_CEP);
export const validateNIF = createPatternValidator(regex.REGEX_ESP_NIF);
export const validateNIE = createPatternValidator(regex.REGEX_ESP_NIE);
export const validateCPFOrCNPJ = createPatternValidator(regex.REGEX_BR_CPF, regex.CNPJ_REGEX);
export const validateRUTRUN = createPatternValidator(regex.REGEX_CL_RUT_RUN);
const validateDNI = createPatternValidator(regex.REGEX_ARG_DNI);

export const validateEmail: Validator = (value, error) =>
  regex.validateRegex(regex.REGEX_EMAIL_ADDRESS, String(value ?? '').trim(), error);

export const validateBoolean: Validator = (value, error) => (typeof value === 'boolean' ? undefined : error);

const MIN_BRANCH_NUMBER_LENGTH = 4;
const MIN_ACCOUNT_NUMBER_LENGTH = 5;
/** Length of a Mexican account number. */
const CLABE_LENGTH = 18;

export const validateBranchNumber: Validator = (value, error) =>
  validateLengthIfDefined(MIN_BRANCH_NUMBER_LENGTH, value, error);

export function validateBankAccountNumber<E>(
  countryCode: string | null | undefined,
  value: unknown,
  error: E,
): E | undefined {
  const minimum = countryCode === country.MEXICO ? CLABE_LENGTH : MIN_ACCOUNT_NUMBER_LENGTH;
  return validateLengthIfDefined(minimum, value, error);
}

/** A missing value passes, because another validator requires the field. An empty text is too short. */
function validateLengthIfDefined<E>(minimum: number, value: unknown, error: E): E | undefined {
  if (value === undefined || value === null) return undefined;
  return String(value).length >= minimum ? undefined : error;
}

/** Validates the number of a Uruguayan identity card. The last digit is a checksum of the seven before it. */
export const validateCI: Validator = (value, error) => {
  const text = String(value ?? '');
  if (!regex.REGEX_UY_CI.test(text)) return error;
  const weights = [2, 9, 8, 7, 6, 3, 4];
  const sum = weights.reduce((total, weight, index) => total + ((weight * Number(text[index])) % 10), 0);
  const checkDigit = (10 - (sum % 10)) % 10;
  return checkDigit === Number(text[7]) ? undefined : error;
};

function removeSpaces(value: unknown): string {
  return String(value ?? '').replace(/\s/g, '');
}

export const validateDate: Validator = (value, error) =>
  regex.validateRegex(regex.REGEX_IS_DATE, removeSpaces(value), error);

/**
 * Returns the error if the date is today or earlier. An invalid date passes, because another validator checks
 * the format.
 */
export const validateExpiration: Validator = (value, error) =>
  parseLocalDate(removeSpaces(value)).getTime() <= Date.now() ? error : undefined;

const ADULT_AGE = 18;

export function validateBirthdate<E>(value: unknown, underAgeError: E, formatError: E): E | undefined {
  const text = removeSpaces(value);
  if (!regex.REGEX_IS_DATE.test(text)) return formatError;
  const comingOfAge = parseLocalDate(text);
  comingOfAge.setFullYear(comingOfAge.getFullYear() + ADULT_AGE);
  return dateGreaterThanToday(comingOfAge) ? underAgeError : undefined;
}

/** A photo without a path passes, and a missing size is treated as 0. */
export function validatePhoto<E>(
  photo: Photo | null | undefined,
  maxMegabytes: number,
  allowedExtensions: readonly string[],
  error: E,
  sizeError?: E | null,
): E | undefined {
  if (!photo) return error;
  if (typeof photo.path !== 'string') return undefined;
  const megabytes = (photo.size ?? 0) / 1024 / 1024;
  if (megabytes > maxMegabytes) return sizeError || error;
  const fileName = photo.path.slice(photo.path.lastIndexOf('/') + 1);
  const extension = fileName.slice(fileName.lastIndexOf('.') + 1).toUpperCase();
  return allowedExtensions.includes(extension) ? undefined : error;
}

export function isNumber(value: unknown): boolean {
  return /^\d+$/.test(String(value));
}

export function isDigit(value: unknown): boolean {
  return /^\d$/.test(String(value));
}

export function validateContainsAtLeastOneNumber(value: unknown): boolean {
  return regex.validateRegExp(value, regex.REGEX_PASSWORD_DIGIT);
}

/** Whether the password has a capital letter, of any alphabet. */
export function isPasswordOneMayus(value: string): boolean {
  return value !== value.toLowerCase();
}

export function isPasswordEight(value: string): boolean {
  return value.length >= 8;
}

export function isExpirationDate(value: unknown): boolean {
  return !valueEmpty(value) && new RegExp(regex.REGEX_EXPIRATION_DATE).test(String(value));
}

export function isLitecoinAddress<F>(value: unknown, fallback: F): true | F {
  return regex.validateRegExp(value, regex.LTC_ADDRESS_REGEX) || fallback;
}

export function isDogeAddress<F>(value: unknown, fallback: F): true | F {
  return regex.validateRegExp(value, regex.DOGE_ADDRESS_REGEX) || fallback;
}

export function verifyAmount(value: unknown): number {
  const amount = typeof value === 'string' || typeof value === 'number' ? Number(value) : 0;
  return Number.isFinite(amount) ? amount : 0;
}

const validatorsByCountry: Readonly<Record<string, Validator>> = {
  [country.ARGENTINA]: validateDNI,
  [country.URUGUAY]: validateDIUY,
  [country.BRAZIL]: validateCPFOrCNPJ,
  [country.MEXICO]: validateCURP,
  [country.COLOMBIA]: validateCC,
};

const validatorsByDocument: Readonly<Record<string, Validator>> = {
  CPF: validateCPFOrCNPJ,
  CNPJ: validateCPFOrCNPJ,
  DNI: validateDNI,
  CURP: validateCURP,
  CUIT: validateCUIT,
  CUIL: validateCUIT,
};

export function idNumberValidator<E>(countryCode: string, value: unknown, error: E): E | undefined {
  return validatorsByCountry[countryCode]?.(value, error);
}

export function validateIdNumberFromType<E>(type: string, value: unknown, error: E): E | undefined {
  return validatorsByDocument[type]?.(value, error);
}

const strictValidatorsByCountry: Readonly<Record<string, Validator>> = {
  [country.ARGENTINA]: validateDNI,
  [country.URUGUAY]: validateCI,
  [country.BRAZIL]: validateCPFOrCNPJ,
  [country.MEXICO]: validateCURP,
  [country.ESPAÑA]: validateNIF,
};

/** Returns true if the number is invalid in its country, else undefined. */
export function idNumberValidationByCountry(countryCode: string, value: unknown): true | undefined {
  const validate = strictValidatorsByCountry[countryCode] ?? createPatternValidator(regex.REGEX_IS_NUMBER);
  return validate(value, true);
}

/** Limits a typed day or month to its maximum: 4 becomes 04, 45 becomes 31. */
function correctDatePart(part: string, maximum: string): string {
  if (part.length === 1) return part > maximum.charAt(0) ? `0${part}` : part;
  if (part.length === 2 && Number(part) === 0) return '01';
  return part > maximum ? maximum : part;
}

function correctDate(text: string, isYearAllowed: (year: string) => boolean): string {
  const digits = text.replace('/', '').replace('/', '');
  const day = correctDatePart(text.slice(0, 2), '31');
  const month = correctDatePart(text.replace('/', '').slice(2, 4), '12');
  const year = digits.slice(4, 8);
  const allowedYear = isYearAllowed(year) ? year : '';
  return [day, month, allowedYear].filter((part, index) => index === 0 || part).join('/');
}

/** Corrects a birth date while it is typed. The current year and later ones are removed. */
export function dateValidation(text: string): string {
  return correctDate(text, (year) => Number(year) < new Date().getFullYear());
}

export function expirationValidation(text: string): string {
  return correctDate(text, () => true);
}
