import { createContext, use, useEffect, useState, useSyncExternalStore } from 'react';
import { leaveField } from './leaveField';

/** How long a dialog takes to leave, in milliseconds. */
export const LEAVING_TIME = 200;

/** Who goes before whom. An answer follows upon a press, a notice comes by itself. */
const ORDER = ['error', 'answer', 'notice'] as const;
export type Turn = (typeof ORDER)[number];

type Presence = 'absent' | 'shown' | 'leaving';

interface Dialog {
  turn: Turn;
  tell: (presence: Presence) => void;
}

/**
 * Lets one dialog in at a time: iOS refuses a second one, and nobody reads two. The others wait until it has left.
 * An error waits for nobody: what stands there leaves and comes back after it.
 */
export class Stage {
  /** In the order in which they came, with the one that is shown. */
  private wanted: Dialog[] = [];
  private current?: Dialog;
  /** Runs while the current one is on its way out. */
  private leaving?: ReturnType<typeof setTimeout>;
  private holds: { sendsNoticesAway: boolean }[] = [];
  private whenClear: (() => void)[] = [];
  private watchers = new Set<() => void>();

  /** Whether a dialog stands there. */
  readonly isTaken = (): boolean => this.current !== undefined;

  /** Whether it hides what lies below. One that leaves doesn't any more. */
  readonly isCovering = (): boolean => this.current !== undefined && !this.leaving;

  /** Tells when either changes. Returns the function that ends it. */
  readonly watch = (tell: () => void): (() => void) => {
    this.watchers.add(tell);
    return () => {
      this.watchers.delete(tell);
    };
  };

  /** Returns the function that ends it. */
  request(dialog: Dialog): () => void {
    this.wanted = [...this.wanted, dialog];
    this.settle();
    return () => {
      this.wanted = this.wanted.filter((other) => other !== dialog);
      this.settle();
    };
  }

  /** It went together with its screen, without taking leave. */
  forget(dialog: Dialog): void {
    if (dialog === this.current) this.clear();
  }

  /**
   * Keeps every newcomer waiting until the answered function is called. `onFree` runs as soon as nothing is on its way
   * out.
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
    const mustGo = stays?.turn === 'notice' && this.holds.some(({ sendsNoticesAway }) => sendsNoticesAway);
    if (this.holds.length > 0) return mustGo ? undefined : stays;
    const [first] = ORDER.flatMap((turn) => this.wanted.filter((dialog) => dialog.turn === turn));
    return stays && first?.turn !== 'error' ? stays : first;
  }

  private settle(): void {
    const next = this.next();
    if (next === this.current) {
      if (!this.leaving) return;
      // It is wanted again before it has gone.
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
    if (dialog) leaveField();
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

const screen = new Stage();

/** What a dialog opens itself lies over it, so each is a stage of its own. */
export const StageContext = createContext(screen);

/** Whether the caller is part of a dialog. */
export const useIsInDialog = (): boolean => use(StageContext) !== screen;

/** For what isn't drawn as a dialog of the design system: system alerts, and screens that are still on their way. */
export const holdDialogs = (onFree?: () => void, sendsNoticesAway?: boolean): (() => void) =>
  screen.hold(onFree, sendsNoticesAway);

/** Where a dialog is that wants to be seen. */
export function useTurn(isWanted: boolean, turn: Turn = 'answer'): Presence {
  const stage = use(StageContext);
  const [presence, setPresence] = useState<Presence>('absent');
  const [dialog] = useState<Dialog>(() => ({ turn, tell: setPresence }));
  useEffect(() => (isWanted ? stage.request(dialog) : undefined), [isWanted, stage, dialog]);
  useEffect(() => () => stage.forget(dialog), [stage, dialog]);
  return presence;
}

/** Whether a dialog hides what the stage belongs to. */
export const useIsCovered = (stage: Stage): boolean => useSyncExternalStore(stage.watch, stage.isCovering);
