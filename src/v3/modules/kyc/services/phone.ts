import { withoutCallingCode } from '@/lib/core/countryTable';

/** A number as people write it at home, from one that was stored with its calling code. */
export const nationalNumber = (stored: string | null | undefined, country?: string | null): string =>
  withoutCallingCode(stored ?? '', country);

/** As the code is sent to it. Argentine mobiles have a 9 behind the calling code. */
export function fullNumber(
  typed: string,
  { country, callingCode }: { country: string; callingCode: string },
) {
  const national = typed.replace(/\D/g, '');
  const mobile = country === 'AR' && !national.startsWith('9') ? '9' : '';
  return `${callingCode}${mobile}${national}`;
}
