import { checkBiometry } from '@/app/shared/unlock';
import { persistor, store } from '@/store/store';

/**
 * The tabs of a browser share one storage, and each holds its own copy of it. When the customer has left in one, the
 * others still show the account and would write it back.
 */
export function watchOtherTabs(): void {
  const tabs = new BroadcastChannel('zelto.left');
  tabs.onmessage = () => location.reload();

  const isThere = () => Boolean(store.getState().app.logged) || store.dispatch(checkBiometry());
  let wasThere = isThere();
  store.subscribe(async () => {
    const hasLeft = wasThere && !isThere();
    wasThere = isThere();
    if (!hasLeft) return;
    await persistor.flush();
    tabs.postMessage('left');
  });
}
