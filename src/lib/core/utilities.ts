import { plainStorage } from '@/platform/plainStorage';
import { countryCodes } from './basics';
import { domainHost } from './host';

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
  return domainHost().getState().account.data?.currency ?? undefined;
}

const countriesWithTerms: readonly unknown[] = [
  countryCodes.BRAZIL,
  countryCodes.MEXICO,
  countryCodes.COLOMBIA,
];

/** Address of the terms page; countries without one of their own read the Argentine one. */
export function termsByCountry(country?: string | null): string {
  const page = countriesWithTerms.includes(country) ? country : countryCodes.ARGENTINA;
  return `${domainHost().website}/${page?.toLowerCase()}/terms/`;
}

/** Runs the action at once and drops further calls for a while, so that a double tap acts once. */
export function throttle<Arguments extends unknown[]>(
  action: (...given: Arguments) => void,
  wait = 1000,
): (...given: Arguments) => void {
  let isBlocked = false;
  return (...given) => {
    if (isBlocked) return;
    isBlocked = true;
    setTimeout(() => {
      isBlocked = false;
    }, wait);
    action(...given);
  };
}

/**
 * Removes duplicates from rows that are loaded page by page. If a new row is added meanwhile, the last row of
 * a page moves to the next page and is loaded again.
 */
export const eachOnce = <Row extends { id?: unknown }>(rows: readonly Row[]): Row[] => [
  ...new Map(rows.map((row) => [row.id, row])).values(),
];
