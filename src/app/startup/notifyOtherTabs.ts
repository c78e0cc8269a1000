import { hasPendingChange } from '@/api/timeLimit';
import { getOpenRouteName } from '@/app/shared/navigation';
import { checkBiometry } from '@/app/shared/unlock';
import { persistor, store } from '@/store/store';
import { accountChannel } from './accountChannel';

/**
 * Returns the encrypted password, and the login encrypted with the PIN. If the login or the PIN changes, so
 * do these texts.
 */
function getAccountKeys(): unknown[] {
  const { login, biometry } = store.getState();
  return [login.encrypted ? login.stored?.password : undefined, biometry.credentials];
}

const hasCustomer = () => Boolean(store.getState().app.logged) || store.dispatch(checkBiometry());

/** Milliseconds between two checks whether the back end has answered the logout. */
const CHECK_INTERVAL = 100;

/**
 * Reloads the page after a logout to clear the customer's data from memory, unless the page is in use again
 * or shows a message.
 */
async function reloadAfterLogout(): Promise<void> {
  while (hasPendingChange()) await new Promise((resolve) => setTimeout(resolve, CHECK_INTERVAL));
  const { app, toast_norvela: toast } = store.getState();
  const isInUse = hasCustomer() || getOpenRouteName() !== 'Onboarding';
  const hasMessage = app.alert || toast.showToast;
  if (!isInUse && !hasMessage) location.reload();
}

/**
 * Tells the other tabs about a logout or login in this one. Tabs share one storage, but each holds its own
 * copy of it: without the message they would still show the old account and write it back.
 */
export function notifyOtherTabs(): void {
  let hadCustomer = hasCustomer();
  let previousKeys = getAccountKeys();
  store.subscribe(async () => {
    const hasLoggedOut = hadCustomer && !hasCustomer();
    const keys = getAccountKeys();
    const hasNewKey = keys.some((key, index) => key && key !== previousKeys[index]);
    hadCustomer = hasCustomer();
    previousKeys = keys;
    if (!hasLoggedOut && !hasNewKey) return;
    await persistor.flush();
    accountChannel?.postMessage('changed');
    if (hasLoggedOut) reloadAfterLogout();
  });
}
