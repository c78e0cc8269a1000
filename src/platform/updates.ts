import { settings } from '@/settings';
import { createServiceLoader } from './outsideService';
import type { Updates } from './updates.types';

// The native side rejects updates that aren't signed with the build's certificate (`UPDATES_CERTIFICATE`).
const loadSdk = createServiceLoader(
  'Updates over the air',
  settings.services.updatesUrl,
  () => import('expo-updates'),
);

export const updates: Updates = {
  synchronise: async (onProgress) => {
    const sdk = await loadSdk();
    if (!sdk?.isEnabled) return false;
    const { isAvailable } = await sdk.checkForUpdateAsync();
    if (!isAvailable) return false;

    onProgress(0);
    const subscription = sdk.addUpdatesStateChangeListener(({ context }) =>
      onProgress(context.downloadProgress),
    );
    try {
      const { isNew } = await sdk.fetchUpdateAsync();
      return isNew;
    } finally {
      subscription.remove();
    }
  },
  restart: async () => {
    const sdk = await loadSdk();
    await sdk?.reloadAsync();
  },
};
