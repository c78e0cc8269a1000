import type { Page } from '@playwright/test';
import { createAddress } from '../sandbox/world/addresses';
import { getTransactions } from '../sandbox/world/transactions';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { field, text, typeOnKeypad } from './steps';
import { simulatePhoneSleep } from './visibility';

const email = 'mexico@zelto.test';
const CHANGED = 'The price or the fee has changed. Check the details and confirm again.';

/** Returns the amount after the fee that the confirmation shows, for example "≈ $ 11,370.25". */
async function readAmount(page: Page): Promise<number> {
  const amountText = await text(page, /^≈\s\$/).innerText();
  return Number(amountText.replace(/[^\d.]/g, ''));
}

test('after a night in which the price fell and money arrived, the sale is booked as it was confirmed', async ({
  page,
  sandbox,
}) => {
  const customer = sandbox.customer(email);
  const sent = () => sandbox.requests('/main/api/v3/transactions/', 'POST').length;
  const lastMovement = () => getTransactions(customer, sandbox.world)[0];
  await signIn(page, email);
  await openScreen(page, 'CashOutAmountGlobal', { ticker: 'BTC', gateway: 'mercadopago' });
  await typeOnKeypad(page, '0.01');
  await field(page, 'btn-cash-out-global-amount-continue').click();
  await field(page, 'input-mercadopago-email').fill('ana@zelto.test');
  await field(page, 'btn-cash-out-global-account-continue').click();
  await expect(text(page, 'Zelto fee 2%')).toBeVisible();
  const inTheEvening = await readAmount(page);

  await page.clock.install();
  sandbox.advance({ hours: 12 });
  sandbox.changeFee('mercadopago', 'SELL', '5');
  sandbox.receive(email, '0.5', 'ETH');
  // A customer who wakes the phone may press before the application has loaded anything.
  for (const reading of ['rates', 'transactions/gateways']) sandbox.slow(`/api/v3/${reading}/`, 3_000);
  await page.clock.fastForward('12:00:00');
  const sell = field(page, 'btn-cash-out-global-confirm-continue');
  await sell.click();
  await expect(text(page, CHANGED)).toBeVisible();
  expect(sent()).toBe(0);
  sandbox.clearFaults();

  await expect(text(page, 'Zelto fee 5%')).toBeVisible();
  const inTheMorning = await readAmount(page);
  expect(inTheMorning).toBeLessThan(0.96 * inTheEvening);
  // Presses are ignored for half a second after the price has changed, so that the customer can read the new
  // one.
  await page.clock.runFor(500);
  await sell.click();
  await expect(text(page, 'Successful withdrawal!')).toBeVisible();
  // Prices change every ten seconds, so the booked amount may differ a little.
  expect(Number(lastMovement()?.amount) / inTheMorning).toBeCloseTo(1, 2);

  // The coins that have arrived can be sent, at the current network fee.
  const { address = '' } = createAddress(
    sandbox.customer('argentina@zelto.test'),
    'ETH',
    'polygon',
    sandbox.world,
  );
  await openScreen(page, 'SendCryptoAmount', { currency: 'ETH', network: 'polygon', address });
  await typeOnKeypad(page, '0.4');
  await field(page, 'btn-send-crypto-amount').click();
  await field(page, 'send-confirm-accept').click();
  await expect(text(page, '0.40003226 ETH')).toBeVisible();
  sandbox.changeNetworkFee('polygon', 31);
  const send = field(page, 'btn-send-confirm');
  await send.click();
  await expect(text(page, 'The fee is 0.01.')).toBeVisible();
  await expect(text(page, '0.41 ETH')).toBeVisible();
  await page.clock.runFor(500);
  await send.click();
  await expect(text(page, 'Transfer in process')).toBeVisible();
  expect(lastMovement()).toMatchObject({ txn_type: 'SEND', network_fee: '0.01' });
});

test('a deposit without a confirmation screen is only sent with the fee that the customer has seen', async ({
  page,
  sandbox,
}) => {
  const sent = () => sandbox.requests('/main/api/v3/transactions/', 'POST');
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'CashInAmount', { gateway: 'mercadopago' });
  await typeOnKeypad(page, '20000');
  await expect(text(page, 'Zelto Fee: 4,5%: $ 900,00')).toBeVisible();
  sandbox.changeFee('mercadopago', 'DEPOSIT', '9');
  sandbox.slow('/api/v3/transactions/gateways/', 1_000);
  await simulatePhoneSleep(page, 100_000);
  const continueButton = field(page, 'btn-cash-in-amount-continue');
  await continueButton.click();
  await expect(text(page, CHANGED)).toBeVisible();
  expect(sent()).toEqual([]);
  await expect(text(page, 'Zelto Fee: 9%: $ 1.800,00')).toBeVisible();
  // Presses are ignored for half a second after the fee has changed.
  await page.clock.runFor(500);
  await continueButton.click();
  await expect.poll(sent).toHaveLength(1);
});
