import { navigationService } from '@/app/shared/navigation';
import { checkBiometry } from '@/app/shared/unlock';
import { store } from '@/store/store';

/**
 * For the ends of links, which may open while the application waits for its PIN: none of them leads round the lock. A
 * login that has just succeeded has opened it.
 */
export function enterHome(): void {
  const isLocked = store.getState().app.challenge && store.dispatch(checkBiometry());
  navigationService.navigateAndReset(isLocked ? 'LoginPIN' : 'HomeLoader');
}
