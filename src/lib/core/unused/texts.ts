/**
 * Nothing uses these functions at present. Links are read by `src/app/shared/links.ts`, and texts are copied with
 * `useCopy` (`src/components/copy/`).
 */

import { date as dates, string } from '@zelto/core-library';
import { clipboard } from '@/platform/clipboard';
import { getDomainHost } from '../host';

/** Whether the text has 10 characters, like a phone number without prefixes. */
export function validatePhoneNumber(text: string): boolean {
  return text.length === 10;
}

export function capitalize(text: unknown): string {
  return typeof text === 'string' ? string.capitalizeFirstLetter(text) : '';
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    // The text has a "%" that isn't part of an escape sequence.
    return text;
  }
}

export function getQueryParams(query: string | null | undefined): Record<string, string> {
  const pairs = (query ?? '').replaceAll('+', ' ').matchAll(/[?&]?([^=]+)=([^&]*)/g);
  return Object.fromEntries([...pairs].map(([, name = '', value = '']) => [decode(name), decode(value)]));
}

/** Returns the part of a URL after the "#". */
export function formatUrlDeppLinking(url: string | null | undefined): string {
  return /#(.*)$/.exec(url ?? '')?.[1] ?? '';
}

export async function copyTextToClipboard({
  textToCopy,
  messageCopy,
}: {
  textToCopy: string;
  messageCopy: string;
}): Promise<void> {
  await clipboard.copy(textToCopy);
  getDomainHost().showToast(messageCopy);
}

const createDateFormatter = (fields: Intl.DateTimeFormatOptions) => (date: string, locale: string) =>
  dates.formatDate(date, locale, fields);

export const intlDateFormat = createDateFormatter({ year: 'numeric', month: '2-digit', day: '2-digit' });
export const intlDateFormatWeekday = createDateFormatter({ weekday: 'short', day: '2-digit' });
export const intlDateFormatMonthDay = createDateFormatter({ month: 'short', day: 'numeric' });
export const intlDateFormatMonth = createDateFormatter({ month: 'short' });
