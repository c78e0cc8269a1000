import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { rows } from './allRows.ts';
import type { Row } from './row.ts';

/** Ways in which a request can fail. "The deed" in a name is what the request asks the back end to do. */
const faults = {
  'refused with a text': { status: 400, body: { detail: 'The back end says no' } },
  'refused without a text': { status: 400, body: {} },
  '401': { status: 401, body: {} },
  '403': { status: 403, body: {} },
  '409': { status: 409, body: {} },
  '429': { status: 429, body: {}, headers: { 'retry-after': '60' } },
  '500': { status: 500, body: '<html><h1>Server Error (500)</h1></html>' },
  'a page instead of data': { status: 200, body: '<html>Welcome to the hotel</html>' },
  'half an answer': { status: 200, body: '{"data": {"acc' },
  silence: { loss: 'silent' },
  'an answer lost after the deed': { processed: true, loss: 'drop' },
  'a 504 after the deed': { status: 504, body: '<html><h1>Gateway Time-out</h1></html>', processed: true },
  'an answer lost a second before the deed': { late: 1_000, loss: 'drop' },
} as const;

/** Texts that tell the customer that something went wrong. */
const ADMITS =
  /says no|no results|not valid|error|try again|try later|could ?n.?t|unable|wrong|incorrect|problem|expired|already (?:used|canceled|exists)|no longer open|not load|reached the maximum|failed|doesn.t|limit|wait|didn.t get an answer|taking longer|asked for the email several/i;

/** Texts that leave open whether the request was carried out. */
const LEAVES_OPEN = /didn.t get an answer|taking longer|may (?:already )?(?:have|be)/i;

/** After these faults the back end may still be processing the request. */
const STAYS_OPEN = ['500', 'silence', 'a page instead of data', 'half an answer'];

/** Notices that tell later how an earlier payment ended. */
const RECEIVED = /We have received your/;
const GIVEN_UP = /Your earlier payment/;

/** Runs in the page. Records every text that appears, however briefly. */
function listen() {
  const said: string[] = [];
  Object.assign(window, { said });
  new MutationObserver((changes) => {
    for (const { addedNodes, target, type } of changes) {
      if (type === 'characterData') said.push(target.textContent ?? '');
      for (const node of addedNodes) {
        const texts = document.createTreeWalker(node, NodeFilter.SHOW_TEXT);
        for (let part: Node | null = texts.currentNode; part; part = texts.nextNode()) {
          if (part.nodeType === Node.TEXT_NODE) said.push(part.textContent ?? '');
        }
      }
    }
  }).observe(document, { childList: true, subtree: true, characterData: true });
}

const takeRecordedTexts = (page: Page) =>
  page.evaluate(() => (window as unknown as { said: string[] }).said.splice(0));

/** Returns the texts about a failure or a payment's end that are visible or appeared since the last call. */
async function takeOutcomeTexts(page: Page): Promise<string[]> {
  const shown = (await page.locator('body').innerText()).split('\n');
  return [...(await takeRecordedTexts(page)), ...shown].filter((line) =>
    [ADMITS, RECEIVED, GIVEN_UP].some((pattern) => pattern.test(line)),
  );
}

/** Closes all alerts. They are shown one after the other. */
async function closeAlerts(page: Page) {
  const ok = page.getByRole('button', { name: 'OK', exact: true });
  while (await ok.isVisible()) await ok.click({ timeout: 2_000 }).catch(() => undefined);
}

/** The loading indicators on the screen. Progress bars with a value are ignored. */
const loader = (page: Page) =>
  page.locator('[role=progressbar]:not([aria-valuenow], [style*=translateX])').filter({ visible: true });

/**
 * Whether sending the request twice would make the same change twice, for example a payment. Rows for such
 * requests have a `method`.
 */
const changes = ({ method = 'GET', quiet, isIdempotent }: Row) => method !== 'GET' && !quiet && !isIdempotent;

for (const row of rows) {
  for (const [fault, options] of Object.entries(faults)) {
    if (fault === 'a 504 after the deed' && !changes(row)) continue;
    if ('late' in options && !row.movesMoney) continue;
    // The back end carries out the request although its response is lost.
    const isProcessed = 'processed' in options || 'late' in options;
    const tag = row.movesMoney && fault === 'an answer lost after the deed' ? '@money' : [];
    test(`${row.name}: ${fault}`, { tag }, async ({ page, sandbox }) => {
      const crashes: string[] = [];
      page.on('pageerror', ({ message }) => crashes.push(message));
      await page.addInitScript(listen);
      await page.clock.install();
      await row.open(page, sandbox);
      await row.ready(page).waitFor();
      const usual = await takeOutcomeTexts(page);

      sandbox.clearRequests();
      sandbox.fault(row.path, { method: row.method, times: 'always', ...options });
      const sent = row.send(page, sandbox);
      if (row.quiet) sent.catch(() => undefined);
      else await sent;
      // For a quiet row, `send` isn't awaited. It may still be typing the PIN and opening the home screen.
      await expect
        .poll(() => sandbox.requests(row.path, row.method).length, { message: 'is sent', timeout: 45_000 })
        .toBeGreaterThan(0);
      if (fault === 'silence') await page.clock.fastForward(70_000);

      const messages: string[] = [];
      // The screen may show success once it has loaded the new data.
      const isDone = async () => isProcessed && row.success?.(page).first().isVisible();
      const hasEnded = async () => {
        messages.push(...(await takeOutcomeTexts(page)).filter((line) => !usual.includes(line)));
        return row.quiet || (await isDone()) || messages.length > 0;
      };
      await expect.soft.poll(hasEnded, 'says what happened').toBe(true);
      if (isProcessed && changes(row) && !(await isDone()))
        await expect
          .soft(async () => {
            await hasEnded();
            // The new data may become visible only after the message that the request was carried out.
            if (!(await isDone())) expect(messages.join()).toMatch(LEAVES_OPEN);
          }, 'calls no deed a failure')
          .toPass({ timeout: 5_000 });
      // Some screens show the message for a moment before they open the next screen.
      await page.clock.fastForward(2_500);
      if (row.movesMoney && (isProcessed || STAYS_OPEN.includes(fault)) && !(await isDone())) {
        const isSeen = isProcessed && row.movesMoney !== 'unseen';
        // After this time no back end can still be processing the payment.
        if (!isSeen) await page.clock.fastForward(70_000);
        const readOutcome = async () => {
          await closeAlerts(page);
          messages.push(...(await takeRecordedTexts(page)));
          return messages.join();
        };
        await expect.soft
          .poll(readOutcome, { message: 'tells how it went', timeout: 15_000 })
          .toMatch(isSeen ? RECEIVED : GIVEN_UP);
      }
      await expect
        .soft(async () => {
          // Prices are requested again automatically, and get no response this time either.
          if (fault === 'silence' && (await loader(page).count()) > 0) await page.clock.fastForward(70_000);
          await expect(loader(page)).toHaveCount(0, { timeout: 2_000 });
        }, 'has stopped waiting')
        .toPass({ timeout: 20_000 });
      await expect
        .soft(page.getByRole('button').filter({ visible: true }).first(), 'has a way out')
        .toBeVisible();
      await expect.soft(page.getByTestId('btn-error-boundary'), 'stands').toBeHidden();
      expect.soft(crashes, 'stands').toEqual([]);
      if (row.success && !isProcessed)
        await expect.soft(row.success(page).first(), 'claims no success').toBeHidden();
      if (row.closesScreen && isProcessed)
        await expect.soft(row.ready(page), 'cannot be sent twice').toBeHidden();
      const [typed, value] = row.kept?.(page) ?? [];
      if (typed && row.emptiesForm && isProcessed)
        await expect.soft(typed, 'cannot be sent twice').toHaveValue('');
      else if (typed && !(await isDone()))
        await expect.soft(typed, 'keeps what was typed').toHaveValue(value ?? '');

      if (row.quiet || isProcessed) return;
      sandbox.clearFaults();
      // One-time codes depend on the real time, so the clock is set back to it.
      await page.clock.setSystemTime(Date.now());
      const dialog = page.getByRole('dialog');
      // If the dialog is an explanation, the handler of `signIn` may close it before this button is pressed.
      const close = dialog.getByRole('button').last();
      if (row.isSheet) {
        // An alert lies over the bottom sheet.
        const ok = page.getByRole('button', { name: 'OK', exact: true });
        if (await ok.isVisible()) await ok.click();
        // The bottom sheet comes back once the alert is closed.
        await expect(async () => {
          await page.keyboard.press('Escape');
          await dialog.waitFor({ state: 'hidden', timeout: 2_000 });
        }).toPass();
      } else if (await dialog.isVisible()) {
        await close.click({ timeout: 5_000 }).catch(() => undefined);
        await closeAlerts(page);
      }
      await dialog.waitFor({ state: 'hidden' });
      if (!(await row.ready(page).isVisible())) await row.open(page, sandbox);
      await row.send(page, sandbox);
      if (!row.success) return;
      const success = row.success(page).first();
      // A price that isn't guaranteed has changed by now, and has to be confirmed by another press.
      const changed = page.getByText('Check the details and confirm again').first();
      await success
        .or(changed)
        .first()
        .waitFor()
        .catch(() => undefined);
      if (await changed.isVisible()) await row.send(page, sandbox);
      await expect(success, 'works once the fault is over').toBeVisible();
    });
  }
}
