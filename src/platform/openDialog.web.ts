/** The dialog on top of the page. What lies behind it stays in the document, but takes no keys. */
export const openDialog = () => document.querySelector('[role=dialog][aria-modal=true]');

/** A screen below another one stays in the document. */
export const isInFront = (element: Element): boolean =>
  element.getClientRects().length > 0 && !element.closest('[aria-hidden=true], [inert]');

/** Neither another screen nor a dialog keeps the keyboard from it. */
export function isReachable(element: Element): boolean {
  const dialog = openDialog();
  return isInFront(element) && (!dialog || dialog.contains(element));
}
