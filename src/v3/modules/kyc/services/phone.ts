import { withoutCallingCode } from '@/lib/core/countryTable';
import { plainDigits } from '@/lib/core/digits';

/** A number as people write it at home, from one that was stored with its calling code. */
export const nationalNumber = (stored: string | null | undefined, country?: string | null): string =>
  withoutCallingCode(stored ?? '', country);

/** The digits behind the calling code. A number of another country, or with letters, stays as it is typed. */
export const nationalDigits = (typed: string, callingCode = ''): string =>
  typed.trim().startsWith('+') && !typed.trim().startsWith(callingCode)
    ? typed
    : plainDigits(typed.replace(callingCode, ''));

/** As the code is sent to it. Argentine mobiles have a 9 behind the calling code. */
export function fullNumber(
  typed: string,
  { country, callingCode }: { country: string; callingCode: string },
) {
  const national = nationalDigits(typed, callingCode);
  const mobile = country === 'AR' && !national.startsWith('9') ? '9' : '';
  return `${callingCode}${mobile}${national}`;
}
