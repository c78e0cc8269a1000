import type { focusTitle as Contract } from './focusTitle';

let named = 0;

/** The title also names the dialog, unless that has a name of its own. */
export const focusTitle: typeof Contract = (content) => {
  if (!(content instanceof HTMLElement)) return;
  const title = content.querySelector<HTMLElement>('[role=heading], h1, h2, h3');
  const dialog = content.closest('[aria-modal]');
  if (!title || !dialog) return;
  if (!dialog.hasAttribute('aria-label')) {
    named += 1;
    title.id ||= `dialog-title-${named}`;
    dialog.setAttribute('aria-labelledby', title.id);
  }
  // A field that wants to be typed into has the focus already.
  if (content.contains(document.activeElement)) return;
  title.tabIndex = -1;
  title.focus({ preventScroll: true });
  // Whoever goes round the dialog with Tab stops at its controls alone.
  title.onblur = ({ relatedTarget }) => {
    if (relatedTarget) title.removeAttribute('tabindex');
  };
};
