import { checkBiometry } from '@/app/shared/unlock';
import { persistor, store } from '@/store/store';
import { accountChannel } from './accountChannel';

/** The stored login and PIN, encrypted: the texts differ as soon as either has changed. */
function keysToAccount(): unknown[] {
  const { login, biometry } = store.getState();
  return [login.encrypted ? login.stored?.password : undefined, biometry.credentials];
}

/**
 * The tabs of a browser share one storage, and each holds its own copy of it. When the customer has left in one, or
 * somebody has logged in, the others still show the account that was there and would write it back.
 */
export function watchOtherTabs(): void {
  const isThere = () => Boolean(store.getState().app.logged) || store.dispatch(checkBiometry());
  let wasThere = isThere();
  let before = keysToAccount();
  store.subscribe(async () => {
    const hasLeft = wasThere && !isThere();
    const now = keysToAccount();
    const isNew = now.some((key, index) => key && key !== before[index]);
    [wasThere, before] = [isThere(), now];
    if (!hasLeft && !isNew) return;
    await persistor.flush();
    accountChannel.postMessage('changed');
  });
}
