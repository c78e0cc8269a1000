const DEFAULT_LANGUAGE = 'es-AR';
const DATE_WITHOUT_TIME = /^\d{4}-\d{2}-\d{2}$/;

type DateFields = Intl.DateTimeFormatOptions;
export type DateTextOptions = DateFields & { language?: string };

/** Formats a date for display. If that fails, returns its milliseconds, which are NaN for an invalid date. */
export function formatDate(date: string, language: string | undefined, fields: DateFields): string | number {
  // JavaScript reads a date without a time as midnight UTC, which is still the day before in America.
  const instant = new Date(DATE_WITHOUT_TIME.test(date) ? `${date}T00:00` : date);
  try {
    return new Intl.DateTimeFormat(language, fields).format(instant);
  } catch {
    return instant.getTime();
  }
}

function getDeviceLanguage(): string {
  return Intl.DateTimeFormat().resolvedOptions().locale || DEFAULT_LANGUAGE;
}

const createFormatter = (fields: DateFields) => (date: string) =>
  formatDate(date, getDeviceLanguage(), fields);

const createAdjustableFormatter =
  (fields: DateFields) =>
  (date: string, options: DateTextOptions = {}) => {
    const language = 'language' in options ? options.language : getDeviceLanguage();
    return formatDate(date, language, { ...fields, ...options });
  };

const dayFields: DateFields = { year: 'numeric', month: '2-digit', day: '2-digit' };
const minuteFields: DateFields = { ...dayFields, hour: '2-digit', minute: '2-digit' };

export const intlDateFormat = createAdjustableFormatter(dayFields);
export const intlDateFormatExt = createAdjustableFormatter(minuteFields);
export const intlDateFormatWeekday = createFormatter({ weekday: 'short', day: '2-digit' });
export const intlDateFormatMonthDay = createFormatter({ month: 'short', day: 'numeric' });
export const intlDateFormatMonthYear = createFormatter({ month: 'numeric', year: 'numeric' });
export const intlDateFormatMonth = createFormatter({ month: 'short' });
export const intlDateFormat2Digit = createFormatter({ month: '2-digit', day: '2-digit' });
