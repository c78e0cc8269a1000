import { createCipheriv, createHash, randomBytes } from 'node:crypto';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { cpus, loadavg } from 'node:os';
import { join } from 'node:path';
import { type Browser, type BrowserContext, chromium, type Page } from '@playwright/test';
import { explanationCloseButton, typePin } from '../e2e/signIn.ts';
import { startSandbox } from '../sandbox/server.ts';
import { measureMarket } from './bench/market.ts';
import { measureRequests } from './bench/requests.ts';
import { findBrowser } from './findBrowser.ts';
import { run } from './processes.ts';
import { serve } from './serve.ts';

/**
 * `npm run bench` measures the speed of the application and, in the same run on the same machine, that of an
 * almost empty page with the same stack. It fails if a result is beyond our own limits.
 */
const ROUNDS = 9;
const PIN = '123456';

const median = (values: number[]): number =>
  values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN;

function report(name: string, value: number, unit: string, limit?: number): void {
  const isOver = limit !== undefined && !(value <= limit);
  if (isOver) process.exitCode = 1;
  const verdict = limit === undefined ? '' : ` ${isOver ? 'OVER' : 'within'} ${Math.round(limit)} ${unit}`;
  console.log(`${name.padEnd(52)} ${value.toFixed(value < 10 ? 2 : 0).padStart(6)} ${unit}${verdict}`);
}

async function exportBuild(folder: string, project = '.'): Promise<void> {
  const { ok, output } = await run('expo', ['export', '--platform', 'web', '--output-dir', folder], {
    cwd: project,
  });
  if (!ok) throw new Error(output);
}

/** Processor time of the bare page on the machine for which the time limits were set. In milliseconds. */
const BARE_WORK = 95;

/**
 * Gives this process and those that it starts priority over all others. A busy machine would otherwise slow
 * the application down more than the bare page, which does less. Works only on Linux, and only for root.
 */
async function raisePriority(): Promise<boolean> {
  const { ok } = await run('chrt', ['--all-tasks', '--rr', '--pid', '10', String(process.pid)]);
  return ok;
}

interface FirstScreen {
  /** Milliseconds until the screen is visible. */
  time: number;
  /**
   * Processor time in milliseconds. Other work on the machine changes it only by slowing the processor down.
   */
  work: number;
}

/** Milliseconds from the request of the page to the frame that shows `selector`. */
async function timeToShow(page: Page, url: string, selector: string): Promise<number> {
  await page.addInitScript((wanted) => {
    new MutationObserver((_changes, observer) => {
      if (!document.querySelector(wanted)) return;
      observer.disconnect();
      requestAnimationFrame(() => performance.mark('shown'));
    }).observe(document, { childList: true, subtree: true });
  }, selector);
  await page.goto(url);
  await page.waitForFunction(() => performance.getEntriesByName('shown').length > 0);
  return page.evaluate(() => performance.getEntriesByName('shown')[0]?.startTime ?? Number.NaN);
}

/**
 * Measures the first screen of each page. The pages take turns, so that other work on the machine affects all
 * of them alike.
 */
async function firstScreens(
  browser: Browser,
  pages: { url: string; selector: string }[],
): Promise<FirstScreen[]> {
  const rounds: FirstScreen[][] = pages.map(() => []);
  for (let round = 0; round < 3 * ROUNDS; round += 1) {
    for (const [index, { url, selector }] of pages.entries()) {
      const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'es-AR' });
      const page = await context.newPage();
      const devTools = await context.newCDPSession(page);
      await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
      const time = await timeToShow(page, url, selector);
      const { metrics } = await devTools.send('Performance.getMetrics');
      const work = metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN;
      rounds[index]?.push({ time, work: 1_000 * work });
      await context.close();
    }
  }
  return rounds.map((round) => ({
    time: median(round.map(({ time }) => time)),
    work: median(round.map(({ work }) => work)),
  }));
}

async function signIn(context: BrowserContext, url: string): Promise<Page> {
  const page = await context.newPage();
  await page.goto(url);
  await page.getByTestId('btn-login').click();
  await page.getByTestId('input-email').last().fill('argentina@zelto.test');
  await page.getByTestId('input-password').last().fill('Zelto1234');
  await page.getByTestId('input-password').last().press('Enter');
  await page.getByTestId('btn-configure-pin').click();
  await typePin(page);
  await typePin(page);
  await page.getByTestId('btn-tab-home').waitFor();
  return page;
}

/** Encrypts a text in the format in which the application stores its encrypted slices. */
function encrypt(text: string, passphrase: string): string {
  const salt = randomBytes(8);
  let block = Buffer.alloc(0);
  let derived = Buffer.alloc(0);
  while (derived.length < 48) {
    block = createHash('md5')
      .update(Buffer.concat([block, Buffer.from(passphrase), salt]))
      .digest();
    derived = Buffer.concat([derived, block]);
  }
  const cipher = createCipheriv('aes-256-cbc', derived.subarray(0, 32), derived.subarray(32));
  return Buffer.concat([Buffer.from('Salted__'), salt, cipher.update(text), cipher.final()]).toString(
    'base64',
  );
}

/** Returns what the device of a long-standing customer stores: 2 MB of texts and 500 transactions. */
function fullSizeState(passphrase: string): {
  plain: Record<string, string>;
  secure: Record<string, string>;
} {
  const text = 'Una frase de longitud corriente para una pantalla. ';
  const table = Object.fromEntries(
    Array.from({ length: 5_000 }, (_, index) => [`server_text_${index}`, text.repeat(3)]),
  );
  const transactions = Array.from({ length: 500 }, (_, id) => ({
    id,
    type: 'BUY',
    status: 'COM',
    crypto_amount: '0.00123456',
    crypto_currency: 'BTC',
    fiat_amount: '123456.78',
    created_at: '2026-12-01T12:00:00Z',
    details: { gateway: 'balance', fee: '12.34', note: text.repeat(4) },
  }));
  const slice = {
    isLoading: false,
    error: false,
    fetched: true,
    data: { data: transactions },
    updatedAt: '1',
  };
  return {
    plain: { 'persist:translates': JSON.stringify({ data: { es: table, pt: table } }) },
    secure: { 'persist:root:transactions': encrypt(JSON.stringify(slice), passphrase) },
  };
}

async function store(page: Page, state: Record<string, Record<string, string>>): Promise<void> {
  await page.evaluate(
    (stores) =>
      new Promise<void>((resolve) => {
        const opening = indexedDB.open('zelto');
        opening.onsuccess = () => {
          const transaction = opening.result.transaction(Object.keys(stores), 'readwrite');
          for (const [name, items] of Object.entries(stores)) {
            for (const [key, value] of Object.entries(items)) transaction.objectStore(name).put(value, key);
          }
          transaction.oncomplete = () => resolve();
        };
      }),
    state,
  );
}

const PIN_SCREEN = '[data-testid="input-keyboard-1"]';

async function medianTimeToShow(context: BrowserContext, url: string, selector: string): Promise<number> {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    const page = await context.newPage();
    times.push(await timeToShow(page, url, selector));
    await page.close();
  }
  return median(times);
}

console.log('Building the application and the bare page …');
await exportBuild('dist/bench');
await exportBuild('../../../dist/bare', 'scripts/bench/bare');

const [load = 0] = loadavg();
if (!(await raisePriority()) && load > cpus().length / 2) {
  console.log('Something else keeps this machine busy: the times are too long, and their ratios say little.');
}
const sandbox = await startSandbox({ port: 4010 });
const application = await serve('dist/bench');
const bare = await serve('dist/bare');
const browser = await chromium.launch({ executablePath: findBrowser() });

const unknown = { time: Number.NaN, work: Number.NaN };
const [bareScreen = unknown, firstScreen = unknown] = await firstScreens(browser, [
  { url: bare.url, selector: '[data-testid="first"]' },
  { url: application.url, selector: '[data-testid="btn-login"]' },
]);
// Other work on the machine slows down even processes with priority, so the time limits are raised
// accordingly.
const slowness = Math.max(1, bareScreen.work / BARE_WORK);
report('bare page: first screen', bareScreen.time, 'ms');
report('application: first screen', firstScreen.time, 'ms', bareScreen.time + 350 * slowness);
report('bare page: its work', bareScreen.work, 'ms');
report('application: its work', firstScreen.work, 'ms', bareScreen.work * 4);

const scripts = 'dist/bench/_expo/static/js/web';
const first = readFileSync('dist/bench/index.html', 'utf8').match(/index-\w+\.js/)?.[0] ?? '';
report('application: first script', statSync(join(scripts, first)).size / 1e6, 'MB', 3.5);
const files = readdirSync(scripts).filter((name) => name.endsWith('.js'));
report('application: all scripts', files.length, 'files');

const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'es-AR' });
const page = await signIn(context, application.url);

const unlocks: number[] = [];
for (let round = 0; round < ROUNDS; round += 1) {
  await page.reload();
  await page.locator(PIN_SCREEN).waitFor();
  await typePin(page, PIN.slice(0, -1));
  const start = performance.now();
  await page.getByTestId(`input-keyboard-${PIN.at(-1)}`).click();
  await page.getByTestId('btn-tab-home').waitFor();
  unlocks.push(performance.now() - start);
}
report('from the sixth digit of the PIN to the home', median(unlocks), 'ms');

await page.goto(`${application.url}/products/zeltotrade/operate/BTC_USDT/buy`);
await page.locator(PIN_SCREEN).waitFor();
await typePin(page);
await page.getByTestId('order-unit_price').waitFor();
// Closes explanations that are shown once, because they would intercept the typing.
await page.addLocatorHandler(explanationCloseButton(page), (close) => close.click());
const market = await measureMarket(page, sandbox.control);
report('order book and prices, 100 messages a second each', market.load, '%', 33 * slowness);
report('typing an amount meanwhile', market.typing, 'ms', 50 * slowness);
report('memory that it takes in ten seconds', market.growth, 'MB', 1);

// If the access token expired during the measurement, the PIN would have to be typed again and the page
// wouldn't be idle.
sandbox.control.setTokenLifetimes({ access: 86_400 });
const watched = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'es-AR' });
await watched.clock.install();
const watchedPage = await signIn(watched, application.url);
// The home screen loads stale data again every five minutes. Prices that fail to load are requested sooner
// (`usePricesWatchdog`).
const home = await measureRequests(watchedPage, sandbox.control);
report('requests of an open home', home.atRest, 'a minute', 3);
report('the same while the back ends are down', home.whileDown, 'a minute', 4.5);
await watchedPage.goto(`${application.url}/buy/BTC`);
await watchedPage.locator(PIN_SCREEN).waitFor();
await typePin(watchedPage);
await watchedPage.getByTestId('btn-balance').click();
await watchedPage.getByRole('textbox').first().fill('20000');
await watchedPage.getByRole('button', { name: 'Ver el cambio' }).click();
// Five readings and a quote tell what the purchase costs and whether the balance covers it. Each is loaded
// again after 30 seconds.
const purchase = await measureRequests(watchedPage, sandbox.control);
report('requests of an open purchase', purchase.atRest, 'a minute', 14);
report('the same while the back ends are down', purchase.whileDown, 'a minute', 10);
await watched.close();

const newCustomerStart = await medianTimeToShow(context, application.url, PIN_SCREEN);
report('start with a new customer’s state', newCustomerStart, 'ms');
await store(page, fullSizeState('sandbox-state-passphrase-0123456789-abcdefghijklmn'));
report(
  'start with 2 MB of texts and 500 transactions',
  await medianTimeToShow(context, application.url, PIN_SCREEN),
  'ms',
  newCustomerStart + 150 * slowness,
);

await browser.close();
await sandbox.close();
process.exit();
