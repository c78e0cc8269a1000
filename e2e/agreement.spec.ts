import { createAddress } from '../sandbox/world/addresses';
import { house } from '../sandbox/world/books';
import { describePayment, startPayment } from '../sandbox/world/uma';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { button, field, text } from './steps';
import { simulatePhoneSleep } from './visibility';

const NIGHT = '08:00:00';
const NOT_AGREED = /^The recipient's details have changed/;

test('if a handle or a Pix key has a new owner since last night, that owner is shown before money is sent', async ({
  page,
  sandbox,
}) => {
  const sent = () => sandbox.requests('/api/v3/transactions/', 'POST');
  const [bruna, marisol] = ['brasil@zelto.test', 'mexico@zelto.test'].map(
    (email) => sandbox.customer(email).account,
  );
  if (!bruna || !marisol) throw new Error('They are customers');
  const { first_name, last_name, qz_tag } = bruna;
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  const gift = { receiver: { first_name, last_name, qz_tag }, currency: 'BTC', amount: '0.001', reason: '' };
  await openScreen(page, 'TagConfirm', gift);
  const countSearches = () =>
    sandbox.requests('/api/v3/contacts/search/').filter(({ status }) => status).length;
  await expect.poll(countSearches).toBe(1);
  await expect(text(page, `${first_name} ${last_name}`)).toBeVisible();
  Object.assign(marisol, { qz_tag });
  Object.assign(bruna, { qz_tag: 'bruna.new' });
  await page.clock.fastForward(NIGHT);
  await field(page, 'btn-tag-confirm-primary').click();
  await expect(text(page, NOT_AGREED)).toBeVisible();
  await expect(text(page, `${marisol.first_name} ${marisol.last_name}`)).toBeVisible();
  expect(sent()).toEqual([]);
  await field(page, 'btn-tag-confirm-primary').click();
  await expect(text(page, 'Successful transfer!')).toBeVisible();

  await signIn(page, 'brasil@zelto.test');
  await openScreen(page, 'CashOutConfirm', { gateway: 'pix', pixKey: 'ana@zelto.test', amount: '50' });
  await expect(text(page, 'Rafael Moreira')).toBeVisible();
  sandbox.clearRequests();
  const answer = { account_owner: 'Otávio Lima', pix_type: 'EMAIL' };
  sandbox.fault('/api/v3/pix/key-info/', { status: 200, body: answer });
  await page.clock.fastForward(NIGHT);
  await field(page, 'btn-cash-out-confirm-continue').click();
  await expect(text(page, NOT_AGREED)).toBeVisible();
  await expect(text(page, 'Otávio Lima')).toBeVisible();
  expect(sent()).toEqual([]);
});

test('the customer is told when the recipient changes, and a press at that moment sends nothing', async ({
  page,
  sandbox,
}) => {
  const [bruna, marisol] = ['brasil@zelto.test', 'mexico@zelto.test'].map(
    (email) => sandbox.customer(email).account,
  );
  if (!bruna || !marisol) throw new Error('They are customers');
  const { first_name, last_name, qz_tag } = bruna;
  await signIn(page, 'argentina@zelto.test');
  const { arrived, release } = sandbox.hold('/api/v3/contacts/search/');
  const gift = { receiver: { first_name, last_name, qz_tag }, currency: 'BTC', amount: '0.001', reason: '' };
  await openScreen(page, 'TagConfirm', gift);
  await text(page, `${first_name} ${last_name}`).waitFor();
  await arrived;
  Object.assign(bruna, { qz_tag: 'bruna.new' });
  Object.assign(marisol, { qz_tag });
  const send = field(page, 'btn-tag-confirm-primary');
  // Clicks as soon as the new recipient is rendered, like a customer who hasn't noticed the change yet.
  await send.evaluate((element, name) => {
    const watch = new MutationObserver(() => {
      if (!document.body.textContent.includes(name)) return;
      watch.disconnect();
      (element as HTMLElement).click();
    });
    watch.observe(document.body, { subtree: true, childList: true, characterData: true });
  }, `${marisol.first_name} ${marisol.last_name}`);
  release();
  await expect(text(page, NOT_AGREED)).toBeVisible();
  await page.waitForTimeout(600);
  expect(sandbox.requests('/api/v3/transactions/', 'POST')).toEqual([]);
  await send.click();
  await expect(text(page, 'Successful transfer!')).toBeVisible();
});

test('a press right after a new price appears buys nothing', async ({ page, sandbox }) => {
  const bought = () => sandbox.requests('/api/v3/transactions/', 'POST').length;
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'BuyCryptoConfirm', { gateway: 'balance', currency: 'BTC', amount: '20000' });
  const buy = field(page, 'btn-buy-crypto-confirm-continue');
  await expect(buy).toBeEnabled();
  const price = sandbox.hold('/api/v3/transactions/promises/');
  await simulatePhoneSleep(page, 40_000);
  await price.arrived;
  await expect(buy).toBeHidden();
  // Clicks as soon as the button is there again. Like a key press, `click()` also reaches a covered button.
  const pressed = page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const watch = new MutationObserver(() => {
          const shownButton = document.querySelector<HTMLElement>(
            '[data-testid="btn-buy-crypto-confirm-continue"]',
          );
          if (!shownButton) return;
          watch.disconnect();
          shownButton.click();
          resolve();
        });
        watch.observe(document.body, { subtree: true, childList: true });
      }),
  );
  price.release();
  await pressed;
  await page.waitForTimeout(600);
  expect(bought()).toBe(0);
  await buy.click();
  await expect.poll(bought).toBe(1);
});

test('a press right after an estimated price has changed sells nothing', async ({ page, sandbox }) => {
  const sold = () => sandbox.requests('/api/v3/transactions/', 'POST').length;
  await page.clock.install();
  await signIn(page, 'mexico@zelto.test');
  const sale = { ticker: 'BTC', gateway: 'mercadopago', amount: '0.01', email: 'ana@zelto.test' };
  await openScreen(page, 'ConfirmCashOutGlobal', sale);
  const price = text(page, /^≈\s\$/);
  const before = await price.innerText();
  const sell = field(page, 'btn-cash-out-global-confirm-continue');
  const { arrived, release } = sandbox.hold('/api/v3/rates/');
  sandbox.advance({ hours: 12 });
  await simulatePhoneSleep(page, 40_000);
  await arrived;
  // Clicks as soon as the new price is rendered, like a customer who hasn't noticed the change yet.
  await sell.evaluate((element, old) => {
    const watch = new MutationObserver(() => {
      if (document.body.textContent.includes(old)) return;
      watch.disconnect();
      (element as HTMLElement).click();
    });
    watch.observe(document.body, { subtree: true, childList: true, characterData: true });
  }, before);
  release();
  await expect(price).not.toHaveText(before);
  await page.clock.runFor(600);
  expect(sold()).toBe(0);
  await sell.click();
  await expect.poll(sold).toBe(1);
});

test('if a network is closed, neither the address form nor the confirmation of a transfer switches to another network', async ({
  page,
  sandbox,
}) => {
  const { address = '' } = createAddress(
    sandbox.customer('mexico@zelto.test'),
    'USDC',
    'polygon',
    sandbox.world,
  );
  sandbox.receive('argentina@zelto.test', '50', 'USDC');
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'SendCryptoConfirm', { currency: 'USDC', network: 'polygon', address, amount: '5' });
  await field(page, 'send-confirm-accept').click();
  sandbox.flip('network polygon SEND', 'off');
  // A customer who wakes the phone may press before the application has loaded anything.
  sandbox.slow('/api/v4/network/currency-networks/*', 2_000);
  await page.clock.fastForward(NIGHT);
  await field(page, 'btn-send-confirm').click();
  await expect(text(page, 'This network is closed for now.')).toBeVisible();
  expect(sandbox.requests('/api/v3/transactions/', 'POST')).toEqual([]);

  sandbox.clearFaults();
  await button(page, 'Choose another network').click();
  sandbox.flip('network polygon SEND', 'on');
  await page.clock.fastForward(NIGHT);
  await page.getByTestId('btn-Polygon').click();
  await field(page, 'input-send-address').fill(address ?? '');
  sandbox.flip('network polygon SEND', 'off');
  await simulatePhoneSleep(page, 40_000);
  await expect(text(page, 'Network temporarily disabled')).toBeVisible();
  await expect(field(page, 'btn-select-network')).toContainText('Polygon');
  await expect(field(page, 'btn-send-address-continue')).toBeDisabled();
});

test('a purchase and a payment use the balance that the screen names, even if balances change', async ({
  page,
  sandbox,
}) => {
  const email = 'argentina@zelto.test';
  const bodies = () => sandbox.requests('/api/v3/transactions/', 'POST').map(({ body }) => body);
  const { uuid } = sandbox.customer(email);
  await page.clock.install();
  await signIn(page, email);
  await openScreen(page, 'BuyCryptoConfirm', { gateway: 'balance', currency: 'BTC', amount: '20000' });
  const offer = page.getByRole('switch', { name: /ZLT/ }).filter({ visible: true });
  await offer.click();
  const amount = sandbox.world.books.balance(uuid, 'ZLT');
  sandbox.world.books.post([{ from: uuid, to: house.outside, currency: 'ZLT', amount }]);
  await simulatePhoneSleep(page, 40_000);
  await expect(text(page, /don't have enough/i)).toBeVisible();
  await offer.click();
  await expect(offer).not.toBeChecked();
  await field(page, 'btn-buy-crypto-confirm-continue').click();
  await expect.poll(bodies).toEqual([expect.objectContaining({ txn_type: 'BUY', alternative_fee: false })]);

  const bill = {
    gateway: 'coelsa',
    amount: 1000,
    currency: 'ARS',
    merchant: 'Café Luna',
    destinationPaymentId: '1',
  };
  await openScreen(page, 'PayConfirm', { bill });
  const paying = field(page, 'pay-currency');
  await expect(paying).toContainText(/\d\s[A-Z]{3,}/);
  const before = (await paying.innerText()).match(/[A-Z]{3,}/)?.[0] ?? '';
  sandbox.receive(email, '90000', before === 'USDC' ? 'USDT' : 'USDC');
  sandbox.clearRequests();
  await simulatePhoneSleep(page, 40_000);
  await expect
    .poll(() => sandbox.requests('/api/v3/balance/').some(({ status }) => status === 200))
    .toBe(true);
  await expect(paying).toContainText(before);
});

test("a currency that a recipient abroad can't receive any more is never replaced by another one", async ({
  page,
  sandbox,
}) => {
  const email = 'argentina@zelto.test';
  await page.clock.install();
  await signIn(page, email);
  const payment = startPayment('$ana@wallet.example', sandbox.customer(email), sandbox.world);
  await openScreen(page, 'UmaCompleteAmount', { uuid: payment.uuid });
  const continueButton = field(page, 'btn-uma-complete-amount-continue');
  await field(page, 'input-uma-amount').fill('12,5');
  await expect(continueButton).toBeEnabled();

  const data = describePayment(payment, sandbox.world);
  data.currencies = data.currencies.filter(({ code }) => code !== 'USDC');
  sandbox.fault('/api/v4/uma/pay/*', { method: 'GET', status: 200, body: { status: 'success', data } });
  await simulatePhoneSleep(page, 45_000);
  await expect(text(page, "The recipient can't get USDC right now.")).toBeVisible();
  await expect(continueButton).toBeDisabled();
  await expect(field(page, 'input-uma-amount')).toHaveValue('12,5');
});

test("asks to confirm an order if the customer's setting for such confirmations can't be loaded", async ({
  page,
  sandbox,
}) => {
  const toggle = field(page, 'confirm-orders');
  await signIn(page, 'trader@zelto.test');
  await openScreen(page, 'ZeltoTradeTradePreferences');
  await button(page, 'Order confirmation').click();
  await toggle.click();
  await expect(toggle).toBeEnabled();
  await expect(toggle).not.toBeChecked();
  const countProfileLoads = () =>
    sandbox.requests('/v2/user/profile').filter(({ status }) => status === 200).length;
  await expect.poll(countProfileLoads).toBe(2);
  sandbox.fault('/v2/user/preferences', { processed: true, loss: 'drop' });
  sandbox.fault('/v2/user/profile', { status: 503, body: '', times: 'always' });
  await toggle.click();
  await button(page, 'Try again').waitFor();

  await openScreen(page, 'ZeltoTradeCurrencyResume', { pair_code: 'BTC_USDT', order_type: 'buy' });
  await field(page, 'order-unit_price').fill('50000');
  await field(page, 'order-total_amount').fill('100');
  await field(page, 'place-order').click();
  await expect(field(page, 'confirm-order')).toBeVisible();
});

test('closes the dialog of a purchase when its fee changes, and opens it again only after a press', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'BuyCryptoDirectBuyAmount', { gateway: 'mercadopago', currency: 'BTC' });
  for (const _digit of '50000') await field(page, 'input-keyboard-5').click();
  await button(page, 'Continue').click();
  const dialog = page.getByRole('dialog').filter({ visible: true });
  await expect(dialog).toBeVisible();
  for (const [percentage, fee] of [
    ['6', '3.333,30'],
    ['5', '2.777,75'],
  ] as const) {
    sandbox.changeFee('mercadopago', 'BUY', percentage);
    await page.clock.fastForward('00:45');
    await expect(text(page, `Zelto Fee: $ ${fee}`)).toBeVisible();
    await expect(dialog).toBeHidden();
  }
});

test('keeps every digit that is typed while the fee changes', async ({ page, sandbox }) => {
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'CashInAmount', { gateway: 'mercadopago' });
  const key = await field(page, 'input-keyboard-5').boundingBox();
  if (!key) throw new Error('There is a keypad');
  sandbox.changeFee('mercadopago', 'DEPOSIT', '7');
  await page.clock.fastForward('00:45');
  await page.waitForFunction(() => document.body.textContent.includes('Fee: 7%'), undefined, { polling: 10 });
  for (const _digit of '555') await page.mouse.click(key.x + key.width / 2, key.y + key.height / 2);
  await expect(text(page, '$ 555')).toBeVisible();
});
