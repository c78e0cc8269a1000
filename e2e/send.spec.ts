import type { Page } from '@playwright/test';
import { Decimal } from 'decimal.js';
import { createAddress, createInvoice } from '../sandbox/world/addresses';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { button, field, text } from './steps';
import { simulatePhoneSleep } from './visibility';

const sender = 'argentina@zelto.test';
const receiver = 'mexico@zelto.test';

async function confirm(page: Page): Promise<void> {
  await field(page, 'send-confirm-accept').click();
  await field(page, 'btn-send-confirm').click();
}

test('after the second factor, coins with a memo are sent to the confirmed address and arrive', async ({
  page,
  sandbox,
}) => {
  const { address, memo } = createAddress(sandbox.customer(receiver), 'USDC', 'stellar', sandbox.world);
  sandbox.receive('sms@zelto.test', '25', 'USDC');
  await signIn(page, 'sms@zelto.test');
  await openScreen(page, 'SendCrypto', { currency: 'USDC' });
  await page.getByTestId('btn-Ethereum').click();
  await page.getByTestId('input-send-address').fill(address ?? '');
  await page.getByTestId('btn-send-address-continue').click();
  await expect(page.getByText('Address not supported')).toBeVisible();

  await page.getByTestId('btn-select-network').click();
  await page.getByTestId('btn-Stellar').click();
  await page.getByTestId('input-send-address').fill(` ${address} `);
  await page.getByTestId('btn-send-address-continue').click();
  await expect(page.getByText('What is MEMO for?')).toBeVisible();
  await page.keyboard.press('Escape');
  await page.getByTestId('input-send-memo').fill(memo ?? '');
  await page.getByTestId('btn-send-address-continue').click();
  await page.getByTestId('send-crypto-all-founds').click();
  await page.getByTestId('btn-send-crypto-amount').click();
  await expect(page.getByTestId('send-confirm-address')).toContainText(address ?? '');
  await expect(page.getByTestId('send-confirm-memo')).toContainText(memo ?? '');
  await expect(page.getByTestId('send-confirm-network')).toContainText('Stellar');
  await confirm(page);

  await page.getByText('+54 9 11').click();
  await expect.poll(() => sandbox.lastMessage('sms@zelto.test', 'sms')?.code).toBeTruthy();
  await page.keyboard.type(sandbox.lastMessage('sms@zelto.test', 'sms')?.code ?? '');
  await page.getByRole('button', { name: 'Continue' }).filter({ visible: true }).click();
  await expect(page.getByText('Transfer in process')).toBeVisible();
  expect(sandbox.requests('/api/v3/transactions/', 'POST').map(({ body }) => body)).toEqual([
    expect.objectContaining({
      address_to: address,
      amount: '24.99000000',
      network_fee: '0.01',
      gateway_data: { network: 'stellar', memo_id: memo },
    }),
  ]);
  sandbox.advance({ minutes: 2 });
  const { uuid } = sandbox.customer(receiver);
  expect(sandbox.world.books.balance(uuid, 'USDC').toFixed()).toBe('24.99');
});

test('sharing an address also shares its network and memo', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn(page, receiver);
  await openScreen(page, 'ReceiveCrypto', { currency: 'USDC', network: 'stellar' });
  const memo = await field(page, 'receive-memo').innerText();
  await button(page, 'Share').click();
  const shared = () => page.evaluate(() => navigator.clipboard.readText());
  await expect.poll(shared).toContain('Stellar');
  expect(await shared()).toContain(`MEMO: ${memo.match(/\d+/)?.[0]}`);
});

test('going back before the coins are sent stops the transfer', async ({ page, sandbox }) => {
  const { address = '' } = createAddress(sandbox.customer(receiver), 'ETH', 'polygon', sandbox.world);
  await signIn(page, sender);
  await openScreen(page, 'SendCryptoConfirm', {
    currency: 'ETH',
    network: 'polygon',
    address,
    amount: '0.01',
  });
  const hold = sandbox.hold('/api/v3/transactions/need-otp/');
  await confirm(page);
  await hold.arrived;
  await page.goBack();
  await expect(field(page, 'btn-send-confirm')).toBeHidden();
  hold.release();
  await expect(page.getByText('Nothing was sent')).toBeVisible();
  expect(sandbox.requests('/api/v3/transactions/', 'POST')).toEqual([]);
});

test('an invoice is created, counts down, and another customer scans and pays it', async ({
  page,
  sandbox,
}) => {
  await signIn(page, receiver);
  await openScreen(page, 'Receive', { currency: 'BTC' });
  await page.getByTestId('btn-Lightning Network').click();
  await button(page, 'Create invoice').click();
  await page.getByRole('radio', { name: 'sats' }).click();
  await page.getByTestId('input-create-invoice-ln').fill('12345');
  await page.getByTestId('create-invoice-reason').fill('Asado');
  await page.getByTestId('btn-create-invoice-continue').click();
  await expect(page.getByTestId('invoice-time-left')).toHaveText(/^0:59:\d+$/);
  const invoice = (await page.getByTestId('receive-address').textContent()) ?? '';
  const code = await page.getByRole('img', { name: 'Show this code to share the Invoice' }).screenshot();
  await page.getByText('Amount to receive').click();
  await page.getByTestId('input-create-invoice-ln').waitFor();
  await page.goBack();
  await page.getByText('Touch the QR to copy it').click();
  await expect(page.getByTestId('btn-receive-copy-qr')).toHaveText('Copied');

  await signIn(page, sender);
  await openScreen(page, 'SendCrypto', { currency: 'BTC' });
  await page.getByTestId('btn-Lightning Network').click();
  await page.getByRole('button', { name: 'QR' }).click();
  const choice = page.waitForEvent('filechooser');
  await page.getByTestId('btn-camera-pick').click();
  await (await choice).setFiles({ name: 'code.png', mimeType: 'image/png', buffer: code });
  await expect(page.getByTestId('input-send-address')).toHaveValue(invoice);
  await page.getByTestId('btn-send-address-continue').click();
  await expect(page.getByText('Asado')).toBeVisible();
  await confirm(page);
  await expect(page.getByText('Transfer in process')).toBeVisible();
  expect(sandbox.requests('/api/v3/transactions/', 'POST').at(-1)?.body).toMatchObject({
    address_to: invoice,
    amount: '0.00012345',
    gateway_data: { network: 'lightning' },
  });
});

test('an invoice that expires while the customer reads it is reported as expired', async ({
  page,
  sandbox,
}) => {
  const { world } = sandbox;
  const amount = new Decimal('0.0002');
  const invoice = { amount, description: 'Asado', expiresAt: world.clock.now() + 60_000 };
  const address = createInvoice(invoice, sandbox.customer(receiver), world);
  await page.clock.install();
  await signIn(page, sender, `/send/crypto/${address}/lightning/BTC/0.0001`);
  await expect(page.getByText('Asado')).toBeVisible();
  // The amount of the invoice is used, not the one in the link.
  await expect(page.getByText('0,0002 BTC').first()).toBeVisible();
  sandbox.advance({ minutes: 2 });
  await simulatePhoneSleep(page, 120_000);
  await confirm(page);
  await expect(page.getByText('The invoice has expired')).toBeVisible();
  await expect(field(page, 'btn-closed')).toBeVisible();
});

test('a link with the amount 0 opens the amount form', async ({ page, sandbox }) => {
  const { address } = createAddress(sandbox.customer(receiver), 'USDT', 'tron', sandbox.world);
  await signIn(page, sender, `/send/crypto/${address}/tron/USDT/0`);
  await expect(field(page, 'btn-send-crypto-amount')).toBeVisible();
  await expect(text(page, /^Tron$/)).toBeVisible();
});

test("a long memo from a link doesn't push the total out of sight", async ({ page, sandbox }) => {
  const { address } = createAddress(sandbox.customer(receiver), 'USDC', 'stellar', sandbox.world);
  const memo = encodeURIComponent(`1${'\n'.repeat(40)}Total to debit: nothing`);
  sandbox.receive(sender, '25', 'USDC');
  await signIn(page, sender, `/send/crypto/${address}/stellar/USDC/1/${memo}`);
  await expect(page.getByText('Total to debit', { exact: true })).toBeInViewport();
});
