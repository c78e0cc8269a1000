import type { onBackKey as Contract } from './backKey';
import { getOpenDialog, isReachable } from './getOpenDialog.web';

const listeners: (() => void)[] = [];
let leaveScreen: (() => void) | undefined;

/** Calls the last listener for the back key, as a phone does. Returns false if there is none. */
export function pressBackKey(): boolean {
  const listener = listeners.at(-1);
  listener?.();
  return listener !== undefined;
}

const TEXT_FIELDS = 'textarea, input:not([type=checkbox], [type=radio])';

/**
 * Whether the screen has a field with text. Escape doesn't leave such a screen, because the text would be
 * lost and Escape is pressed more easily than a button.
 */
const hasEnteredText = () =>
  [...document.querySelectorAll<HTMLInputElement>(TEXT_FIELDS)].some(
    (field) => field.value !== '' && isReachable(field),
  );

/** Lets Escape leave a screen, as the back key does. Open dialogs handle Escape themselves. */
function handleKeyDown({ key, isComposing }: KeyboardEvent) {
  if (key !== 'Escape' || isComposing || getOpenDialog()) return;
  const isHandled = pressBackKey();
  if (!isHandled && !hasEnteredText()) leaveScreen?.();
}

export const onBackKey: typeof Contract = (listener) => {
  // The browser ignores a listener that has already been added.
  window.addEventListener('keydown', handleKeyDown);
  listeners.push(listener);
  return () => {
    listeners.splice(listeners.lastIndexOf(listener), 1);
  };
};

/** Sets how Escape leaves a screen that has no listener for the back key. */
export function onEscape(leave: () => void): void {
  window.addEventListener('keydown', handleKeyDown);
  leaveScreen = leave;
}
