import { frontRouteKey } from '@/app/shared/navigation';
import { isReachable } from '@/platform/openDialog.web';

const CONTROLS = 'button, input, textarea, a[href], [tabindex="0"]';
/** In milliseconds. A control that can't be used again after this time is given up. */
const PATIENCE = 10_000;

const isUsable = (element: Element) =>
  element.isConnected && !element.matches(':disabled') && isReachable(element);

const findAt = (x: number, y: number, within: ParentNode) =>
  [...within.querySelectorAll<HTMLElement>(CONTROLS)].find((control) => {
    const { left, top, right, bottom } = control.getBoundingClientRect();
    return left <= x && x <= right && top <= y && y <= bottom && isUsable(control);
  });

/**
 * Gives the focus back after a control has lost it by being removed, or disabled during a request. The
 * control gets it back as soon as it can be used again. If another control has taken its place, that one gets
 * it: "Confirm" after "Preview". `toldScreen` returns the screen that was announced last: a newer one sets
 * the focus itself. So does the new question that `tellsNext` announces if it returns true.
 */
export function returnLostFocus(toldScreen: () => string | undefined, tellsNext: () => boolean): () => void {
  let stopWaiting = (): void => undefined;

  const follow = ({ target, relatedTarget }: FocusEvent) => {
    if (relatedTarget || !(target instanceof HTMLElement)) return;
    const { left, top, width, height } = target.getBoundingClientRect();
    const dialog = target.closest('[aria-modal]');
    const screen = toldScreen();

    const giveBack = () => {
      const isElsewhere = document.activeElement !== document.body || frontRouteKey() !== screen;
      if (isElsewhere || dialog?.isConnected === false || (!dialog && tellsNext())) return stopWaiting();
      const heir = target.isConnected
        ? target
        : findAt(left + width / 2, top + height / 2, dialog ?? document);
      if (heir && isUsable(heir)) heir.focus({ preventScroll: true });
    };
    const changes = new MutationObserver(giveBack);
    const timer = setTimeout(() => {
      // The control can still be used, so the customer has left it by pressing beside it.
      if (isUsable(target)) return;
      changes.observe(document.body, { childList: true, subtree: true, attributeFilter: ['disabled'] });
      giveBack();
    }, 0);
    const end = setTimeout(() => stopWaiting(), PATIENCE);
    stopWaiting();
    stopWaiting = () => {
      clearTimeout(timer);
      clearTimeout(end);
      changes.disconnect();
    };
  };

  document.addEventListener('focusout', follow);
  return () => {
    stopWaiting();
    document.removeEventListener('focusout', follow);
  };
}
