import { connectApi } from '@/api/host';
import { SessionManager } from '@/api/session/SessionManager';
import { isPrivateRoute } from '@/app/navigation/registry';
import { navigationRef, navigationService } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { getToastNorvela } from '@/app/shared/toast';
import { checkBiometry } from '@/app/shared/unlock';
import { store } from '@/store/store';
import { logout } from '@/v3/modules/auth/services/logout';

/** An expired session takes the private routes away under the user; the PIN, or the beginning, is the way back. */
async function endExpiredSession(full: boolean): Promise<void> {
  const [bottom] = navigationRef.isReady() ? (navigationRef.getRootState()?.routes ?? []) : [];
  await store.dispatch(logout(full));
  if (!bottom || !isPrivateRoute(bottom.name)) return;
  navigationService.navigateAndReset(store.dispatch(checkBiometry()) ? 'LoginPIN' : 'Onboarding');
}

/** Hands the rooms above what they need of the application. */
export function connectRooms(): void {
  connectApi({
    logout: endExpiredSession,
    showAlert: pushAlert,
    showToast: (textToast) => store.dispatch(getToastNorvela(store.dispatch, { textToast })),
    openErrorLimits: (detail) => pushAlert(detail),
  });
  SessionManager.getInstance().startPeriodicCheck();
}
