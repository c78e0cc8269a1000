const THIRTY_DAYS = 30 * 24 * 60 * 60 * 1000;

/** False for a missing, invalid or future date. */
export function isWithin30Days(date?: string): boolean {
  const age = Date.now() - Date.parse(date ?? '');
  return age >= 0 && age <= THIRTY_DAYS;
}
