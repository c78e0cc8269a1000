import type { RemoteValues } from './remoteConfiguration.types';
import { openRemoteValues } from './remoteConfigurationSource';

let remoteValues: RemoteValues | undefined;
const listeners = new Set<() => void>();

/** Calls `listener` whenever newer values have been fetched. Returns a function that removes the listener. */
export function subscribeToRemoteValues(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

async function fetchNewestValues(): Promise<void> {
  try {
    remoteValues ??= await openRemoteValues();
    await remoteValues?.fetchAndActivate();
    for (const listener of listeners) listener();
  } catch {
    // The next fetch tries again.
  }
}

let fetchPromise: Promise<void> | undefined;

/**
 * Fetches and activates the newest values. Resolves even if that fails, and the old values stay. Simultaneous
 * calls share one fetch.
 */
export function refreshConfig(): Promise<void> {
  fetchPromise ??= fetchNewestValues().finally(() => {
    fetchPromise = undefined;
  });
  return fetchPromise;
}

/**
 * Resolves as soon as the stored values of an earlier start can be read. The newest ones are then fetched in
 * the background.
 */
export async function fetchConfig(): Promise<void> {
  try {
    remoteValues ??= await openRemoteValues();
  } catch {
    // Without the service, `getRemoteValue` returns undefined.
    return;
  }
  refreshConfig();
}

/** Returns undefined if the service is off or fails. */
function readValue<Value>(select: (values: RemoteValues) => Value): Value | undefined {
  try {
    return remoteValues && select(remoteValues);
  } catch {
    return undefined;
  }
}

/** The active value; empty for a key without a value, undefined if the service is off or fails. */
export const getRemoteValue = (key: string): string | undefined => readValue((values) => values.getText(key));

export const getRemoteValueBoolean = (key: string): boolean | undefined =>
  readValue((values) => values.getBoolean(key));

export const getRemoteValueByDefault = (key: string, fallback: string): string =>
  getRemoteValue(key) || fallback;
