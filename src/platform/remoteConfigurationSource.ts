import { settings } from '@/settings';
import { createServiceLoader } from './outsideService';
import type { OpenRemoteValues } from './remoteConfiguration.types';

/** A fetch within this time after the last one returns the same values. */
const MIN_FETCH_INTERVAL_MS = 10_000;

export const openRemoteValues: OpenRemoteValues = createServiceLoader(
  'Remote configuration',
  settings.services.firebaseFiles,
  async () => {
    const { ensureInitialized, fetchAndActivate, getBoolean, getRemoteConfig, getString } = await import(
      '@react-native-firebase/remote-config'
    );
    const remoteConfig = getRemoteConfig();
    remoteConfig.defaultConfig = { theme: 'Old' };
    remoteConfig.settings = { ...remoteConfig.settings, minimumFetchIntervalMillis: MIN_FETCH_INTERVAL_MS };
    await ensureInitialized(remoteConfig);
    return {
      fetchAndActivate: () => fetchAndActivate(remoteConfig),
      getText: (key) => getString(remoteConfig, key),
      getBoolean: (key) => getBoolean(remoteConfig, key),
    };
  },
);
