import type { RemoteValues } from './remoteConfiguration.types';
import { openRemoteValues } from './remoteConfigurationSource';

let active: RemoteValues | undefined;
const listeners = new Set<() => void>();

/** Calls whenever newer values have come. Returns the function that ends it. */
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
 * Settles when the newest values are active, or when they can't be had: the old ones stay then. Whoever asks while a
 * fetch is under way waits for that one.
 */
export function refreshConfig(): Promise<void> {
  fetching ??= fetchNewest().finally(() => {
    fetching = undefined;
  });
  return fetching;
}

/** Settles as soon as the values of the last run can be read. The newest ones are on their way then. */
export async function fetchConfig(): Promise<void> {
  try {
    active ??= await openRemoteValues();
  } catch {
    return;
  }
  refreshConfig();
}

function read<Value>(ask: (values: RemoteValues) => Value): Value | undefined {
  try {
    return active && ask(active);
  } catch {
    return undefined;
  }
}

/** The value active right now. Nothing when the service fails, the empty text for a key without a value. */
export const getRemoteValue = (key: string): string | undefined => read((values) => values.getText(key));

export const getRemoteValueBoolean = (key: string): boolean | undefined =>
  read((values) => values.getBoolean(key));

export const getRemoteValueByDefault = (key: string, fallback: string): string =>
  getRemoteValue(key) || fallback;
