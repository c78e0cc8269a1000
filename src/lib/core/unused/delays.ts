/** Nothing uses these functions at present. */

interface Scrollable {
  scrollTo(options: { y: number }): void;
  scrollToEnd(): void;
}

const KEYBOARD_ANIMATION_MS = 1000;

/** Scrolls once the keyboard has finished moving the view. */
export function scrollTo(scrollView: Scrollable | null | undefined, y: number, toEnd = false): void {
  setTimeout(() => {
    if (toEnd) scrollView?.scrollToEnd();
    else scrollView?.scrollTo({ y });
  }, KEYBOARD_ANIMATION_MS);
}

export function waiter(milliseconds: number): Promise<'ok'> {
  return new Promise((resolve) => setTimeout(() => resolve('ok'), milliseconds));
}
