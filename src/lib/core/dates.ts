import { validator } from '@zelto/core-library';
import type { Validator } from './formValidators';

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

export const validateBirthdate = <E>(value: unknown, underAgeError: E, formatError: E): E | undefined =>
  validateDate(value, formatError) ?? validator.validateBirthdate(value, underAgeError, formatError);

/** Returns the day in the customer's time zone, such as "2026-12-23". Swedish dates have this format. */
export const formatIsoDate = (date: Date): string => date.toLocaleDateString('sv');
