import { checkBiometry } from '@/app/shared/unlock';
import { setChallenge } from '@/store/appActions';
import type { AppThunk } from '@/store/store';

type FirstRoute = 'LoginPIN' | 'Pin' | 'Onboarding';

/**
 * Returns the first route of the root stack. If a login is stored for the PIN or biometrics, the application
 * starts locked, whether or not the session is still valid.
 */
export const chooseFirstRoute = (): AppThunk<FirstRoute> => (dispatch, getState) => {
  const canUnlock = dispatch(checkBiometry());
  dispatch(setChallenge(canUnlock));
  if (canUnlock) return 'LoginPIN';
  return getState().app.logged ? 'Pin' : 'Onboarding';
};
