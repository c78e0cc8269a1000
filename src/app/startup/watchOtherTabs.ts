import { isAnythingSent } from '@/api/timeLimit';
import { openRouteName } from '@/app/shared/navigation';
import { checkBiometry } from '@/app/shared/unlock';
import { persistor, store } from '@/store/store';
import { accountChannel } from './accountChannel';

/** The stored login and PIN, encrypted: the texts differ as soon as either has changed. */
function keysToAccount(): unknown[] {
  const { login, biometry } = store.getState();
  return [login.encrypted ? login.stored?.password : undefined, biometry.credentials];
}

const isThere = () => Boolean(store.getState().app.logged) || store.dispatch(checkBiometry());

/** Milliseconds between two checks whether the back end has answered the logout. */
const PAUSE = 100;

/**
 * Reloads the page after a logout to clear the customer's data from memory, unless the page is in use again
 * or shows a message.
 */
async function beginAnew(): Promise<void> {
  while (isAnythingSent()) await new Promise((resolve) => setTimeout(resolve, PAUSE));
  const { app, toast_norvela: toast } = store.getState();
  if (!isThere() && openRouteName() === 'Onboarding' && !app.alert && !toast.showToast) location.reload();
}

/**
 * Tells the other tabs about a logout or login in this one. Tabs share one storage, but each holds its own
 * copy of it: without the message they would still show the old account and write it back.
 */
export function watchOtherTabs(): void {
  let wasThere = isThere();
  let before = keysToAccount();
  store.subscribe(async () => {
    const hasLeft = wasThere && !isThere();
    const now = keysToAccount();
    const isNew = now.some((key, index) => key && key !== before[index]);
    [wasThere, before] = [isThere(), now];
    if (!hasLeft && !isNew) return;
    await persistor.flush();
    accountChannel?.postMessage('changed');
    if (hasLeft) beginAnew();
  });
}
