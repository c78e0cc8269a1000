import { useSyncExternalStore } from 'react';
import { getRemoteValueBoolean, subscribeToRemoteValues } from './remoteConfiguration';

/** Whether the remote configuration switches `key` on. Renders again when a newer value arrives. */
export const useRemoteValueBoolean = (key: string): boolean | undefined =>
  useSyncExternalStore(subscribeToRemoteValues, () => getRemoteValueBoolean(key));
