import type { JsonMap } from '@segment/analytics-react-native';
import { Linking } from 'react-native';
import { settings } from '@/settings';
import type { OpenAnalytics } from './analytics.types';
import { getAdvertisingId } from './attribution';
import { outsideService } from './outsideService';
import { plainStorage } from './plainStorage';
import { withoutSecrets } from './secrets';

/**
 * How many events of the stored queue are kept when the application starts. If the service is blocked,
 * nothing else shortens the queue, and every new event writes the whole queue to storage.
 */
const KEPT_EVENTS = 1_000;

export const openAnalytics: OpenAnalytics = outsideService(
  'Product analytics',
  settings.services.analyticsKey,
  async () => {
    const { createClient, Plugin, PluginType } = await import('@segment/analytics-react-native');
    const client = createClient({
      writeKey: settings.services.analyticsKey,
      trackAppLifecycleEvents: true,
      storePersistor: {
        get: async <State>(key: string) => {
          const stored = await plainStorage.getItem(key);
          if (stored === null) return undefined;
          const state = JSON.parse(stored);
          if (Array.isArray(state?.events)) state.events = state.events.slice(-KEPT_EVENTS);
          return state as State;
        },
        set: (key, state) => plainStorage.setItem(key, JSON.stringify(state)),
      },
    });

    const advertisingId = new Plugin();
    advertisingId.type = PluginType.enrichment;
    advertisingId.execute = async (event) => {
      const id = await getAdvertisingId();
      const device = {
        ...event.context?.device,
        adTrackingEnabled: id !== null,
        advertisingId: id ?? undefined,
      };
      return { ...event, context: { ...event.context, device } };
    };
    client.add({ plugin: advertisingId });

    const recordLink = (url?: string | null) => {
      if (url) client.track('Deep Link Opened', { url: withoutSecrets(url) });
    };
    Linking.getInitialURL().then(recordLink);
    Linking.addEventListener('url', ({ url }) => recordLink(url));

    return {
      track: (name, params) => client.track(name, params as JsonMap | undefined),
      screen: (name, params) => client.screen(name, params as JsonMap | undefined),
      identify: (userId, traits) => client.identify(userId, traits as JsonMap | undefined),
      forget: () => client.reset(),
    };
  },
);
