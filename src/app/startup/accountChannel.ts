import { stopAsking } from '@/platform/leaving';

/**
 * Returns undefined if the browser refuses a channel, as it does when all cookies are blocked. Such tabs
 * share no storage either, so they don't need one.
 */
function openChannel(): BroadcastChannel | undefined {
  try {
    return new BroadcastChannel('zelto.account');
  } catch {
    return undefined;
  }
}

/**
 * Tells the other tabs of the browser about a logout or a login. The channel opens before the tab reads the
 * storage: otherwise a tab that is still loading would miss the message and continue with the old account.
 */
export const accountChannel = openChannel();

const beginAnew = () => {
  // The browser must not ask whether to stay: this page still shows the old account.
  stopAsking();
  location.reload();
};

if (accountChannel) accountChannel.onmessage = beginAnew;
// A page that the back button restores from the browser's cache has missed all messages.
addEventListener('pageshow', ({ persisted }) => persisted && beginAnew());
