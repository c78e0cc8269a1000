import { retryWithBackoff, setLabelLanguage } from '@zelto/norvela';
import { connectApi } from '@/api/host';
import { isPaying } from '@/api/pendingPayments';
import { SessionManager } from '@/api/session/SessionManager';
import { getUnresolvedPayments } from '@/api/unknownOutcome';
import { getUnseenResult } from '@/app/lock/appLock';
import { findRoute } from '@/app/navigation/registry';
import { DEEPLINKING_BANK_ACCOUNT_ONBOARDING } from '@/app/shared/linkTable';
import { connectMenuEntries } from '@/app/shared/menu/menuModel';
import { getOpenRouteName, getRootRoutes, navigationService, openRoute } from '@/app/shared/navigation';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { pushAlert, showPaymentAlert } from '@/app/shared/pushAlert';
import { cacheTransaction } from '@/app/shared/queryClient';
import { isResultRoute } from '@/app/shared/screens/createScreenGroup';
import { showWhenVisible } from '@/app/shared/showWhenVisible';
import { connectSignOff } from '@/app/shared/signOff';
import { showLockToast, showPaymentToast, showResultToast, showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { connectDomain } from '@/lib/core/host';
import { openMailApps } from '@/platform/mailApps';
import { settings } from '@/settings';
import { setSessionLoads } from '@/store/sessionStart';
import { type AppThunk, store } from '@/store/store';
import { logout } from '@/v3/modules/auth/services/logout';
import { chooseFirstRoute } from './firstRoute';
import { syncNumberFormat } from './syncNumberFormat';

/** The PIN screens, and the loader that is shown before the home screen opens. */
const TRANSIENT_SCREENS: readonly string[] = ['LoginPIN', 'LoginPINModal', 'HomeLoader'];

/** Logs out after the session has expired. The PIN screen or the first page replaces the private routes. */
async function endExpiredSession(full: boolean): Promise<void> {
  const [bottomRoute] = getRootRoutes() ?? [];
  const result = full ? undefined : getUnseenResult();
  await store.dispatch(logout(full));
  const isPrivate = bottomRoute && findRoute(bottomRoute.name)?.access === 'signedIn';
  if (!isPrivate) return;
  navigationService.navigateAndReset(store.dispatch(chooseFirstRoute()));
  showLockToast(i18n.t('session_expired'));
  if (result) showResultToast(() => openRoute(result));
}

/**
 * Starts the requests that every session begins with. Their script is loaded at the first login or unlock,
 * because the first screen doesn't need it.
 */
const startSession = (): AppThunk => async (dispatch) => {
  const { loadSession } = await retryWithBackoff(() => import('./sessionLoads'));
  loadSession(dispatch);
};

/** Opens the customer's account in dollars, or the offer to open one if they have none. */
async function openUsdAccount(): Promise<void> {
  const bankAccountEntry = await import('@/money/usdAccount/bankAccountEntry').catch(() => undefined);
  if (bankAccountEntry) await bankAccountEntry.validateAndNavigateBankAccount();
  else showToast(i18n.t('bad_connection_description'));
}

/**
 * Shows a notice about the customer's limits. It waits until the PIN screen and the loader are gone, because
 * opening the home screen resets the stack and would close the notice.
 */
const openErrorLimits = (detail: string) =>
  showWhenVisible({
    text: detail,
    about: 'customer',
    hasRoom: () => !TRANSIENT_SCREENS.includes(getOpenRouteName() ?? ''),
    show: () => navigationService.navigate('ErrorLimitsModal', { detail }),
  });

const isPaymentShown = () => {
  const isOutcomeOpen = isPaying() || getUnresolvedPayments().length > 0;
  return isOutcomeOpen || isResultRoute(getRootRoutes()?.at(-1)?.name ?? '');
};

/** Gives `api`, `store` and other layers those functions of the application that they can't import. */
export function connectLayers(): void {
  connectApi({
    logout: endExpiredSession,
    showAlert: pushAlert,
    showToast: (text, about) => showToast(text, { about }),
    showPaymentMessage: (text, advice) => (advice ? showPaymentAlert(text, advice) : showPaymentToast(text)),
    showGeneralError: (text) => pushAlert(text, '', '', undefined, { about: 'trouble' }),
    // A device may have no e-mail application.
    openMailApps: () => openMailApps(i18n.t('cancel')).catch(() => undefined),
    isPaymentShown,
    onTransactionCreated: cacheTransaction,
    openErrorLimits,
  });
  connectDomain({
    getState: store.getState,
    showToast,
    website: settings.pages.website,
  });
  connectRoutes(findRoute);
  connectSignOff(() => store.dispatch(logout(true)));
  connectMenuEntries({ [DEEPLINKING_BANK_ACCOUNT_ONBOARDING]: openUsdAccount });
  syncNumberFormat();
  i18n.on('languageChanged', (language) => {
    setLabelLanguage(language.slice(0, 2));
    // In browsers, screen readers choose their voice by this attribute.
    globalThis.document?.documentElement.setAttribute('lang', language);
  });
  setSessionLoads([startSession]);
  SessionManager.getInstance().startPeriodicCheck();
}
