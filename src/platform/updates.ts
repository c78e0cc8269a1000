import { settings } from '@/settings';
import { outsideService } from './outsideService';
import type { Updates } from './updates.types';

// The native side rejects updates that aren't signed with the build's certificate (`UPDATES_CERTIFICATE`).
const loadSdk = outsideService(
  'Updates over the air',
  settings.services.updatesUrl,
  () => import('expo-updates'),
);

export const updates: Updates = {
  synchronise: async (onProgress) => {
    const service = await loadSdk();
    if (!service?.isEnabled || !(await service.checkForUpdateAsync()).isAvailable) return false;
    onProgress(0);
    const subscription = service.addUpdatesStateChangeListener(({ context }) =>
      onProgress(context.downloadProgress),
    );
    try {
      return (await service.fetchUpdateAsync()).isNew;
    } finally {
      subscription.remove();
    }
  },
  restart: async () => {
    const service = await loadSdk();
    await service?.reloadAsync();
  },
};
