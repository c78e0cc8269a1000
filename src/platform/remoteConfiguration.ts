import type { RemoteValues } from './remoteConfiguration.types';
import { openRemoteValues } from './remoteConfigurationSource';

let active: RemoteValues | undefined;
const listeners = new Set<() => void>();

/** Calls `listener` whenever newer values have been fetched. Returns a function that removes the listener. */
export function onNewestValues(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

async function fetchNewest(): Promise<void> {
  try {
    active ??= await openRemoteValues();
    await active?.fetchAndActivate();
    for (const listener of listeners) listener();
  } catch {
    // The next fetch tries again.
  }
}

let fetching: Promise<void> | undefined;

/**
 * Fetches and activates the newest values. Resolves even if that fails, and the old values stay. Simultaneous
 * calls share one fetch.
 */
export function refreshConfig(): Promise<void> {
  fetching ??= fetchNewest().finally(() => {
    fetching = undefined;
  });
  return fetching;
}

/**
 * Resolves as soon as the stored values of an earlier start can be read. The newest ones are then fetched in
 * the background.
 */
export async function fetchConfig(): Promise<void> {
  try {
    active ??= await openRemoteValues();
  } catch {
    return;
  }
  refreshConfig();
}

function read<Value>(select: (values: RemoteValues) => Value): Value | undefined {
  try {
    return active && select(active);
  } catch {
    return undefined;
  }
}

/** The active value; empty for a key without a value, undefined if the service is off or fails. */
export const getRemoteValue = (key: string): string | undefined => read((values) => values.getText(key));

export const getRemoteValueBoolean = (key: string): boolean | undefined =>
  read((values) => values.getBoolean(key));

export const getRemoteValueByDefault = (key: string, fallback: string): string =>
  getRemoteValue(key) || fallback;
