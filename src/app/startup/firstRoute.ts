import { checkBiometry } from '@/app/shared/unlock';
import { setChallenge } from '@/store/appActions';
import type { AppThunk } from '@/store/store';

type FirstRoute = 'LoginPIN' | 'Pin' | 'Onboarding';

/**
 * Returns the first route of the root stack. If a login is stored for the PIN or biometrics, the application
 * starts locked, whether or not the session is still valid.
 */
export const firstRoute = (): AppThunk<FirstRoute> => (dispatch, getState) => {
  const stored = dispatch(checkBiometry());
  dispatch(setChallenge(stored));
  if (stored) return 'LoginPIN';
  return getState().app.logged ? 'Pin' : 'Onboarding';
};
