import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { setRedirectUserTo } from '@/api/actions/userActions';
import { useUnlockPending } from '@/app/lock/appLock';
import { resolvePath } from '@/app/shared/links';
import { type Destination, openRoute, rootRoutes } from '@/app/shared/navigation';
import { toastAtOnce } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { RootState } from '@/store/rootReducer';
import { clearDeeplinking } from '@/store/slices/deeplinking';
import { store } from '@/store/store';

/** Milliseconds: the home is shown before the link's screen slides over it. */
const OPEN_AFTER = 600;

/** A link waits for the unlock in `user.redirectTo` and for the home in `deeplinking.uri`, a cold one in both. */
const waitingPath = ({ user, deeplinking }: RootState) => user.redirectTo ?? deeplinking.uri;

/** Where the waiting link leads. */
export function waitingLink(): Destination | undefined {
  const path = waitingPath(store.getState());
  return path ? resolvePath(path) : undefined;
}

/** The same for whoever opens it: it is removed from the store. */
export function takeWaitingLink(): Destination | undefined {
  const destination = waitingLink();
  store.dispatch(setRedirectUserTo(null));
  store.dispatch(clearDeeplinking());
  return destination;
}

/** An exchange may have one address for all of its customers: then the memo says whose it is. */
const receiverOf = ({ params }: { params?: { address?: string; memo?: string } }) =>
  params?.address && `${params.address} ${params.memo ?? ''}`;

/**
 * Any application and any page can send a link while somebody sends coins: for the same amount, to its own address. Nothing else
 * on the screen would differ.
 */
export function tellOfReceiver(destination: Destination): void {
  const receiver = receiverOf(destination);
  const isSending = rootRoutes()?.some((route) => receiverOf(route) && receiverOf(route) !== receiver);
  if (receiver && isSending) toastAtOnce(i18n.t('receiver_has_changed'));
}

/** Opens a waiting link from the home, when there was no unlock that would have opened it. */
export function useWaitingLink(): void {
  const path = useSelector(waitingPath);
  const isLocked = useUnlockPending();
  useEffect(() => {
    if (!path || isLocked) return;
    const timer = setTimeout(() => {
      const destination = takeWaitingLink();
      if (!destination) return;
      tellOfReceiver(destination);
      openRoute(destination);
    }, OPEN_AFTER);
    return () => clearTimeout(timer);
  }, [path, isLocked]);
}
