import { settings } from '@/settings';
import { plainStorage } from './plainStorage';
import type { OpenRemoteValues } from './remoteConfiguration.types';

const KEPT = 'persist:remote-values';
/** Milliseconds. */
const TIME_LIMIT = 30_000;

/** Returns the values that the last fetch has stored, so that they can be read before the next one. */
async function keptValues(): Promise<Record<string, unknown>> {
  try {
    return JSON.parse((await plainStorage.getItem(KEPT)) ?? '{}');
  } catch {
    return {};
  }
}

/** Reads the configuration of the sandbox, which `setRemoteConfiguration` in `sandbox/control.ts` changes. */
export const openRemoteValues: OpenRemoteValues = async () => {
  if (!settings.hasStandIns) return undefined;
  let values = await keptValues();
  const getText = (key: string) => String(values[key] ?? '');
  return {
    fetchAndActivate: async () => {
      const answer = await fetch(`${settings.sandbox}/remote-config/`, {
        signal: AbortSignal.timeout(TIME_LIMIT),
      });
      if (!answer.ok) return;
      values = await answer.json();
      await plainStorage.setItem(KEPT, JSON.stringify(values));
    },
    getText,
    getBoolean: (key) => /^(true|1|yes|on)$/i.test(getText(key)),
  };
};
