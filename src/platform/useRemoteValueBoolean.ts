import { useSyncExternalStore } from 'react';
import { getRemoteValueBoolean, onNewestValues } from './remoteConfiguration';

/** Whether the remote configuration switches something on. Drawings keep what they read: the newest value comes so. */
export const useRemoteValueBoolean = (key: string): boolean | undefined =>
  useSyncExternalStore(onNewestValues, () => getRemoteValueBoolean(key));
