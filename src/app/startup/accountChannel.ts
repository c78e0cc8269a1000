import { stopAsking } from '@/platform/leaving';

/** Nothing where the browser refuses it, as it does for whoever blocks all cookies: such tabs share no storage either. */
function openChannel(): BroadcastChannel | undefined {
  try {
    return new BroadcastChannel('zelto.account');
  } catch {
    return undefined;
  }
}

/**
 * By this the tabs of a browser tell each other that the customer has left, or that somebody has logged in. It is there
 * before a tab reads the storage: one that is still loading would go on with the account that was there.
 */
export const accountChannel = openChannel();

const beginAnew = () => {
  // Nobody may stay.
  stopAsking();
  location.reload();
};

if (accountChannel) accountChannel.onmessage = beginAnew;
// A page that the back button brings back as it was left has heard of nothing meanwhile.
addEventListener('pageshow', ({ persisted }) => persisted && beginAnew());
