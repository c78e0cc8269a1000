import type { Page } from '@playwright/test';
import { explanationCloseButton } from '../signIn.ts';

/** What a customer sees of a screen. */
export interface ScreenContent {
  texts: string[];
  /** Texts that were visible while an explanation lay over the screen, before it was closed. */
  explanationTexts: string[];
  /** A loading indicator or a placeholder is visible. */
  isWaiting: boolean;
  /** Something fades or slides in, so its content may not be visible yet. */
  isMoving: boolean;
}

/**
 * Runs in the page. Leaves out `aria-hidden` elements, because a tab that lies below another one is hidden
 * only by this attribute.
 */
function read(): Omit<ScreenContent, 'explanationTexts'> {
  const isShown = (element: Element | null) =>
    !!element?.checkVisibility({ visibilityProperty: true, opacityProperty: true }) &&
    !element.closest('[aria-hidden=true], svg *, script, style, noscript') &&
    // The tab bar and the back button are left out, because the same screen can be a tab or lie on top of the
    // tabs.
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
  // Pictures have their text only in the `aria-label`.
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
      // Placeholder rows are `aria-hidden` themselves, so their parent is checked.
      turning.some((bar) => isShown(bar?.closest('[aria-hidden=true]')?.parentElement ?? bar)),
  };
}

/** The button that closes an explanation of the first visit. */
const explanationButton = (page: Page) =>
  explanationCloseButton(page)
    .or(
      page
        .getByRole('dialog')
        .filter({ hasText: 'The total is an estimate' })
        .getByRole('button', { name: 'Close' }),
    )
    .first();

/**
 * Whether a message replaces the content of the screen. Its "Got it" button would leave the screen, not close
 * an explanation.
 */
async function isReplacedByMessage(page: Page): Promise<boolean> {
  const count = (role: 'alert' | 'dialog') => page.getByRole(role).filter({ visible: true }).count();
  return (await count('alert')) > 0 && (await count('dialog')) === 0;
}

/** Returns the texts of all screens that are open until `walk` ends, without those that are still loading. */
export async function collectTexts(page: Page, walk: Promise<unknown>): Promise<string[]> {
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

/**
 * Closes explanations. Returns the screen once nothing changes any more, or after `patience` milliseconds.
 */
export async function readScreen(page: Page, patience = 6_000): Promise<ScreenContent> {
  const end = Date.now() + patience;
  let before = '';
  const explanationTexts: string[] = [];
  for (;;) {
    const explanation = explanationButton(page);
    if ((await explanation.isVisible()) && !(await isReplacedByMessage(page))) {
      explanationTexts.push(...(await page.evaluate(read)).texts);
      await explanation.dispatchEvent('click', undefined, { timeout: 1_000 }).catch(() => undefined);
    }
    const seen = { ...(await page.evaluate(read)), explanationTexts };
    const now = seen.texts.join('\n');
    if ((now === before && now !== '' && !seen.isWaiting && !seen.isMoving) || Date.now() > end) return seen;
    before = now;
    await page.waitForTimeout(300);
  }
}
