import { currentUserEpoch } from '@/api/userEpoch';
import { store } from '@/store/store';

/** For what tells of the customer's money: nobody reads it over the lock, and nobody else after a logout there. */
export function whenUnlocked(tell: () => unknown): void {
  const isLocked = () => store.getState().app.challenge === true;
  if (!isLocked()) {
    tell();
    return;
  }
  const customer = currentUserEpoch();
  const stop = store.subscribe(() => {
    if (isLocked()) return;
    stop();
    if (customer === currentUserEpoch()) tell();
  });
}
