import { createLogoutCheck } from '@/api/userEpoch';
import { store } from '@/store/store';
import { getOpenRouteName, isLockScreen } from './navigation';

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
  /** Whether the message is shown before all other pending ones of its kind. */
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
export const isLockInFront = (): boolean => isLocked() && isLockScreen({ name: getOpenRouteName() ?? '' });

/** The pending messages: urgent ones first, the others in the order in which they came. */
let waiting: (News & { hasLoggedOut: () => boolean })[] = [];
let unsubscribeFromStore: (() => void) | undefined;

/**
 * Shows the customer a message as soon as it can be seen; until then it waits. Only two kinds are dropped: a
 * text that is already waiting, and `trouble` that can't be shown at once. Messages about the customer wait
 * until the application is unlocked, and so do those of screens beneath the PIN screen. A logout drops all
 * waiting messages.
 */
export function showWhenVisible(message: News): void {
  const isDuplicate = waiting.some(({ text }) => text === message.text);
  if (isDuplicate) return;
  const isBehindLock = message.about !== 'lock' && isLockInFront();
  if (message.about === 'trouble' && (isBehindLock || !message.hasRoom())) return;

  const about = isBehindLock ? 'customer' : message.about;
  const pendingMessage = { ...message, about, hasLoggedOut: createLogoutCheck() };
  waiting = message.isUrgent ? [pendingMessage, ...waiting] : [...waiting, pendingMessage];
  showPendingMessages();
}

/** Drops the message with this text, if it is still waiting. */
export function dropPendingMessage(text: string): void {
  waiting = waiting.filter((pendingMessage) => pendingMessage.text !== text);
}

/** Shows the pending messages that can be seen now, and tries again at each change of the store. */
function showPendingMessages(): void {
  waiting = waiting.filter(({ hasLoggedOut }) => !hasLoggedOut());
  const lastingMessages = waiting.filter(({ isBrief }) => !isBrief);
  const briefMessages = waiting.filter(({ isBrief }) => isBrief);
  for (const message of [...lastingMessages, ...briefMessages]) {
    if (!message.hasRoom() || (message.about === 'customer' && isLocked())) continue;
    waiting = waiting.filter((pendingMessage) => pendingMessage !== message);
    message.show();
  }

  if (waiting.length > 0) {
    unsubscribeFromStore ??= store.subscribe(showPendingMessages);
  } else {
    unsubscribeFromStore?.();
    unsubscribeFromStore = undefined;
  }
}
