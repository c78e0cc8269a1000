import type { focusTitle as Contract } from './focusTitle';

/** Makes the ids of the titles unique. */
let titleCount = 0;

/**
 * Focuses the title of a dialog that has just opened. The title also names the dialog, unless the dialog has
 * an `aria-label`.
 */
export const focusTitle: typeof Contract = (_headings, contentRef) => {
  const content = contentRef?.current;
  if (!(content instanceof HTMLElement)) return;
  const title = content.querySelector<HTMLElement>('[role=heading], h1, h2, h3');
  const dialog = content.closest('[aria-modal]');
  if (!title || !dialog) return;
  if (!dialog.hasAttribute('aria-label')) {
    titleCount += 1;
    title.id ||= `dialog-title-${titleCount}`;
    dialog.setAttribute('aria-labelledby', title.id);
  }
  // A field with `autoFocus` already has the focus and keeps it.
  if (content.contains(document.activeElement)) return;
  title.tabIndex = -1;
  title.focus({ preventScroll: true });
  // Once the focus has moved on, the title can't be focused again: Tab should stop only at controls.
  title.onblur = ({ relatedTarget }) => {
    if (relatedTarget) title.removeAttribute('tabindex');
  };
};
