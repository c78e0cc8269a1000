import type { Updates } from './updates.types';

/**
 * After so many restarts, no update is looked for until the customer has closed the application. Otherwise a
 * phone would restart for ever if the server kept offering updates that don't work.
 */
const MAX_RESTARTS = 3;

// The native side decides whether updates are on. It rejects those that aren't signed with the build's
// certificate (`UPDATES_CERTIFICATE`).
const loadSdk = () => import('expo-updates');

export const updates: Updates = {
  synchronise: async (onProgress) => {
    const sdk = await loadSdk();
    if (!sdk.isEnabled || sdk.latestContext.restartCount >= MAX_RESTARTS) return false;

    // The native side looks for an update at each start, too, and may already be downloading it.
    const subscription = sdk.addUpdatesStateChangeListener(({ context }) => {
      if (context.isDownloading) onProgress(context.downloadProgress);
    });
    try {
      // Resolves only after the native side has finished its own check and download.
      const { isAvailable, isRollBackToEmbedded } = await sdk.checkForUpdateAsync();
      // After a rollback, a phone that runs the script of its build is offered the same script once more.
      const isRollBack = isRollBackToEmbedded && !sdk.isEmbeddedLaunch;
      if (!isAvailable && !isRollBack) return false;
      if (sdk.latestContext.isUpdatePending) return true;
      const result = await sdk.fetchUpdateAsync();
      return result.isNew || result.isRollBackToEmbedded;
    } finally {
      subscription.remove();
    }
  },
  restart: async () => {
    const sdk = await loadSdk();
    await sdk.reloadAsync();
  },
};
