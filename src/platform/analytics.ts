import type { JsonMap } from '@segment/analytics-react-native';
import { Linking } from 'react-native';
import { settings } from '@/settings';
import type { OpenAnalytics } from './analytics.types';
import { getAdvertisingId } from './attribution';
import { createServiceLoader } from './outsideService';
import { plainStorage } from './plainStorage';
import { redactSecrets } from './secrets';

/**
 * The stored queue of events is cut to this length when the application starts. If the service is blocked,
 * nothing else shortens the queue, and every new event writes the whole queue to storage.
 */
const MAX_QUEUED_EVENTS = 1_000;

export const openAnalytics: OpenAnalytics = createServiceLoader(
  'Product analytics',
  settings.services.analyticsKey,
  async () => {
    const { createClient, Plugin, PluginType } = await import('@segment/analytics-react-native');
    const client = createClient({
      writeKey: settings.services.analyticsKey,
      trackAppLifecycleEvents: true,
      storePersistor: {
        get: async <State>(key: string) => {
          const storedText = await plainStorage.getItem(key);
          if (storedText === null) return undefined;
          const state = JSON.parse(storedText);
          if (Array.isArray(state?.events)) state.events = state.events.slice(-MAX_QUEUED_EVENTS);
          return state as State;
        },
        set: (key, state) => plainStorage.setItem(key, JSON.stringify(state)),
      },
    });

    const advertisingIdPlugin = new Plugin();
    advertisingIdPlugin.type = PluginType.enrichment;
    advertisingIdPlugin.execute = async (event) => {
      const advertisingId = await getAdvertisingId();
      const device = {
        ...event.context?.device,
        adTrackingEnabled: advertisingId !== null,
        advertisingId: advertisingId ?? undefined,
      };
      return { ...event, context: { ...event.context, device } };
    };
    client.add({ plugin: advertisingIdPlugin });

    const trackDeepLink = (url?: string | null) => {
      if (url) client.track('Deep Link Opened', { url: redactSecrets(url) });
    };
    Linking.getInitialURL().then(trackDeepLink);
    Linking.addEventListener('url', ({ url }) => trackDeepLink(url));

    return {
      track: (name, params) => client.track(name, params as JsonMap | undefined),
      screen: (name, params) => client.screen(name, params as JsonMap | undefined),
      identify: (userId, traits) => client.identify(userId, traits as JsonMap | undefined),
      forget: () => client.reset(),
    };
  },
);
