const DEFAULT_LANGUAGE = 'es-AR';
const DAY_ALONE = /^\d{4}-\d{2}-\d{2}$/;

type Fields = Intl.DateTimeFormatOptions;
export type DateTextOptions = Fields & { language?: string };

/** Formats a date for display. If that fails, returns its milliseconds, which are NaN for an invalid date. */
export function formatDate(date: string, language: string | undefined, fields: Fields): string | number {
  // JavaScript reads a date without a time as midnight UTC, which is still the day before in America.
  const instant = new Date(DAY_ALONE.test(date) ? `${date}T00:00` : date);
  try {
    return new Intl.DateTimeFormat(language, fields).format(instant);
  } catch {
    return instant.getTime();
  }
}

function deviceLanguage(): string {
  return Intl.DateTimeFormat().resolvedOptions().locale || DEFAULT_LANGUAGE;
}

const writer = (fields: Fields) => (date: string) => formatDate(date, deviceLanguage(), fields);

const day: Fields = { year: 'numeric', month: '2-digit', day: '2-digit' };
const minute: Fields = { ...day, hour: '2-digit', minute: '2-digit' };

const adjustableWriter =
  (fields: Fields) =>
  (date: string, options: DateTextOptions = {}) =>
    formatDate(date, 'language' in options ? options.language : deviceLanguage(), { ...fields, ...options });

export const intlDateFormat = adjustableWriter(day);
export const intlDateFormatExt = adjustableWriter(minute);
export const intlDateFormatWeekday = writer({ weekday: 'short', day: '2-digit' });
export const intlDateFormatMonthDay = writer({ month: 'short', day: 'numeric' });
export const intlDateFormatMonthYear = writer({ month: 'numeric', year: 'numeric' });
export const intlDateFormatMonth = writer({ month: 'short' });
export const intlDateFormat2Digit = writer({ month: '2-digit', day: '2-digit' });
