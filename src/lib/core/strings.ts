import { string } from '@zelto/core-library';

export const { cleanName, cleanInput } = string;

/** Removes accents, because customers don't type them when they search for a name. */
export const removeAccents = (text: string): string => text.normalize('NFD').replace(/[\u0300-\u036f]/g, '');

/** Whether a text contains the search term, ignoring case and accents. */
export function containsText(text: string, searchTerm: string): boolean {
  const normalize = (original: string) => removeAccents(original.trim()).toLowerCase();
  return normalize(text).includes(normalize(searchTerm));
}

/** Addresses and hashes are shorter, so they are always shown whole. Invoices are longer. */
const MAX_WHOLE_LENGTH = 110;
/** Characters that a truncated text keeps at its start, and at its end. */
const VISIBLE_LENGTH = 24;

/**
 * Replaces the middle of a long text with "…". Its end stays visible, because people tell numbers apart by
 * their last digits.
 */
export const truncateMiddle = (text: string): string =>
  text.length > MAX_WHOLE_LENGTH ? `${text.slice(0, VISIBLE_LENGTH)}…${text.slice(-VISIBLE_LENGTH)}` : text;

export function removeExtraSpaces(text: string): string {
  return text.replace(/\s+/g, ' ').trim();
}

/** Returns the initials of the first two names. */
export function getInitialsByName(name: string): string {
  const names = removeExtraSpaces(name).split(' ');
  return names
    .slice(0, 2)
    .map((part) => part.charAt(0))
    .join('');
}
