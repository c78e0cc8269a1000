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

/** Milliseconds between two looks whether the service has heard of the logout. */
const PAUSE = 100;

/** What a customer leaves in the memory of the page goes with it, unless somebody goes on there or has something to read. */
async function beginAnew(): Promise<void> {
  while (isAnythingSent()) await new Promise((resolve) => setTimeout(resolve, PAUSE));
  const { app, toast_norvela: toast } = store.getState();
  if (!isThere() && openRouteName() === 'Onboarding' && !app.alert && !toast.showToast) location.reload();
}

/**
 * The tabs of a browser share one storage, and each holds its own copy of it. When the customer has left in one, or
 * somebody has logged in, the others still show the account that was there and would write it back.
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
