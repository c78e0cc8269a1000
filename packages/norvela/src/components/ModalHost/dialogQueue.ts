import { createContext, use, useEffect, useState, useSyncExternalStore } from 'react';
import { dismissKeyboard } from './dismissKeyboard';

/** Duration of a dialog's closing animation, in milliseconds. */
export const LEAVING_TIME = 200;

/** The order in which waiting dialogs open. An "answer" opens because of a press, a "notice" by itself. */
const ORDER = ['error', 'answer', 'notice'] as const;
export type DialogPriority = (typeof ORDER)[number];

type Presence = 'absent' | 'shown' | 'leaving';

interface Dialog {
  priority: DialogPriority;
  tell: (presence: Presence) => void;
}

/**
 * Shows one dialog at a time, because iOS refuses a second one and a customer can't read two. The other
 * dialogs wait until the current one has closed. An error doesn't wait: the current dialog closes for it and
 * comes back afterwards.
 */
export class DialogQueue {
  /** All dialogs that should be open, in the order of their requests, including the current one. */
  private wanted: Dialog[] = [];
  private current?: Dialog;
  /** Runs while the current dialog is closing. */
  private leaving?: ReturnType<typeof setTimeout>;
  private holds: { sendsNoticesAway: boolean }[] = [];
  private whenClear: (() => void)[] = [];
  private watchers = new Set<() => void>();

  /** Whether a dialog is open or still closing. */
  readonly isDialogOpen = (): boolean => this.current !== undefined;

  /** Whether an open dialog covers the content below it. False while the dialog is closing. */
  readonly isCovering = (): boolean => this.current !== undefined && !this.leaving;

  /** Calls `tell` whenever `isDialogOpen` or `isCovering` changes. Returns a function that stops these calls. */
  readonly watch = (tell: () => void): (() => void) => {
    this.watchers.add(tell);
    return () => {
      this.watchers.delete(tell);
    };
  };

  /** Opens the dialog as soon as it is its turn. Returns a function that closes the dialog. */
  request(dialog: Dialog): () => void {
    this.wanted = [...this.wanted, dialog];
    this.settle();
    return () => {
      this.wanted = this.wanted.filter((other) => other !== dialog);
      this.settle();
    };
  }

  /** Removes a dialog that was unmounted together with its screen, without a closing animation. */
  forget(dialog: Dialog): void {
    if (dialog === this.current) this.clear();
  }

  /**
   * Keeps new dialogs waiting until the returned function is called. An open notice is closed, unless
   * `sendsNoticesAway` is false. `onFree` is called as soon as no dialog is closing.
   */
  hold(onFree: () => void = () => undefined, sendsNoticesAway = true): () => void {
    const hold = { sendsNoticesAway };
    this.holds = [...this.holds, hold];
    this.settle();
    if (this.leaving) this.whenClear.push(() => this.holds.includes(hold) && onFree());
    else onFree();
    return () => {
      this.holds = this.holds.filter((other) => other !== hold);
      this.settle();
    };
  }

  private next(): Dialog | undefined {
    const stays = this.wanted.find((dialog) => dialog === this.current);
    const mustGo =
      stays?.priority === 'notice' && this.holds.some(({ sendsNoticesAway }) => sendsNoticesAway);
    if (this.holds.length > 0) return mustGo ? undefined : stays;
    const [first] = ORDER.flatMap((priority) => this.wanted.filter((dialog) => dialog.priority === priority));
    return stays && first?.priority !== 'error' ? stays : first;
  }

  private settle(): void {
    const next = this.next();
    if (next === this.current) {
      if (!this.leaving) return;
      // The dialog that is closing should be open again, so it is shown again at once.
      this.stopLeaving();
      next?.tell('shown');
      this.tellWatchers();
    } else if (this.leaving) {
      return;
    } else if (this.current) {
      this.current.tell('leaving');
      this.leaving = setTimeout(() => this.clear(), LEAVING_TIME);
      this.tellWatchers();
    } else {
      this.take(next);
      next?.tell('shown');
    }
  }

  private take(dialog?: Dialog): void {
    if (dialog) dismissKeyboard();
    this.current = dialog;
    this.tellWatchers();
  }

  private tellWatchers(): void {
    for (const tell of this.watchers) tell();
  }

  private stopLeaving(): void {
    clearTimeout(this.leaving);
    this.leaving = undefined;
    for (const start of this.whenClear.splice(0)) start();
  }

  private clear(): void {
    this.current?.tell('absent');
    this.take();
    this.stopLeaving();
    this.settle();
  }
}

const screen = new DialogQueue();

/**
 * The queue of the dialogs that open from this screen or dialog. Each dialog has a queue of its own, because
 * the dialogs that it opens lie above it.
 */
export const DialogQueueContext = createContext(screen);

/** Whether the caller is part of a dialog. */
export const useIsInDialog = (): boolean => use(DialogQueueContext) !== screen;

/**
 * Keeps dialogs waiting for something that isn't a dialog of the design system: a system alert, or a screen
 * that is still loading.
 */
export const blockDialogs = (onFree?: () => void, sendsNoticesAway?: boolean): (() => void) =>
  screen.hold(onFree, sendsNoticesAway);

/** Opens a dialog in its turn while `isOpen` is true, and returns the dialog's current state. */
export function useDialogQueue(isOpen: boolean, priority: DialogPriority = 'answer'): Presence {
  const queue = use(DialogQueueContext);
  const [presence, setPresence] = useState<Presence>('absent');
  const [dialog] = useState<Dialog>(() => ({ priority, tell: setPresence }));
  useEffect(() => (isOpen ? queue.request(dialog) : undefined), [isOpen, queue, dialog]);
  useEffect(() => () => queue.forget(dialog), [queue, dialog]);
  return presence;
}

/** Whether an open dialog covers the screen or the dialog to which the queue belongs. */
export const useIsCovered = (queue: DialogQueue): boolean =>
  useSyncExternalStore(queue.watch, queue.isCovering);
