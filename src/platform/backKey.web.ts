import type { onBackKey as Contract } from './backKey';
import { isReachable, openDialog } from './openDialog.web';

const listeners: (() => void)[] = [];
let leaveScreen: (() => void) | undefined;

/** What the back key of a phone does first. False when nobody listens for it. */
export function pressBackKey(): boolean {
  const listener = listeners.at(-1);
  listener?.();
  return listener !== undefined;
}

const FIELDS = 'textarea, input:not([type=checkbox], [type=radio])';

/** What has been typed would go with the screen, and Escape is pressed sooner than a button. */
const holdsText = () =>
  [...document.querySelectorAll<HTMLInputElement>(FIELDS)].some(
    (field) => field.value !== '' && isReachable(field),
  );

/** Escape, which closes a dialog as the back key does, leads back from a screen too. */
function pressByEscape({ key, isComposing }: KeyboardEvent) {
  if (key !== 'Escape' || isComposing || openDialog() || pressBackKey()) return;
  if (!holdsText()) leaveScreen?.();
}

export const onBackKey: typeof Contract = (listener) => {
  window.addEventListener('keydown', pressByEscape);
  listeners.push(listener);
  return () => {
    listeners.splice(listeners.lastIndexOf(listener), 1);
  };
};

/** How Escape leaves a screen that doesn't listen for the back key itself. */
export function onEscape(leave: () => void): void {
  window.addEventListener('keydown', pressByEscape);
  leaveScreen = leave;
}
