import { REGEX_IS_DATE } from './regex.ts';

type DateValue = string | number | Date;

const SECOND_MS = 1000;
const DAY_MS = 86_400_000;

export function timestampToDate(seconds: number | string): Date {
  const timestamp = typeof seconds === 'string' ? Number.parseInt(seconds, 10) : seconds;
  return new Date(timestamp * SECOND_MS);
}

/**
 * Adds the time zone to a date and time without one. Back ends send UTC, even if they don't say so, but
 * JavaScript would read it as local time.
 */
export const withUtcZone = (text: string): string =>
  /^\d{4}-\d\d-\d\d[T ][\d:.]+$/.test(text) ? `${text.replace(' ', 'T')}Z` : text;

export function dateObject(date: DateValue): { date?: string; time?: string } {
  const [day, time] = new Date(date).toLocaleString().split(' ');
  return { date: day, time };
}

export function dateGreaterThanToday(value: DateValue): boolean {
  return new Date(value).getTime() > Date.now();
}

function getDifferenceMs(date: DateValue, reference: DateValue): number {
  return new Date(date).getTime() - new Date(reference).getTime();
}

/** Returns the days between two dates in either order, rounded up. */
export function diffDays(date: DateValue, reference: DateValue = Date.now()): number {
  return Math.ceil(Math.abs(getDifferenceMs(date, reference)) / DAY_MS);
}

/** Returns the seconds from the reference to the date, rounded up. Negative if the date is earlier. */
export function diffSeconds(date: DateValue, reference: DateValue = Date.now()): number {
  return Math.ceil(getDifferenceMs(date, reference) / SECOND_MS);
}

export function datePlusDays(days: number): Date {
  const date = new Date();
  date.setDate(date.getDate() + days);
  return date;
}

/** A day that the month doesn't have rolls over into the next: 31 January plus one month is in March. */
export function datePlusMonths(months: number, base: DateValue = Date.now()): Date {
  const date = new Date(base);
  date.setMonth(date.getMonth() + months);
  return date;
}

export function dateMonthYearToYearMonth(text: string, separator: string, outputSeparator: string): string {
  const [month, year] = text.split(separator).map(Number);
  const isMonthValid = month !== undefined && month >= 1 && month <= 12;
  const yearAndMonth = isMonthValid ? [year, month] : [Number.NaN, Number.NaN];
  return yearAndMonth.join(outputSeparator);
}

/** Returns local midnight of a date that is written as day/month/year. */
export function parseLocalDate(text: string): Date {
  const [day = Number.NaN, month = Number.NaN, year = Number.NaN] = text.split('/').map(Number);
  return new Date(year, month - 1, day);
}

export function validateCompleteDate<F>(text: string, fallback: F): Date | F {
  return REGEX_IS_DATE.test(text) ? parseLocalDate(text) : fallback;
}

/** Returns the error unless the date is in the future. */
export function validateDate<E>(value: DateValue, error: E): E | undefined {
  return dateGreaterThanToday(value) ? undefined : error;
}

/** Passes a card's expiry date (MM/YY) to the setter while it is typed. Months above 12 are refused. */
export function formatDateMMYY(text: string, previous: string, setValue: (text: string) => void): void {
  const isDateInput = text.length <= 5 && /^(?=.*\d|$)\d*\/?\d*$/.test(text);
  if (!isDateInput) return;
  const isMonthComplete = text.length === 2 && !previous.includes('/');
  const isFirstDigitImpossible = text.length === 1 && Number(text) > 1;
  const isMonthImpossible = isMonthComplete && Number(text) > 12;
  if (isFirstDigitImpossible || isMonthImpossible) setValue(previous);
  else setValue(isMonthComplete ? `${text}/` : text);
}
