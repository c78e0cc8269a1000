import { getCurrentRouteKey } from '@/app/shared/navigation';
import { isReachable } from '@/platform/getOpenDialog.web';

const CONTROLS = 'button, input, textarea, a[href], [tabindex="0"]';
/** In milliseconds. If the control can't be used again within this time, it doesn't get the focus back. */
const RETURN_TIMEOUT = 10_000;

const isUsable = (element: Element) =>
  element.isConnected && !element.matches(':disabled') && isReachable(element);

const findControlAt = (x: number, y: number, container: ParentNode) =>
  [...container.querySelectorAll<HTMLElement>(CONTROLS)].find((control) => {
    const { left, top, right, bottom } = control.getBoundingClientRect();
    const isAtPosition = left <= x && x <= right && top <= y && y <= bottom;
    return isAtPosition && isUsable(control);
  });

/**
 * Returns the focus to a control that has lost it by being removed, or by being disabled during a request.
 * The control gets the focus as soon as it can be used again. If another control has taken its position, as
 * "Confirm" takes that of "Preview", the new control gets the focus. Nothing happens if a screen other than
 * `getAnnouncedScreen` is open by then, or if `announceNextQuestion` returns true, because a new screen or
 * question sets the focus itself.
 */
export function returnLostFocus(
  getAnnouncedScreen: () => string | undefined,
  announceNextQuestion: () => boolean,
): () => void {
  let stopWaiting = (): void => undefined;

  const handleFocusOut = ({ target, relatedTarget }: FocusEvent) => {
    // `relatedTarget` is the control that has the focus now.
    if (relatedTarget || !(target instanceof HTMLElement)) return;
    const { left, top, width, height } = target.getBoundingClientRect();
    const dialog = target.closest('[aria-modal]');
    const screen = getAnnouncedScreen();

    const restoreFocus = () => {
      const isElsewhere = document.activeElement !== document.body || getCurrentRouteKey() !== screen;
      const isDialogClosed = dialog?.isConnected === false;
      if (isElsewhere || isDialogClosed || (!dialog && announceNextQuestion())) {
        stopWaiting();
        return;
      }
      const control = target.isConnected
        ? target
        : findControlAt(left + width / 2, top + height / 2, dialog ?? document);
      if (control && isUsable(control)) control.focus({ preventScroll: true });
    };
    const observer = new MutationObserver(restoreFocus);
    const timer = setTimeout(() => {
      // The control can still be used, so the customer has left it by pressing beside it.
      if (isUsable(target)) return;
      observer.observe(document.body, { childList: true, subtree: true, attributeFilter: ['disabled'] });
      restoreFocus();
    }, 0);
    const timeout = setTimeout(() => stopWaiting(), RETURN_TIMEOUT);
    // Only the control that had the focus last can get it back.
    stopWaiting();
    stopWaiting = () => {
      clearTimeout(timer);
      clearTimeout(timeout);
      observer.disconnect();
    };
  };

  document.addEventListener('focusout', handleFocusOut);
  return () => {
    stopWaiting();
    document.removeEventListener('focusout', handleFocusOut);
  };
}
