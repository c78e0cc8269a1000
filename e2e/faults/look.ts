import type { Page } from '@playwright/test';
import { explanations } from '../signIn.ts';

/** What a customer sees of a screen. */
export interface Look {
  texts: string[];
  /** What stood over it and was closed. */
  told: string[];
  /** Something turns, or stands in the place of what is on its way. */
  isWaiting: boolean;
  /** Something fades or slides in: what it holds isn't seen yet. */
  isMoving: boolean;
}

/** Runs in the page. A tab that lies under another one is hidden from screen readers alone. */
function read(): Omit<Look, 'told'> {
  const isShown = (element: Element | null) =>
    !!element?.checkVisibility({ visibilityProperty: true, opacityProperty: true }) &&
    !element.closest('[aria-hidden=true], svg *, script, style, noscript') &&
    // Whether a screen lies in the home's bar or over it, it is the same.
    !element.closest('[data-testid^=btn-tab-], [aria-label=Back]');
  const texts: string[] = [];
  const written: Element[] = [];
  const nodes = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (nodes.nextNode()) {
    const { parentElement, textContent } = nodes.currentNode;
    const text = textContent?.replace(/\s+/g, ' ').trim();
    if (!text || !parentElement || !isShown(parentElement)) continue;
    texts.push(text);
    written.push(parentElement);
  }
  // Pictures have their words for screen readers alone.
  for (const picture of document.querySelectorAll('[aria-label]')) {
    const label = picture.getAttribute('aria-label');
    if (label && isShown(picture) && !written.some((element) => picture.contains(element))) texts.push(label);
  }
  const isEndless = ({ effect }: Animation) => effect?.getTiming().iterations === Infinity;
  const running = document.getAnimations().filter(({ playState }) => playState === 'running');
  const endless = running.filter(isEndless);
  const turning = endless.map(({ effect }) => (effect instanceof KeyframeEffect ? effect.target : null));
  const loaders = document.querySelectorAll('[role=progressbar]:not([aria-valuenow], [style*=translateX])');
  return {
    texts,
    isMoving: endless.length < running.length,
    isWaiting:
      [...loaders].some(isShown) ||
      // Bars in the place of rows are hidden from screen readers themselves.
      turning.some((bar) => isShown(bar?.closest('[aria-hidden=true]')?.parentElement ?? bar)),
  };
}

/** What explains itself at the first visit. */
const firstWords = (page: Page) =>
  explanations(page)
    .or(
      page
        .getByRole('dialog')
        .filter({ hasText: 'The total is an estimate' })
        .getByRole('button', { name: 'Close' }),
    )
    .first();

/** "Got it" under what a screen says in its own place leaves the screen. */
async function isInstead(page: Page): Promise<boolean> {
  const count = (role: 'alert' | 'dialog') => page.getByRole(role).filter({ visible: true }).count();
  return (await count('alert')) > 0 && (await count('dialog')) === 0;
}

/** What stands on the screens that a walk leads through, once they are there. */
export async function textsAlong(page: Page, walk: Promise<unknown>): Promise<string[]> {
  const texts = new Set<string>();
  let isOver = false;
  const stop = () => {
    isOver = true;
  };
  walk.then(stop, stop);
  while (!isOver) {
    const seen = await page.evaluate(read);
    if (!seen.isWaiting) for (const text of seen.texts) texts.add(text);
  }
  await walk;
  return [...texts];
}

/** The screen once nothing on it changes any more, or as it is after so many milliseconds. */
export async function look(page: Page, patience = 6_000): Promise<Look> {
  const end = Date.now() + patience;
  let before = '';
  const told: string[] = [];
  for (;;) {
    const explanation = firstWords(page);
    if ((await explanation.isVisible()) && !(await isInstead(page))) {
      told.push(...(await page.evaluate(read)).texts);
      await explanation.dispatchEvent('click', undefined, { timeout: 1_000 }).catch(() => undefined);
    }
    const seen = { ...(await page.evaluate(read)), told };
    const now = seen.texts.join('\n');
    if ((now === before && now !== '' && !seen.isWaiting && !seen.isMoving) || Date.now() > end) return seen;
    before = now;
    await page.waitForTimeout(300);
  }
}
