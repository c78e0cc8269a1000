import { writeFile } from 'node:fs/promises';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { explanationCloseButton, openScreen, signIn } from '../e2e/signIn.ts';
import { assignSite, openSite } from '../e2e/site.ts';
import { findBrowser } from './findBrowser.ts';

/** The greatest height of a picture, in pixels. */
const LONGEST = 4_000;

const USE = `A picture of a whole screen, down to its end, of the build in dist/web:
  npm run look -- <customer> <route or path> [--params json] [--dark] [--lang pt] [--width 320] [--out file.png]
  npm run look -- argentina CryptoDetail --params '{"currency":"BTC"}' --dark`;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    params: { type: 'string', default: '{}' },
    dark: { type: 'boolean', default: false },
    lang: { type: 'string', default: 'en' },
    width: { type: 'string', default: '390' },
    out: { type: 'string' },
  },
});
const [customer, screen] = positionals;
if (!customer || !screen) {
  console.log(USE);
  process.exit(2);
}

const site = await openSite();
const browser = await chromium.launch({ executablePath: findBrowser() });
const context = await browser.newContext({
  baseURL: site.url,
  viewport: { width: Number(values.width), height: 844 },
  colorScheme: values.dark ? 'dark' : 'light',
  locale: values.lang,
  reducedMotion: 'reduce',
});
assignSite(site, context);
const page = await context.newPage();
page.on('pageerror', (error) => console.log('error in the page:', error.message));

/**
 * Returns a screenshot as soon as nothing on the screen moves. Some screens never stop moving, so the number
 * of tries is limited.
 */
async function captureWhenStill(): Promise<Buffer> {
  let picture = await page.screenshot();
  for (let tries = 0; tries < 20; tries++) {
    await page.waitForTimeout(400);
    const next = await page.screenshot();
    if (next.equals(picture)) break;
    picture = next;
  }
  return picture;
}

await page.clock.install();
const isPath = screen.startsWith('/');
await signIn(page, `${customer}@zelto.test`, isPath ? screen : '/');
// Explanations that are shown once appear after some seconds, one after the other. All of them are closed
// first.
await page.removeLocatorHandler(explanationCloseButton(page));
await captureWhenStill();
await page.clock.fastForward(10_000);
await captureWhenStill();
while (await explanationCloseButton(page).isVisible()) {
  // Not `click()`, which the dialog would intercept if the button is the backdrop behind it.
  await explanationCloseButton(page).dispatchEvent('click');
  await page.clock.fastForward(10_000);
  await captureWhenStill();
}
if (!isPath) await openScreen(page, screen, JSON.parse(values.params));

/** Returns how many pixels of the longest scrollable area are hidden. */
const hidden = () =>
  page.evaluate(() =>
    Math.max(
      0,
      ...[...document.querySelectorAll('div')]
        .filter((part) => part.checkVisibility() && /auto|scroll/.test(getComputedStyle(part).overflowY))
        .map(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight),
    ),
  );
await captureWhenStill();
// Increases the height of the window until nothing is hidden. This takes several steps, because lists render
// more rows in a taller window. An endless list stops at `LONGEST`.
for (let more = await hidden(), height = 844; more > 0 && height < LONGEST; more = await hidden()) {
  height = Math.min(height + more, LONGEST);
  await page.setViewportSize({ width: Number(values.width), height });
  await captureWhenStill();
}
const picture = await captureWhenStill();
const inFront = await page.evaluate(() =>
  (globalThis as unknown as { openRouteName(): string | undefined }).openRouteName(),
);
if (!isPath && inFront !== screen) console.log(`${screen} isn't in front, but ${inFront}: is it a route?`);

const file = values.out ?? `.cache/${screen.replace(/\W+/g, '-')}.png`;
await writeFile(file, picture);
for (const { method, path, status = 0 } of site.control.requests()) {
  if (status >= 400) console.log('refused:', method, path, status);
}
console.log(file);
await browser.close();
await site.close();
