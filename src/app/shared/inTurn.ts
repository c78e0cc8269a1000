import { noteUser } from '@/api/userEpoch';
import { store } from '@/store/store';
import { isLock, openRouteName } from './navigation';

/**
 * The customer, their money above all: nobody else reads it. Trouble: it says no more than that something has failed. The lock:
 * said by whoever asks for the unlock.
 */
export type Subject = 'customer' | 'trouble' | 'lock';

interface News {
  text: string;
  about?: Subject;
  /** It goes by itself, so whatever waits to be read comes before it and doesn't cover it. */
  isBrief?: boolean;
  /** It comes before whatever waits of its kind. */
  isUrgent?: boolean;
  /** Whether it can be seen now. Read again at each change of the store. */
  hasRoom: () => boolean;
  show: () => void;
}

export const isLocked = (): boolean => store.getState().app.challenge === true;

/** The phone lies away, or is about to: the lock is still to come. */
export const isAway = (): boolean => ['inactive', 'background'].includes(store.getState().app.appState ?? '');

/** Nobody has opened a public page over it, which may have something to say. */
export const isLockInFront = (): boolean => isLocked() && isLock({ name: openRouteName() ?? '' });

/** In the order in which they came. */
let waiting: (News & { hasLeft: () => boolean })[] = [];
let stopWaiting: (() => void) | undefined;

/**
 * Tells the customer something as soon as it can be seen. Nothing is lost because something else stands there, but for what
 * nobody misses: the same words a second time, and trouble, which gives way to whatever says more. What is about them waits
 * until the application is unlocked, and so does all that the screens beneath a lock have to say. After a logout nobody reads
 * what has waited.
 */
export function inTurn(news: News): void {
  const isSaid = waiting.some(({ text }) => text === news.text);
  const isFromBeneath = news.about !== 'lock' && isLockInFront();
  if (isSaid || (news.about === 'trouble' && (isFromBeneath || !news.hasRoom()))) return;
  const about = isFromBeneath ? 'customer' : news.about;
  const next = { ...news, about, hasLeft: noteUser() };
  waiting = news.isUrgent ? [next, ...waiting] : [...waiting, next];
  tellNext();
}

function tellNext(): void {
  waiting = waiting.filter(({ hasLeft }) => !hasLeft());
  const lasting = waiting.filter(({ isBrief }) => !isBrief);
  for (const news of [...lasting, ...waiting.filter(({ isBrief }) => isBrief)]) {
    if (!news.hasRoom() || (news.about === 'customer' && isLocked())) continue;
    waiting = waiting.filter((other) => other !== news);
    news.show();
  }
  if (waiting.length > 0) stopWaiting ??= store.subscribe(tellNext);
  else {
    stopWaiting?.();
    stopWaiting = undefined;
  }
}
