import type { onBackKey as Contract } from './backKey';
import { openDialog } from './openDialog.web';

const listeners: (() => void)[] = [];

/** What the back key of a phone does first. False when nobody listens for it. */
export function pressBackKey(): boolean {
  const listener = listeners.at(-1);
  listener?.();
  return listener !== undefined;
}

/** Escape, which closes a dialog as the back key does, leads back from a screen too. */
function pressByEscape({ key, isComposing }: KeyboardEvent) {
  if (key === 'Escape' && !isComposing && !openDialog()) pressBackKey();
}

export const onBackKey: typeof Contract = (listener) => {
  window.addEventListener('keydown', pressByEscape);
  listeners.push(listener);
  return () => {
    listeners.splice(listeners.lastIndexOf(listener), 1);
  };
};
