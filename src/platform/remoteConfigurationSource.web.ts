import { settings } from '@/settings';
import { plainStorage } from './plainStorage';
import type { OpenRemoteValues } from './remoteConfiguration.types';

const STORAGE_KEY = 'persist:remote-values';
const TIMEOUT_MS = 30_000;

/** Returns the values that the last fetch has stored, so that they can be read before the next one. */
async function readStoredValues(): Promise<Record<string, unknown>> {
  try {
    return JSON.parse((await plainStorage.getItem(STORAGE_KEY)) ?? '{}');
  } catch {
    return {};
  }
}

/** Reads the configuration of the sandbox, which `setRemoteConfiguration` in `sandbox/control.ts` changes. */
export const openRemoteValues: OpenRemoteValues = async () => {
  let values = await readStoredValues();
  const getText = (key: string) => String(values[key] ?? '');
  return {
    fetchAndActivate: async () => {
      const response = await fetch(`${settings.sandbox}/remote-config/`, {
        signal: AbortSignal.timeout(TIMEOUT_MS),
      });
      if (!response.ok) return;
      values = await response.json();
      await plainStorage.setItem(STORAGE_KEY, JSON.stringify(values));
    },
    getText,
    getBoolean: (key) => /^(true|1|yes|on)$/i.test(getText(key)),
  };
};
