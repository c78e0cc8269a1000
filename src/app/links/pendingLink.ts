import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { setRedirectUserTo } from '@/api/actions/userActions';
import { useUnlockPending } from '@/app/lock/appLock';
import { resolvePath } from '@/app/shared/links';
import { type Destination, getRootRoutes, openRoute } from '@/app/shared/navigation';
import { showToastNow } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { RootState } from '@/store/rootReducer';
import { clearDeeplinking } from '@/store/slices/deeplinking';
import { store } from '@/store/store';

/** In milliseconds. The home screen is shown for a moment before the link's screen slides over it. */
const OPEN_DELAY = 600;

/**
 * A link waits for the unlock in `user.redirectTo` and for the home screen in `deeplinking.uri`. A link that
 * started the application may be in both.
 */
const selectPendingPath = ({ user, deeplinking }: RootState) => user.redirectTo ?? deeplinking.uri;

/** Returns the destination of the pending link. */
export function getPendingLink(): Destination | undefined {
  const path = selectPendingPath(store.getState());
  return path ? resolvePath(path) : undefined;
}

/**
 * Returns the destination of the pending link and removes the link from the store, so that it opens only
 * once.
 */
export function consumePendingLink(): Destination | undefined {
  const destination = getPendingLink();
  store.dispatch(setRedirectUserTo(null));
  store.dispatch(clearDeeplinking());
  return destination;
}

/**
 * Returns the address with its memo: an exchange may use one address for all of its customers and tell them
 * apart by the memo.
 */
const getReceiver = ({ params }: { params?: { address?: string; memo?: string } }) =>
  params?.address && `${params.address} ${params.memo ?? ''}`;

/**
 * Tells a customer who is sending coins if a link changes the receiver. Any application or website can open
 * such a link, with the same amount and its own address, and nothing else on the screen would differ.
 */
export function warnOfChangedReceiver(destination: Destination): void {
  const receiver = getReceiver(destination);
  const isSendingToOther = getRootRoutes()?.some((route) => {
    const openReceiver = getReceiver(route);
    return openReceiver && openReceiver !== receiver;
  });
  if (receiver && isSendingToOther) showToastNow(i18n.t('receiver_has_changed'));
}

/** Opens a pending link over the home screen, if no unlock has opened it before. */
export function useOpenPendingLink(): void {
  const path = useSelector(selectPendingPath);
  const isLocked = useUnlockPending();
  useEffect(() => {
    if (!path || isLocked) return;
    const timer = setTimeout(() => {
      const destination = consumePendingLink();
      if (destination) openRoute(destination);
    }, OPEN_DELAY);
    return () => clearTimeout(timer);
  }, [path, isLocked]);
}
