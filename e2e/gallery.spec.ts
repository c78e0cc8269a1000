import AxeBuilder from '@axe-core/playwright';
import { expect, test } from './fixtures';

for (const page of ['controls', 'kit']) {
  for (const theme of ['light', 'dark'] as const) {
    test(`every control can be read and reached: ${page}, ${theme}`, async ({ page: browser }) => {
      await browser.emulateMedia({ colorScheme: theme, reducedMotion: 'reduce' });
      await browser.goto(`/?gallery=${page}&theme=${theme}`);
      await browser.getByRole('button').first().waitFor();
      const { violations } = await new AxeBuilder({ page: browser })
        .withTags(['wcag2a', 'wcag2aa', 'wcag21aa'])
        .analyze();
      expect(
        violations.flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target.join(' ')}`)),
      ).toEqual([]);
    });
  }
}
