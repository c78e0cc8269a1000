import { createLogoutCheck } from '@/api/userEpoch';
import { store } from '@/store/store';
import { isLockScreen, openRouteName } from './navigation';

/**
 * What a message is about.
 * - `customer`: their account or money. Only they may read it, so it isn't shown while locked.
 * - `trouble`: something has failed, and the message says no more than that.
 * - `lock`: a message of the PIN screen itself.
 */
export type Subject = 'customer' | 'trouble' | 'lock';

interface News {
  text: string;
  about?: Subject;
  /**
   * Whether the message disappears by itself. Messages that stay are shown first, so that they don't cover
   * it.
   */
  isBrief?: boolean;
  /** Whether the message is shown before all others of its kind that wait. */
  isUrgent?: boolean;
  /** Whether the message would be visible if it were shown now. Called again at each change of the store. */
  hasRoom: () => boolean;
  show: () => void;
}

export const isLocked = (): boolean => store.getState().app.challenge === true;

/** Whether the application is in the background or about to be. The PIN screen opens only on return. */
export const isInBackground = (): boolean =>
  ['inactive', 'background'].includes(store.getState().app.appState ?? '');

/** Whether the PIN screen is in front. A public screen may lie over it and show messages of its own. */
export const isLockInFront = (): boolean => isLocked() && isLockScreen({ name: openRouteName() ?? '' });

/** The messages that wait: urgent ones first, the others in the order in which they came. */
let waiting: (News & { hasLeft: () => boolean })[] = [];
let stopWaiting: (() => void) | undefined;

/**
 * Shows the customer a message as soon as it can be seen; until then it waits. Only two kinds are dropped: a
 * text that is already waiting, and `trouble` that can't be shown at once. Messages about the customer wait
 * until the application is unlocked, and so do those of screens beneath the PIN screen. A logout drops all
 * waiting messages.
 */
export function showWhenVisible(message: News): void {
  const isDuplicate = waiting.some(({ text }) => text === message.text);
  const isFromBeneath = message.about !== 'lock' && isLockInFront();
  if (isDuplicate || (message.about === 'trouble' && (isFromBeneath || !message.hasRoom()))) return;
  const about = isFromBeneath ? 'customer' : message.about;
  const next = { ...message, about, hasLeft: createLogoutCheck() };
  waiting = message.isUrgent ? [next, ...waiting] : [...waiting, next];
  showNext();
}

function showNext(): void {
  waiting = waiting.filter(({ hasLeft }) => !hasLeft());
  const lasting = waiting.filter(({ isBrief }) => !isBrief);
  for (const message of [...lasting, ...waiting.filter(({ isBrief }) => isBrief)]) {
    if (!message.hasRoom() || (message.about === 'customer' && isLocked())) continue;
    waiting = waiting.filter((other) => other !== message);
    message.show();
  }
  if (waiting.length > 0) stopWaiting ??= store.subscribe(showNext);
  else {
    stopWaiting?.();
    stopWaiting = undefined;
  }
}
