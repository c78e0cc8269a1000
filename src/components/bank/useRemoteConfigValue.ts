import { useEffect, useSyncExternalStore } from 'react';
import {
  fetchConfig,
  getRemoteValue,
  getRemoteValueBoolean,
  subscribeToRemoteValues,
} from '@/platform/remoteConfiguration';

/** Returns a value of the remote configuration, and fetches the newest values on mount. */
export function useRemoteConfigValue(key: string): { value: boolean | undefined };
export function useRemoteConfigValue(key: string, asBoolean: false): { value: string | undefined };
export function useRemoteConfigValue(key: string, asBoolean = true) {
  useEffect(() => {
    fetchConfig();
  }, []);
  const readValue = () => (asBoolean ? getRemoteValueBoolean(key) : getRemoteValue(key));
  return { value: useSyncExternalStore(subscribeToRemoteValues, readValue) };
}
