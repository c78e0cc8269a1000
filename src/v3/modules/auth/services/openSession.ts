import { SessionManager } from '@/api/session/SessionManager';
import { getRootRoutes, isLockScreen } from '@/app/shared/navigation';
import { checkBiometry, setFromPin } from '@/app/shared/unlock';
import { setChallenge, setLogged } from '@/store/appActions';
import { APP_INITIALIZED } from '@/store/sessionStart';
import type { LoginResponse } from '@/store/slices/login';
import { store } from '@/store/store';
import { type Credentials, getPendingCredentials } from './credentials';
import { prepareDeviceFor } from './prepareDeviceFor';

/** Whether this login is still pending. If not, another person may be using the device by now. */
export const isPending = (credentials: Credentials | null): boolean =>
  credentials !== null && getPendingCredentials(store.getState().login)?.username === credentials.username;

/**
 * Whether the application was locked while the login waited for an e-mail. Another person may hold the phone,
 * and read its e-mails, by now.
 */
function wasLockedWhileWaiting(): boolean {
  // The login waits on `VerifyDevice` or `VerifyEmailCode`. The lock screen opens above them.
  const topRoute = getRootRoutes()?.findLast(
    (route) => isLockScreen(route) || route.name.startsWith('Verify'),
  );
  return topRoute !== undefined && isLockScreen(topRoute) && store.dispatch(checkBiometry());
}

/**
 * Replaces the previous session, which stays unchanged until this call, with that of a new login. If the
 * login is completed after a long absence, for example by an e-mail, the PIN is still required. Returns false
 * if there are no tokens or the login was cancelled.
 */
export async function openSession(
  { access, refresh }: LoginResponse,
  credentials: Credentials | null,
  isPinRequired = wasLockedWhileWaiting,
): Promise<boolean> {
  if (!access || !refresh || !isPending(credentials)) return false;

  await store.dispatch(prepareDeviceFor(credentials));
  // The tokens are stored before anything marks the customer as logged in. If the device's storage can't be
  // written, the customer can still log in. The session then lasts until the application is restarted.
  await SessionManager.getInstance()
    .setTokens(access, refresh)
    .catch(() => undefined);

  store.dispatch({ type: APP_INITIALIZED });
  store.dispatch(setLogged(true));
  store.dispatch(setChallenge(isPinRequired()));
  store.dispatch(setFromPin(false));
  return true;
}
