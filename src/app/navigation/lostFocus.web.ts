import { frontRouteKey } from '@/app/shared/navigation';
import { isReachable } from '@/platform/openDialog.web';

const CONTROLS = 'button, input, textarea, a[href], [tabindex="0"]';
/** What hasn't come back by then won't. */
const PATIENCE = 10_000;

const isUsable = (element: Element) =>
  element.isConnected && !element.matches(':disabled') && isReachable(element);

const findAt = (x: number, y: number, within: ParentNode) =>
  [...within.querySelectorAll<HTMLElement>(CONTROLS)].find((control) => {
    const { left, top, right, bottom } = control.getBoundingClientRect();
    return left <= x && x <= right && top <= y && y <= bottom && isUsable(control);
  });

/**
 * A control that goes, or is disabled while its request is on its way, takes the focus with it. It gets it back as soon
 * as it can be used again, or else what stands in its place does: "Confirm" after "Preview". `toldScreen` is the screen
 * that the customer knows to be in front: a new one has a beginning of its own, and so has what `tellsNext` tells.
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
      // Whoever has pressed beside it has left it.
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
