import { Platform } from 'react-native';
import { plainStorage } from '@/platform/plainStorage';
import { countryCodes } from './basics';
import { domainHost } from './host';

/** Asks the user only where the permission is missing; resolves whether it is there. */
export async function checkPermission(permission: string): Promise<boolean> {
  const { check, request } = domainHost().permissions;
  const status = await check(permission);
  const isMissing = status === 'denied' || status === 'blocked';
  return !isMissing || (await request(permission)) === 'granted';
}

/** The first Android that asks before notifications are shown. */
const ANDROID_13_API_LEVEL = 33;

/** Nothing where notifications need no asking. */
export async function checkPermissionAndroid13(): Promise<boolean | undefined> {
  if (Platform.OS !== 'android' || Platform.Version < ANDROID_13_API_LEVEL) return undefined;
  try {
    return await checkPermission('android.permission.POST_NOTIFICATIONS');
  } catch {
    return false;
  }
}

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

/** "true" for a flag that was set; false, or nothing beside other flags, for one that wasn't. */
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
