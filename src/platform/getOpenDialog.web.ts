/** The open dialog, if any. The page behind it stays in the document but takes no keyboard input. */
export const getOpenDialog = () => document.querySelector('[role=dialog][aria-modal=true]');

/** Whether the element is on the screen in front. Screens below that one stay in the document. */
export const isFocused = (element: Element): boolean =>
  element.getClientRects().length > 0 && !element.closest('[aria-hidden=true], [inert]');

/** Whether the element can take keyboard input, because no other screen or dialog covers it. */
export function isReachable(element: Element): boolean {
  const dialog = getOpenDialog();
  return isFocused(element) && (!dialog || dialog.contains(element));
}
