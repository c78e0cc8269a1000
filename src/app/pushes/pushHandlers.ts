import { Linking } from 'react-native';
import { setRedirectUserTo } from '@/api/actions/userActions';
import { parseUrlDeepLinking } from '@/app/links/linkText';
import { getPendingLink, warnOfChangedReceiver } from '@/app/links/pendingLink';
import { connectPushHandlers, type PushHandler, type PushPayload } from '@/app/services/pushEvents';
import { emitEvent } from '@/app/shared/events';
import { getRootRoutes, navigationService } from '@/app/shared/navigation';
import { reloadScreenData } from '@/app/startup/startAutoRefresh';
import { setShortActivationApproved } from '@/store/appActions';
import { dispatchDeepLink } from '@/store/slices/deeplinking';
import { store } from '@/store/store';
import { getPendingCredentials } from '@/v3/modules/auth/services/credentials';
import { loginAction } from '@/v3/modules/auth/services/loginActions';
import { getRouteAfterLogin } from '@/v3/modules/auth/services/loginRoute';

const SHORT_VALIDATION_APPROVED = 'VALIDATION_FIFTEEN_DAYS_PUSH_ACTION';

/** Milliseconds until the code is announced again, for a screen that was still opening the first time. */
const RETRY_DELAY = 2_000;

/**
 * Completes a login that waits on this device for its code. In any other state the code is ignored: a locked
 * application stays locked.
 */
async function twoFactorAutoLoginHandler({ token }: PushPayload): Promise<void> {
  const { login } = store.getState();
  const isCodeScreenOpen = getRootRoutes()?.at(-1)?.name === 'TwoFactorScreen';
  const isWaitingForPush = isCodeScreenOpen && login.selectedMethod?.method === 'push';
  const credentials = getPendingCredentials(login);
  if (!token || !isWaitingForPush || !credentials) return;
  const outcome = await store.dispatch(loginAction({ ...credentials, otp: token }));
  const route = getRouteAfterLogin(outcome);
  if (route === 'HomeLoader') navigationService.navigateAndReset(route);
  else if (route === 'VerifyDevice' || route === 'VerifyEmailCode') navigationService.navigate(route);
}

const actionHandler: PushHandler = ({ action }) => {
  if (action === SHORT_VALIDATION_APPROVED) store.dispatch(setShortActivationApproved(true));
};

const notificationEvent: PushHandler = (payload) => {
  emitEvent('Pushs', { retry: false, payload });
  if ('token' in payload) setTimeout(() => emitEvent('Pushs', { retry: true, payload }), RETRY_DELAY);
};

const navigateToExternalHandler: PushHandler = ({ navigate_to_external: address }) =>
  address ? Linking.openURL(address) : undefined;

/**
 * Connects the handlers for push messages. Call this before the services start, because a message without a
 * handler is lost.
 */
export const connectPushes = (): void =>
  connectPushHandlers({
    handlers: {
      FOREGROUND: [twoFactorAutoLoginHandler, actionHandler, notificationEvent, reloadScreenData],
      BACKGROUND: [actionHandler, reloadScreenData],
      OPENED: [navigateToExternalHandler],
    },
    openLink: (link) => {
      // The link that is waiting for the unlock was tapped earlier, so it is removed.
      store.dispatch(setRedirectUserTo(null));
      store.dispatch(dispatchDeepLink(parseUrlDeepLinking(link)));
      const destination = getPendingLink();
      if (destination) warnOfChangedReceiver(destination);
    },
  });
