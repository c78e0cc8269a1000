import type { Page } from '@playwright/test';
import { button, field, text } from './faults/steps';
import { expect, test } from './fixtures';
import { signIn } from './signIn';

const CARD = '/products/card';

/** From the offer; the welcome ends with "Got it", which is pressed as those of all explanations are. */
async function takeOffer(page: Page) {
  await page.getByRole('checkbox').last().click();
  await button(page, 'Request virtual card').click();
}

test('a card is had at once, and the plastic one comes, is activated and pays', async ({ page, sandbox }) => {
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
  await page.getByRole('textbox', { name: 'Number 1' }).waitFor();
  const digits = sandbox.lastMessage(email, 'push')?.body?.slice(-4) ?? '';
  await page.keyboard.type(digits);
  await field(page, 'card-pin-new').fill('2580');
  await field(page, 'card-pin-repeat').fill('2580');
  await button(page, 'Create PIN').click();
  await expect(text(page, `•••• ${digits}`)).toBeVisible();
  expect(sandbox.payByCard(email, 'Kiosco', '1000').state).toBe('success');
});

test('what the card service refuses is corrected, and a lost card is frozen in one press', async ({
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
  await expect(text(page, 'Frozen card')).toBeVisible();
  expect(sandbox.payByCard(email, 'Banca', '1').state).toBe('rejected_by_zelto');
  await field(page, 'btn-unpause').click();
  await field(page, 'btn-pause').waitFor();
});
