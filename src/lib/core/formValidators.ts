import { validator } from '@zelto/core-library';

export type Validator = validator.Validator;

/**
 * A validator takes the value and then the translated error. It returns that error, or undefined if the
 * value is valid. `composeValidators` collects a field's errors: an empty list means valid.
 */
export const {
  composeValidators,
  validateOTP,
  validateBranchNumber,
  validateBankAccountNumber,
  validatePasswordUppercase,
  validatePasswordLength,
  validatePasswordDigit,
  validatePhoto,
} = validator;

export const getTextLength = (value: unknown) => String(value ?? '').length;

export function valueEmpty(value: unknown): boolean {
  return validator.valueEmptyStrict(value) || value === 0 || value === false;
}

export const requiredInput: Validator = (value, error) => (valueEmpty(value) ? error : undefined);

export const validateCEP = validator.createPatternValidator(/\d{8}/);

const CBU_LENGTH = 22;
export const validateCBU: Validator = (value, error) =>
  getTextLength(value) === CBU_LENGTH ? undefined : error;

const MIN_PASSWORD_LENGTH = 8;
export const validatePassword: Validator = (value, error) =>
  getTextLength(value) >= MIN_PASSWORD_LENGTH ? undefined : error;

const CARD_PIN_LENGTH = 4;
export const validateZeltoCardPinLength: Validator = (value, error) =>
  getTextLength(value) === CARD_PIN_LENGTH ? undefined : error;

export const photoRules = {
  /** In upper case. The extension of a file is converted to upper case before it is compared. */
  EXTENSIONS_ALLOWED: ['PNG', 'JPG', 'JPEG', 'SVG'],
  MAX_PHOTO_MB_SIZE: 4,
  MAX_VIDEO_MB_SIZE: 10,
  PHOTO_EXTENSION_ERROR: 'PHOTO_EXTENSION_ERROR',
  PHOTO_SIZE_ERROR: 'PHOTO_SIZE_ERROR',
} as const;
