import type { Page } from '@playwright/test';
import { getCardHolder } from '../sandbox/world/card/holders';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { button, field, text } from './steps';
import { simulatePhoneSleep } from './visibility';

const CARD = '/products/card';

/**
 * Requests a virtual card on the offer screen. The "Got it" button of the welcome that follows is pressed by
 * the handler that closes explanations.
 */
async function takeOffer(page: Page) {
  await page.getByRole('checkbox').last().click();
  await button(page, 'Request virtual card').click();
}

test('a virtual card is ready at once, and the plastic one arrives, is activated and pays', async ({
  page,
  sandbox,
}) => {
  const email = 'argentina@zelto.test';
  await signIn(page, email, CARD);
  await takeOffer(page);
  await button(page, 'Continue').click();
  await field(page, 'btn-show-data').waitFor();
  await button(page, 'Request your physical card').click();
  await button(page, 'Continue').click();
  await button(page, 'Request card').click();
  await expect(text(page, "We're preparing your card")).toBeVisible();

  sandbox.advance({ days: 5 });
  await page.clock.setSystemTime(sandbox.now());
  await signIn(page, email, CARD);
  await expect(text(page, 'Your card has arrived!')).toBeVisible();
  await button(page, 'Activate card').click();
  const first = page.getByRole('textbox', { name: 'Number 1' });
  await first.fill('0');
  await first.fill('');
  const digits = sandbox.lastMessage(email, 'push')?.body?.slice(-4) ?? '';
  await page.keyboard.type(digits);
  await field(page, 'card-pin-new').fill('2580');
  await field(page, 'card-pin-repeat').fill('2508');
  await expect(text(page, "The PINs don't match. Try again")).toBeVisible();
  await field(page, 'card-pin-repeat').fill('2580');
  await button(page, 'Create PIN').click();
  await expect(text(page, `•••• ${digits}`)).toBeVisible();
  expect(sandbox.payByCard(email, 'Kiosco', '1000').state).toBe('success');
});

test('the customer corrects what the card service refuses, and freezes a lost card with one press', async ({
  page,
  sandbox,
}) => {
  const email = 'brasil@zelto.test';
  await signIn(page, email, CARD);
  await takeOffer(page);
  await button(page, "Change: Mother's name").click();
  await page.getByRole('textbox', { name: "Mother's name" }).fill('Maria da Silva');
  await button(page, 'Continue').click();
  sandbox.failNext('/card-br/api/v1/users/', 400, { detail: 'invalid_phone_number_error' });
  await button(page, 'Confirm data').click();
  await expect(text(page, 'Check your phone number and try again')).toBeVisible();
  await button(page, 'Request virtual card').click();
  await expect(text(page, 'Maria da Silva')).toBeVisible();
  await button(page, 'Confirm data').click();
  await button(page, 'Continue').click();

  await field(page, 'btn-pause').click();
  await expect(page.getByRole('alert').filter({ hasText: 'Frozen card' })).toBeVisible();
  expect(sandbox.payByCard(email, 'Banca', '1').state).toBe('rejected_by_zelto');
  await field(page, 'btn-unpause').click();
  await field(page, 'btn-pause').waitFor();
});

test('a new payment is listed when the card screen opens, and a link with its id shows its details', async ({
  page,
  sandbox,
}) => {
  const email = 'tarjeta@zelto.test';
  await signIn(page, email);
  const tab = (name: string) => page.getByRole('tab', { name }).click();
  await tab('Card');
  await field(page, 'btn-zeltocard-activity').waitFor();
  await tab('Home');
  sandbox.payByCard(email, 'Kiosco Luna', '1000');
  await tab('Card');
  await expect(text(page, 'Kiosco Luna')).toBeVisible();

  // The list of all payments is loaded when it opens, and its second page right after that.
  sandbox.payByCard(email, 'Panadería Azul', '500');
  await openScreen(page, 'ZeltoCardMovements');
  await expect(text(page, 'Panadería Azul')).toBeVisible();
  await expect
    .poll(() => sandbox.requests('/card-ar/api/v1/transactions/').some(({ query }) => query.offset === '20'))
    .toBe(true);

  for (const shop of ['Librería Sol', 'Café Mar']) {
    await openScreen(page, 'ZeltoCardMovements', { id: sandbox.payByCard(email, shop, '2000').id });
    await expect(page.getByRole('dialog', { name: shop })).toBeVisible();
  }
});

test('adds a payment to the open list when a push notification reports it', async ({ page, sandbox }) => {
  const email = 'tarjeta@zelto.test';
  const getTransactionRequests = () => sandbox.requests('/card-ar/api/v1/transactions/');
  await signIn(page, email);
  await openScreen(page, 'ZeltoCardMovements');
  // The list loads its second page by itself.
  await expect
    .poll(() => getTransactionRequests().find(({ query }) => query.offset === '20')?.status)
    .toBe(200);
  sandbox.payByCard(email, 'Feria del Libro', '700');
  sandbox.push(email, { title: 'Your card has paid' });
  await expect(field(page, 'card-movements')).toContainText('Feria del Libro');
});

test("the tracking of a card's shipment is up to date after the phone was asleep", async ({
  page,
  sandbox,
}) => {
  const email = 'tarjeta@zelto.test';
  const trackingCode = getCardHolder(sandbox.customer(email), sandbox.world).orders.at(-1)?.code;
  sandbox.planShipment(email, [{ after: {}, status: 'IN_TRANSIT' }]);
  await page.clock.install();
  await signIn(page, email);
  await openScreen(page, 'ZeltoCardShipmentTracking', { trackingCode });
  await expect(text(page, 'Your card is on its way')).toBeVisible();
  sandbox.planShipment(email, [{ after: {}, status: 'START_OF_CUSTODY' }]);
  await simulatePhoneSleep(page, 45_000);
  await expect(text(page, 'Pick up your card')).toBeVisible();
});

test('finds a payment on any page of the list, which starts from the top again at the next visit', async ({
  page,
  sandbox,
}) => {
  const email = 'tarjeta@zelto.test';
  sandbox.payByCard(email, 'Joyería Única', '100');
  for (let day = 0; day < 40; day++) sandbox.payByCard(email, 'Kiosco Luna', '100');
  // Cash withdrawals earn no cashback, so the first pages contain nothing for the list of cashback.
  for (let day = 0; day < 45; day++) sandbox.payByCard(email, 'Cajero', '1', true);
  const offsets = () => sandbox.requests('/card-ar/api/v1/transactions/').map(({ query }) => query.offset);
  await signIn(page, email, CARD);
  await field(page, 'btn-zeltocard-activity').waitFor();
  await openScreen(page, 'ZeltoCardMovements');
  const search = page.getByPlaceholder('Search for a store');
  await search.fill('joyeria unica');
  await expect(text(page, 'Joyería Única')).toBeVisible();
  await search.fill('nobody');
  await expect(text(page, 'There are no movements with these filters')).toBeVisible();
  expect(offsets()).toContain('80');
  await openScreen(page, 'CashbackMovementsCard');
  await expect(text(page, 'Cashback from Kiosco Luna')).toBeVisible();

  await page.goBack();
  await page.goBack();
  await field(page, 'btn-zeltocard-activity').waitFor();
  sandbox.clearRequests();
  await openScreen(page, 'ZeltoCardMovements');
  await expect.poll(offsets).toContain('0');
  await page.goBack();
  await field(page, 'btn-zeltocard-activity').waitFor();
  // The list loads one more page when its end is rendered, but not all pages of the last visit.
  expect(offsets()).not.toContain('80');
});

test("offers to retry, not to request a new card, when the customer's card can't be loaded", async ({
  page,
  sandbox,
}) => {
  sandbox.failNext('*/dashboard/zelto-card-user-info/', 503);
  await signIn(page, 'tarjeta@zelto.test');
  await button(page, 'Retry').click();
  await expect(text(page, /•••• \d{4}/)).toBeVisible();
  await page.getByTestId('btn-dash-balance-visible').click();
  // Hiding the balance also hides its value in the local currency.
  await expect(text(page, /^\*{4}\sARS$/)).toBeVisible();
});
