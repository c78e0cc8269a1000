const THIRTY_DAYS_MS = 30 * 24 * 60 * 60 * 1000;

/** Whether a date is in the last 30 days. False for a missing or invalid date. */
export function isWithin30Days(date?: string): boolean {
  const age = Date.now() - Date.parse(date ?? '');
  return age >= 0 && age <= THIRTY_DAYS_MS;
}
