import { useEffect } from 'react';
import { fetchConfig, getRemoteValue, getRemoteValueBoolean } from '@/platform/remoteConfiguration';

/** A value of the remote configuration. The newest ones are fetched too; they count from a later drawing on. */
export function useRemoteConfigValue(key: string): { value: boolean | undefined };
export function useRemoteConfigValue(key: string, asBoolean: false): { value: string | undefined };
export function useRemoteConfigValue(key: string, asBoolean = true) {
  useEffect(() => {
    fetchConfig();
  }, []);
  return { value: asBoolean ? getRemoteValueBoolean(key) : getRemoteValue(key) };
}
