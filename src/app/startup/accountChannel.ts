import { stopAsking } from '@/platform/leaving';

/**
 * By this the tabs of a browser tell each other that the customer has left, or that somebody has logged in. It is there
 * before a tab reads the storage: one that is still loading would go on with the account that was there.
 */
export const accountChannel = new BroadcastChannel('zelto.account');

const beginAnew = () => {
  // Nobody may stay.
  stopAsking();
  location.reload();
};

accountChannel.onmessage = beginAnew;
// A page that the back button brings back as it was left has heard of nothing meanwhile.
addEventListener('pageshow', ({ persisted }) => persisted && beginAnew());
