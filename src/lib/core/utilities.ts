import { plainStorage } from '@/platform/plainStorage';
import { defaultCountry, findCountry } from './countries';
import { getDomainHost } from './host';

type Flags = Record<string, string | undefined>;

function parseFlags(text: string | null): Flags | null {
  try {
    const flags: unknown = JSON.parse(text ?? '');
    return typeof flags === 'object' && !Array.isArray(flags) ? (flags as Flags | null) : null;
  } catch {
    return null;
  }
}

export async function setStoredFlag(flag: string, storageKey: string): Promise<void> {
  const flags = parseFlags(await plainStorage.getItem(storageKey));
  await plainStorage.setItem(storageKey, JSON.stringify({ ...flags, [flag]: 'true' }));
}

/** Returns "true" if the flag was set. Otherwise undefined, or false if nothing is stored under the key. */
export async function getStoredFlag(flag: string, storageKey: string): Promise<string | false | undefined> {
  const flags = parseFlags(await plainStorage.getItem(storageKey));
  return flags ? flags[flag] : false;
}

export function getLocalCurrency(): string | undefined {
  return getDomainHost().getState().account.data?.currency ?? undefined;
}

/** Returns the URL of the terms that customers in the country accept when they sign up. */
export function termsByCountry(country?: string | null): string {
  const { pages } = findCountry(country) ?? defaultCountry;
  return `${getDomainHost().website}/${pages.signUpTerms}/`;
}

/**
 * Returns a function that runs the action immediately and then ignores further calls for `wait` milliseconds,
 * so that a double tap runs the action only once.
 */
export function throttle<Arguments extends unknown[]>(
  action: (...args: Arguments) => void,
  wait = 1000,
): (...args: Arguments) => void {
  let isBlocked = false;
  return (...args) => {
    if (isBlocked) return;
    isBlocked = true;
    setTimeout(() => {
      isBlocked = false;
    }, wait);
    action(...args);
  };
}

/**
 * Removes duplicates from rows that are loaded page by page. If a new row is added meanwhile, the last row of
 * a page moves to the next page and is loaded again.
 */
export const removeDuplicates = <Row extends { id?: unknown }>(rows: readonly Row[]): Row[] => [
  ...new Map(rows.map((row) => [row.id, row])).values(),
];
