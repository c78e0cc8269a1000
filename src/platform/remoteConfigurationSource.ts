import { settings } from '@/settings';
import { outsideService } from './outsideService';
import type { OpenRemoteValues } from './remoteConfiguration.types';

/** In milliseconds. A fetch within this time after the last one returns the same values. */
const SHORTEST_INTERVAL = 10_000;

export const openRemoteValues: OpenRemoteValues = outsideService(
  'Remote configuration',
  settings.services.firebaseFiles,
  async () => {
    const { ensureInitialized, fetchAndActivate, getBoolean, getRemoteConfig, getString } = await import(
      '@react-native-firebase/remote-config'
    );
    const service = getRemoteConfig();
    service.defaultConfig = { theme: 'Old' };
    service.settings = { ...service.settings, minimumFetchIntervalMillis: SHORTEST_INTERVAL };
    await ensureInitialized(service);
    return {
      fetchAndActivate: () => fetchAndActivate(service),
      getText: (key) => getString(service, key),
      getBoolean: (key) => getBoolean(service, key),
    };
  },
);
