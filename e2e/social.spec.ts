import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { signIn } from './signIn';

const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first();

test('the feed continues after a page that failed to load, and keeps its position when the customer comes back from a post', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test');
  // An explanation that is shown once can take the first press, so the steps are repeated.
  await expect(async () => {
    const social = page.getByRole('button', { name: 'Social' });
    if (await social.isVisible()) await social.click({ timeout: 2000 });
    await page.getByRole('button', { name: 'Begin' }).click({ timeout: 5000 });
  }).toPass();
  await expect(shown(page, 'Tres cosas para tener claras')).toBeVisible();

  interface Request {
    variables: { request: { cursor?: string; profileIds?: string[] } };
  }
  const cursors = () =>
    sandbox
      .requests('/lens/v1')
      .map(({ body }) => (body as Request).variables.request)
      .filter(({ profileIds = [] }) => profileIds.length > 1)
      .map(({ cursor }) => cursor);
  const readOnUntil = (asked: unknown[]) =>
    expect
      .poll(
        async () => {
          if (cursors().length < asked.length) {
            // The list loads the next page only when its end is reached anew, so this scrolls up first.
            await page.mouse.wheel(0, -300);
            await page.mouse.wheel(0, 5000);
          }
          return cursors();
        },
        // Scrolling again before the request has arrived would send a second one.
        { intervals: [1000] },
      )
      .toEqual(asked);
  sandbox.failNext('/lens/v1', 503);
  await page.mouse.move(200, 400);
  await readOnUntil([undefined, '10']);
  await page.getByRole('button', { name: 'Retry' }).filter({ visible: true }).last().click();
  await readOnUntil([undefined, '10', '10', '20']);

  await shown(page, /Lightning tardó|llaves|Recife|satoshi|bloques/).click();
  await expect
    .poll(() => sandbox.requests('/lens/v1').at(-1)?.body)
    .toMatchObject({ operationName: 'CommentFeed' });
  await page.goBack();
  await page
    .getByRole('link', { name: /Ana Suárez|Zelto|Bloco/ })
    .filter({ visible: true })
    .first()
    .click();
  await expect(shown(page, 'Followers')).toBeVisible();
  await page.getByRole('button', { name: 'Picture' }).filter({ visible: true }).first().click();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.goBack();
  // The list keeps its position: its first page wasn't requested again.
  expect(cursors().filter((cursor) => cursor === undefined)).toHaveLength(1);
});

test("the wallet's feed opens a profile, and going back leads to the wallet again", async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane');
  await page.getByRole('button', { name: 'Social' }).filter({ visible: true }).first().click();
  await page.getByRole('button', { name: 'Empezar' }).filter({ visible: true }).click();
  await page
    .getByRole('link', { name: /Ana Suárez|Zelto|Bloco/ })
    .filter({ visible: true })
    .first()
    .click();
  await expect(shown(page, 'Followers')).toBeVisible();
  expect(sandbox.requests('/lens/v2').length).toBeGreaterThan(0);
  await page.goBack();
  await page.getByRole('button', { name: 'Back' }).filter({ visible: true }).click();
  await expect(page.getByTestId('total')).toBeVisible();
});

test('a feed without a response shows an error after a minute, and is requested again at the next visit', async ({
  page,
  sandbox,
}) => {
  const open = () => page.getByRole('button', { name: 'Social' }).filter({ visible: true }).first().click();
  const countRequests = () => sandbox.requests('/lens/v2').length;
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane');
  const hung = sandbox.hold('/lens/v2');
  await open();
  await page.getByRole('button', { name: 'Empezar' }).filter({ visible: true }).click();
  await hung.arrived;
  await page.getByRole('button', { name: 'Back' }).filter({ visible: true }).click();
  const again = sandbox.hold('/lens/v2');
  await open();
  await again.arrived;
  expect(countRequests()).toBe(2);
  await page.clock.fastForward(60_000);
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('link', { name: /Ana Suárez|Zelto|Bloco/ }).first()).toBeVisible();
});
