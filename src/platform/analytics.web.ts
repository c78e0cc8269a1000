import { settings } from '@/settings';
import type { OpenAnalytics } from './analytics.types';

const send = async (kind: string, event: object) => {
  await fetch(`${settings.sandbox}/analytics/${kind}/`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(event),
    keepalive: true,
  });
};

/** Sends the events to the sandbox, whose log of requests shows what the service would have received. */
export const openAnalytics: OpenAnalytics = async () => ({
  track: (name, params) => send('track', { name, params }),
  screen: (name, params) => send('screen', { name, params }),
  identify: (userId, traits) => send('identify', { userId, traits }),
  forget: async () => undefined,
});
