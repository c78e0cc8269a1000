import { disableLeavePrompt } from '@/platform/leaving';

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

const reloadPage = () => {
  // The browser must not ask whether to leave the page: if the customer stayed, it would still show the old
  // account.
  disableLeavePrompt();
  location.reload();
};

if (accountChannel) accountChannel.onmessage = reloadPage;
// A page that the back button restores from the browser's cache is reloaded, because it has missed all
// messages.
addEventListener('pageshow', ({ persisted }) => {
  if (persisted) reloadPage();
});
