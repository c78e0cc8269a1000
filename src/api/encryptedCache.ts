import { errorMonitoring } from '@/platform/errorMonitoring';
import { secureStorage } from '@/platform/secureStorage';
import { createLogoutCheck } from './userEpoch';

interface CacheOptions {
  /** Undefined for an entry that never expires. */
  expirationMinutes?: number;
}

interface Entry {
  data: unknown;
  /** Milliseconds since 1970, or null for an entry that never expires. */
  expirationDate: number | null;
}

const report = (error: unknown) => errorMonitoring.report(error, 'encryptedCache');

/** Stores data, and resolves with whether that worked. */
export async function saveData({
  key,
  data,
  options = {},
}: {
  key: string;
  data: unknown;
  options?: CacheOptions;
}): Promise<boolean> {
  const { expirationMinutes } = options;
  const expirationDate = expirationMinutes === undefined ? null : Date.now() + expirationMinutes * 60_000;
  const entry: Entry = { data, expirationDate };
  try {
    await secureStorage.setItem(key, JSON.stringify(entry));
    return true;
  } catch (error) {
    report(error);
    return false;
  }
}

/**
 * Resolves with null if there is no entry or if it has expired. An expired entry is removed; with
 * `disabledExpiration` it is returned instead.
 */
export async function getDataFromCache<Data>({
  key,
  disabledExpiration = false,
}: {
  key: string;
  disabledExpiration?: boolean;
}): Promise<Data | null> {
  try {
    const stored = await secureStorage.getItem(key);
    if (!stored) return null;
    const { data, expirationDate }: Entry = JSON.parse(stored);
    const isFresh = expirationDate === null || expirationDate > Date.now();
    if (isFresh || disabledExpiration) return data as Data;
    await secureStorage.removeItem(key);
  } catch (error) {
    report(error);
  }
  return null;
}

export async function clearData(key: string): Promise<void> {
  await secureStorage.removeItem(key).catch(report);
}

/**
 * Resolves with the cached data while it is fresh, otherwise with the result of `fetchFunction`, which is
 * then cached. Resolves with null if `fetchFunction` fails.
 */
export async function fetchOrCacheData<Data>({
  key,
  fetchFunction,
  options,
  onErrorListener,
}: {
  key: string;
  fetchFunction: () => Promise<Data>;
  options?: CacheOptions;
  onErrorListener?: (error: unknown) => void;
}): Promise<Data | null> {
  const hasLoggedOut = createLogoutCheck();
  const cached = await getDataFromCache<Data>({ key });
  if (cached !== null) return cached;
  try {
    const data = await fetchFunction();
    // The customer has logged out, which has also cleared the cache: nothing may be stored now.
    if (hasLoggedOut()) return null;
    await saveData({ key, data, options });
    return data;
  } catch (error) {
    onErrorListener?.(error);
    return null;
  }
}
