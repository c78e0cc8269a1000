import { settings } from '@/settings';
import { plainStorage } from './plainStorage';
import type { Updates } from './updates.types';

/** Storage key of the id of the latest release that was downloaded. */
const INSTALLED_RELEASE_KEY = 'persist:installed-update';

/**
 * Simulates updates with the sandbox. A release is downloaded but not installed, because a reload loads the
 * server's newest page anyway.
 */
export const updates: Updates = {
  synchronise: async (onProgress) => {
    const response = await fetch(`${settings.sandbox}/updates/`);
    const { id }: { id?: string } = await response.json();
    const installedId = await plainStorage.getItem(INSTALLED_RELEASE_KEY);
    if (!id || id === installedId) return false;

    onProgress(0);
    const download = await fetch(`${settings.sandbox}/updates/${id}/`);
    if (!download.ok) throw new Error(`The update can't be fetched: ${download.status}`);
    onProgress(1);
    await plainStorage.setItem(INSTALLED_RELEASE_KEY, id);
    return true;
  },
  restart: async () => location.reload(),
};
