import { useSyncExternalStore } from 'react';
import { getRemoteValueBoolean, onNewestValues } from './remoteConfiguration';

/** Whether the remote configuration switches `key` on. Renders again when a newer value arrives. */
export const useRemoteValueBoolean = (key: string): boolean | undefined =>
  useSyncExternalStore(onNewestValues, () => getRemoteValueBoolean(key));
