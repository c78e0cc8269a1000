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
  onPresenceChange: (presence: Presence) => void;
}

/**
 * Shows one dialog at a time, because iOS refuses a second one and a customer can't read two. The other
 * dialogs wait until the current one has closed. An error waits only for other errors: any other dialog
 * closes for it and comes back afterwards.
 */
export class DialogQueue {
  /** All dialogs that should be open, in the order of their requests, including the current one. */
  private requested: Dialog[] = [];
  /** The dialog that is open or still closing. */
  private current?: Dialog;
  /** Runs while the current dialog is closing. */
  private closingTimer?: ReturnType<typeof setTimeout>;
  private holds: { closesNotices: boolean }[] = [];
  /** Called as soon as no dialog is closing. */
  private pendingCallbacks: (() => void)[] = [];
  private listeners = new Set<() => void>();

  /** Whether a dialog is open or still closing. */
  readonly isDialogOpen = (): boolean => this.current !== undefined;

  /** Whether an open dialog covers the content below it. False while the dialog is closing. */
  readonly isCovering = (): boolean => this.current !== undefined && !this.closingTimer;

  /** Calls the listener whenever `isDialogOpen` or `isCovering` changes. Returns a function that stops that. */
  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  /** Opens the dialog as soon as it is its turn. Returns a function that closes the dialog. */
  request(dialog: Dialog): () => void {
    this.requested = [...this.requested, dialog];
    this.update();
    return () => {
      this.requested = this.requested.filter((requested) => requested !== dialog);
      this.update();
    };
  }

  /** Removes a dialog that was unmounted together with its screen, without a closing animation. */
  removeUnmounted(dialog: Dialog): void {
    if (dialog === this.current) this.removeCurrent();
  }

  /**
   * Keeps new dialogs waiting until the returned function is called. An open notice is closed, unless
   * `closesNotices` is false. `onFree` is called as soon as no dialog is closing.
   */
  hold(onFree: () => void = () => undefined, closesNotices = true): () => void {
    const hold = { closesNotices };
    this.holds = [...this.holds, hold];
    this.update();

    if (this.closingTimer) {
      this.pendingCallbacks.push(() => {
        // The hold can have been released while the dialog was closing.
        if (this.holds.includes(hold)) onFree();
      });
    } else {
      onFree();
    }

    return () => {
      this.holds = this.holds.filter((active) => active !== hold);
      this.update();
    };
  }

  /** Returns the dialog that should be open now. */
  private getNext(): Dialog | undefined {
    const current = this.requested.find((dialog) => dialog === this.current);
    if (this.holds.length > 0) {
      const shouldClose =
        current?.priority === 'notice' && this.holds.some(({ closesNotices }) => closesNotices);
      return shouldClose ? undefined : current;
    }

    const [first] = ORDER.flatMap((priority) =>
      this.requested.filter((dialog) => dialog.priority === priority),
    );
    return current && first?.priority !== 'error' ? current : first;
  }

  /** Opens or closes dialogs after a change of the requests or the holds. */
  private update(): void {
    const next = this.getNext();
    if (next === this.current) {
      if (!this.closingTimer) return;
      // The dialog that is closing should be open again, so it is shown again at once.
      this.endClosing();
      next?.onPresenceChange('shown');
      this.notifyListeners();
      return;
    }
    // The next dialog opens when the current one has closed.
    if (this.closingTimer) return;

    if (this.current) {
      this.current.onPresenceChange('leaving');
      this.closingTimer = setTimeout(() => this.removeCurrent(), LEAVING_TIME);
      this.notifyListeners();
    } else {
      this.setCurrent(next);
      next?.onPresenceChange('shown');
    }
  }

  private removeCurrent(): void {
    this.current?.onPresenceChange('absent');
    this.setCurrent(undefined);
    this.endClosing();
    this.update();
  }

  private setCurrent(dialog: Dialog | undefined): void {
    if (dialog) dismissKeyboard();
    this.current = dialog;
    this.notifyListeners();
  }

  private endClosing(): void {
    clearTimeout(this.closingTimer);
    this.closingTimer = undefined;
    for (const callback of this.pendingCallbacks.splice(0)) callback();
  }

  private notifyListeners(): void {
    for (const listener of this.listeners) listener();
  }
}

const screenQueue = new DialogQueue();

/**
 * The queue of the dialogs that open from this screen or dialog. Each dialog has a queue of its own, because
 * the dialogs that it opens lie above it.
 */
export const DialogQueueContext = createContext(screenQueue);

/** Whether the caller is part of a dialog. */
export const useIsInDialog = (): boolean => use(DialogQueueContext) !== screenQueue;

interface BlockOptions {
  /** Called as soon as no dialog is closing. */
  onFree?: () => void;
  /** Whether notices close at once. True by default. */
  closesNotices?: boolean;
}

/**
 * Keeps dialogs waiting for something that isn't a dialog of the design system: a system alert, or a screen
 * that is still loading or closing.
 */
export const blockDialogs = ({ onFree, closesNotices }: BlockOptions = {}): (() => void) =>
  screenQueue.hold(onFree, closesNotices);

/** Opens a dialog in its turn while `isOpen` is true, and returns the dialog's current state. */
export function useDialogQueue(isOpen: boolean, priority: DialogPriority = 'answer'): Presence {
  const queue = use(DialogQueueContext);
  const [presence, setPresence] = useState<Presence>('absent');
  const [dialog] = useState<Dialog>(() => ({ priority, onPresenceChange: setPresence }));
  useEffect(() => (isOpen ? queue.request(dialog) : undefined), [isOpen, queue, dialog]);
  useEffect(() => () => queue.removeUnmounted(dialog), [queue, dialog]);
  return presence;
}

/** Whether an open dialog covers the screen or the dialog to which the queue belongs. */
export const useIsCovered = (queue: DialogQueue): boolean =>
  useSyncExternalStore(queue.subscribe, queue.isCovering);
