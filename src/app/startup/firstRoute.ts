import { checkBiometry } from '@/app/shared/unlock';
import { setChallenge } from '@/store/appActions';
import type { AppThunk } from '@/store/store';

type FirstRoute = 'LoginPIN' | 'Pin' | 'Onboarding';

/** Where the root stack starts. Stored unlock data ask for the unlock, whether or not a session is left. */
export const firstRoute = (): AppThunk<FirstRoute> => (dispatch, getState) => {
  const stored = dispatch(checkBiometry());
  dispatch(setChallenge(stored));
  if (stored) return 'LoginPIN';
  return getState().app.logged ? 'Pin' : 'Onboarding';
};
