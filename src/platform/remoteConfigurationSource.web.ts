import { settings } from '@/settings';
import type { OpenRemoteValues } from './remoteConfiguration.types';

let values: Record<string, unknown> = {};

const getText = (key: string) => String(values[key] ?? '');

/** The sandbox's configuration, which its control changes. */
export const openRemoteValues: OpenRemoteValues = async () => ({
  fetchAndActivate: async () => {
    const answer = await fetch(`${settings.sandbox}/remote-config/`);
    if (answer.ok) values = await answer.json();
  },
  getText,
  getBoolean: (key) => /^(true|1|yes|on)$/i.test(getText(key)),
});
