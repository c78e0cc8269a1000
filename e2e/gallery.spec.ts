import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

/**
 * Returns the accessibility violations of a page. The "legacy" mode is twice as fast and leaves out frames of
 * other sites.
 */
async function obstacles(page: Page): Promise<string[]> {
  const found = new AxeBuilder({ page }).withTags(['wcag2a', 'wcag2aa', 'wcag21aa']).setLegacyMode();
  const { violations } = await found.analyze();
  return violations.flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target.join(' ')}`));
}

/**
 * Number of tests among which the kit's pages are divided, so that none takes much longer than the others.
 */
const SHARES = 4;

for (const theme of ['light', 'dark'] as const) {
  test.describe(`no accessibility violations in the ${theme} theme`, () => {
    test.beforeEach(({ page }) => page.emulateMedia({ colorScheme: theme, reducedMotion: 'reduce' }));

    test('every control', async ({ page }) => {
      await page.goto(`/?gallery=controls&theme=${theme}`);
      await page.getByRole('button').first().waitFor();
      expect(await obstacles(page)).toEqual([]);
    });

    for (let share = 0; share < SHARES; share++) {
      test(`every component, share ${share + 1}`, async ({ page }) => {
        await page.goto('/?gallery=kit');
        await page
          .getByTestId(/^page-/)
          .first()
          .waitFor();
        const names = await page.getByTestId(/^page-/).allInnerTexts();
        const found: Record<string, string[]> = { Contents: await obstacles(page) };
        for (const name of names.filter((_, index) => index % SHARES === share)) {
          await page.goto('/?gallery=kit');
          await page.getByTestId(`page-${name}`).click();
          found[name] = await obstacles(page);
        }
        expect(Object.entries(found).filter(([, obstacles]) => obstacles.length > 0)).toEqual([]);
      });
    }
  });
}
