import { SessionManager } from '@/api/session/SessionManager';
import { getPendingLink } from '@/app/links/pendingLink';
import { getUnseenResult } from '@/app/lock/appLock';
import {
  getRootRoutes,
  isLockScreen,
  navigationService,
  openRoute,
  waitForRoute,
} from '@/app/shared/navigation';
import { hideToastNorvela, showLockToast, showResultToast, showToast } from '@/app/shared/toast';
import { currentUnlockEpoch, saveData } from '@/app/shared/unlock';
import { i18n } from '@/i18n/i18n';
import { setChallenge, setLogged } from '@/store/appActions';
import { loginConstants } from '@/store/constants/loginConstants';
import { isSameEmail } from '@/store/selectors';
import { APP_INITIALIZED } from '@/store/sessionStart';
import { store } from '@/store/store';
import { loginAction } from '@/v3/modules/auth/services/loginActions';
import { logout } from '@/v3/modules/auth/services/logout';
import { checkInAppRating } from './checkInAppRating';
import { getStepAfterLogin } from './loginPinModel';

/** Milliseconds until the customer is asked for a rating, so that the home screen is shown first. */
const RATING_DELAY = 3_000;

interface Credentials {
  username: string;
  password: string;
}

export function showConnectionError(): void {
  showLockToast(i18n.t('bad_connection_description'));
}

/** Opens the application with the unlocked login: in the current session if possible, else in a new one. */
export async function unlockWithCredentials(credentials: Credentials, isModal: boolean): Promise<void> {
  const unlockEpoch = currentUnlockEpoch();
  let accessToken: string | undefined;
  try {
    const { MIN_SECONDS_INTERVAL } = SessionManager;
    accessToken = await SessionManager.getInstance().checkAccessToken(MIN_SECONDS_INTERVAL, true);
  } catch {
    showConnectionError();
    return;
  }
  if (unlockEpoch !== currentUnlockEpoch()) return;

  const { login } = store.getState();
  const isSessionOfCustomer = login.encrypted && isSameEmail(login.stored?.username, credentials.username);
  if (!accessToken || !isSessionOfCustomer) {
    await logInAgain(credentials);
    return;
  }
  store.dispatch({ type: loginConstants.ATTEMPT_DROPPED });
  store.dispatch(saveData({ pin_forgot: false }));
  store.dispatch(setLogged(true));
  store.dispatch(setChallenge(false));
  store.dispatch({ type: APP_INITIALIZED });
  leaveLock({ shouldKeepScreens: isModal });
}

/**
 * Closes the PIN screen. If the screens below it are kept, the customer is back where they were. Otherwise, or
 * if a link has arrived while the application was locked, the home screen is loaded anew.
 */
function leaveLock({ shouldKeepScreens }: { shouldKeepScreens: boolean }): void {
  if (shouldKeepScreens && !getPendingLink()) {
    // Closes only the PIN screen: a link in an e-mail may have opened another screen over it meanwhile.
    const lockScreens = (getRootRoutes() ?? []).filter(isLockScreen);
    navigationService.close(lockScreens.map(({ key }) => key));
    return;
  }
  const result = getUnseenResult();
  navigationService.navigateAndReset('HomeLoader');
  if (result) showResultToast(() => openRoute(result));
}

async function logInAgain(credentials: Credentials): Promise<void> {
  // Hides the message about the expired session, because the PIN opens a new one.
  store.dispatch(hideToastNorvela());
  const outcome = await store.dispatch(loginAction(credentials, false, true));
  const step = getStepAfterLogin(outcome);
  if (step === 'none') return;
  if (step === 'connectionProblem') {
    showConnectionError();
  } else if (step === 'refused') {
    await store.dispatch(logout(true));
    navigationService.navigateAndReset('Onboarding');
    showLockToast(i18n.t('session_expired'));
  } else if ('message' in step) {
    showLockToast(step.message);
  } else if (step.open === 'HomeLoader') {
    store.dispatch(saveData({ pin_forgot: false }));
    setTimeout(checkInAppRating, RATING_DELAY);
    leaveLock({ shouldKeepScreens: false });
  } else {
    // Opens over the PIN screen, which stays until the login is complete.
    navigationService.navigate(step.open);
  }
}

/**
 * Tells the customer that the stored login can't be used any more, so that they log in with the password.
 * This may happen at start-up, so it waits until the navigation is ready.
 */
export async function giveUpUnlock({ removeZeltoCode = false } = {}): Promise<void> {
  if (store.getState().app.logged) {
    await waitForRoute('StorageBrokenModal');
    navigationService.navigate('StorageBrokenModal', { track: true, disassociate: true, removeZeltoCode });
    return;
  }
  // `StorageBrokenModal` is a private route. Without a session, the first page and a toast are shown instead.
  await store.dispatch(logout(true));
  await waitForRoute('Onboarding');
  navigationService.navigateAndReset('Onboarding');
  showToast(i18n.t('broken_storage_detected_subtitle'));
}
