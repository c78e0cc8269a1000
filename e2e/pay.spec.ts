import type { Page } from '@playwright/test';
import encodeQR from 'qr';
import { writePaymentCode } from '../sandbox/world/paymentCodes.ts';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { button } from './steps';

const type = async (page: Page, amount: string) => {
  for (const key of amount) await page.getByTestId(`input-keyboard-${key}`).last().click();
};

test('money can be sent to a handle that its owner has just changed', async ({ page, sandbox }) => {
  const receiver = 'mexico@zelto.test';
  const taken = sandbox.customer('brasil@zelto.test').account.qz_tag ?? '';
  await signIn(page, receiver);
  await openScreen(page, 'TagMyTags');
  await page.getByTestId('btn-my-tags-edit-tag').click();
  const handle = page.getByTestId('input-edit-zelto-tag');
  await handle.fill(taken);
  await page.getByTestId('btn-edit-zelto-tag-primary').click();
  await expect(page.getByText('This Zelto Tag already exists, choose another')).toBeVisible();
  await handle.fill('new.5491122334455 ');
  await page.getByTestId('btn-edit-zelto-tag-primary').click();
  await expect(page.getByText('new.5491122334455').first()).toBeVisible();

  await signIn(page, 'argentina@zelto.test', '/zelto-tag');
  await page.getByTestId('btn-send').click();
  await page.getByTestId('input-tag-select-user').fill('new.549');
  await page.getByText('new.5491122334455').last().click();
  await page.getByTestId('balance-choice-BTC').click();
  await page.getByTestId('btn-tag-select-currency').click();
  await type(page, '0.001');
  await page.getByTestId('tag-reason').click();
  await page.getByTestId('input-tag-reason').fill('Pizza');
  await page.getByTestId('btn-tag-input-reason-modal').click();
  await page.getByTestId('btn-tag-input').click();
  await expect(page.getByText('Pizza').last()).toBeVisible();
  await page.getByTestId('btn-tag-confirm-primary').click();
  await expect(page.getByText('Successful transfer!')).toBeVisible();
  expect(sandbox.requests('/api/v3/transactions/', 'POST').at(-1)?.body).toMatchObject({
    amount: '0.001',
    currency: 'BTC',
    gateway_data: { to_qz_tag: 'new.5491122334455', reason: 'Pizza' },
  });

  sandbox.advance({ minutes: 2 });
  await signIn(page, receiver);
  await openScreen(page, 'ActivityClass');
  await expect(
    page
      .getByText(/0\.00100000\sBTC/)
      .filter({ visible: true })
      .first(),
  ).toBeVisible();
});

test('a merchant is paid by QR code, out of the balance that the customer chose', async ({ page }) => {
  await page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotFoundError'));
  });
  // Many codes end with a line break.
  const code = `${writePaymentCode({ merchant: 'Kiosco Luna', amount: '1500.50' })}\n`;
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'Pay');
  // An explanation can open just before the click.
  await expect(async () => {
    const [chooser] = await Promise.all([
      page.waitForEvent('filechooser', { timeout: 5_000 }),
      page.getByTestId('btn-camera-pick').click(),
    ]);
    await chooser.setFiles({
      name: 'code.gif',
      mimeType: 'image/gif',
      buffer: Buffer.from(encodeQR(code, 'gif', { scale: 6 })),
    });
  }).toPass();
  await expect(page.getByRole('heading', { name: 'Kiosco Luna' })).toBeFocused();
  await page.getByTestId('pay-currency').click();
  await page.getByTestId('balance-choice-BTC').click();
  await page.getByTestId('btn-pay-select-currency').click();
  await expect(page.getByText(/^1\sBTC = /)).toBeVisible();
  await page.getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(page.getByText('Payment confirmed!')).toBeVisible();

  const receipt = page.waitForEvent('download');
  await page.getByTestId('btn-pay-success-continue').click();
  expect((await receipt).suggestedFilename()).toMatch(/\.pdf$/);
  await page.goBack();
  await expect(page.getByRole('tab').first()).toBeVisible();
});

test("a payment that is found late doesn't take the customer away from another screen", async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test');
  const { arrived, release } = sandbox.hold('/api/v4/pay/id/');
  await openScreen(page, 'PayPaymentId');
  await page.getByTestId('input-payment-id').fill('LIBRERIA');
  await arrived;
  await openScreen(page, 'SendSuperInput');
  const search = page.getByTestId('input-super-input');
  await search.fill('julieta');
  release();
  await page.waitForTimeout(500);
  await expect(search).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Librería del Sur')).toBeVisible();
});

test("a payment on hold isn't reported as failed", async ({ page, sandbox }) => {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'PayPaymentId');
  await page.getByTestId('input-payment-id').fill('LIBRERIA ');
  sandbox.endNext('argentina@zelto.test', 'HOLD');
  await page.getByRole('button', { name: 'Pay', exact: true }).click();
  // The application checks the payment again after ten seconds.
  await expect(page.getByText('Can you give us a few seconds?')).toBeVisible({ timeout: 20_000 });
});

test('an UMA address is paid after an expired price was renewed, and a typed alias leads to its account', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'Uma');
  const address = page.getByTestId('input-uma-tag');
  await address.fill('$julia@nowhere.example');
  await address.press('Enter');
  await expect(page.getByText('This tag is not validated by UMA')).toBeVisible();
  // On a phone, pressing the disabled button doesn't take the focus from the field, so the address has to be
  // checked while the field is still focused.
  sandbox.failNext('/api/v4/uma/handle/*', 503, '');
  await address.fill('$julia@wallet.example');
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'What will you pay with?' }).click();
  await expect(page.getByTestId('select-currency-BTC')).toContainText(/≈\s[\d.]+,\d\d\sARS/);
  await expect(page.getByRole('radio', { disabled: true }).first()).toBeAttached();
  await page.getByTestId('select-currency-ARS').click();
  await page.getByTestId('input-uma-amount').fill('12,5');
  await page.getByTestId('btn-uma-complete-amount-continue').click();
  await expect(page.getByText('12,5 USDC').first()).toBeVisible();
  sandbox.advance({ minutes: 1 });
  await page.getByTestId('btn-confirm-uma-txn').click();
  await expect(page.getByText('The price has expired.')).toBeVisible();
  await button(page, 'Back').click();
  await page.getByTestId('btn-uma-complete-amount-continue').click();
  await page.getByTestId('btn-confirm-uma-txn').click();
  await expect(page.getByTestId('uma-result-txn-title')).toBeVisible();

  await openScreen(page, 'SendSuperInput');
  const search = page.getByTestId('input-super-input');
  await search.fill('julieta.acosta');
  await search.press('Enter');
  await page.getByTestId('super-input-result-bank-transfer-cvu').click();
  await expect(page.getByText('Julieta Acosta')).toBeVisible();

  // At Mercado Pago only the customer's own account can be paid.
  await openScreen(page, 'SendSuperInput');
  await search.fill('friend@mail.example');
  await search.press('Enter');
  await expect(page.getByText('With Mercado Pago, you can only send to your own account')).toBeVisible();

  // Pesos can't be sent to a handle, so the customer has to choose another balance here too.
  await openScreen(page, 'SendSuperInput');
  await search.fill(sandbox.customer('mexico@zelto.test').account.qz_tag ?? '');
  await search.press('Enter');
  await expect(page.getByTestId('super-input-result-balance')).toContainText('Zelto account');
  await page.getByTestId('super-input-result-balance').click();
  await page.getByTestId(/^contact-/).click();
  await page.getByTestId('balance-choice-BTC').click();
  await page.getByTestId('btn-tag-select-currency').click();
  await expect(page.getByTestId('btn-tag-input-press-send-all')).toContainText('BTC');
});

test("blocks withdrawals through a gateway that this version doesn't know", async ({ page }) => {
  const gateway = 'a-gateway-of-tomorrow';
  await page.route(/\/(?:gateways|superinput\/home)\//, async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replaceAll('bank-transfer-cvu', gateway);
    await route.fulfill({ response, body });
  });
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'SendSuperInput');
  await expect(page.getByTestId(`super-input-${gateway}`)).toContainText('Unavailable');
  await openScreen(page, 'CashOutConfirm', { gateway, amount: '20000' });
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
});

const orders = [
  {
    what: 'a withdrawal',
    open: (page: Page) =>
      openScreen(page, 'CashOutConfirm', {
        gateway: 'bank-transfer-cvu',
        bankAccount: 'julieta.acosta',
        amount: '20000',
      }),
    order: (page: Page) => page.getByTestId('btn-cash-out-confirm-continue'),
  },
  {
    what: 'a payment',
    async open(page: Page) {
      await openScreen(page, 'PayPaymentId');
      await page.getByTestId('input-payment-id').fill('LIBRERIA');
    },
    order: (page: Page) => page.getByRole('button', { name: 'Pay', exact: true }),
  },
];

for (const { what, open, order } of orders) {
  test(`a customer who leaves during ${what} is told its result, and can't send it again by going back`, async ({
    page,
    sandbox,
  }) => {
    await signIn(page, 'argentina@zelto.test');
    await open(page);
    const hold = sandbox.hold('/api/v3/transactions/', { method: 'POST' });
    await order(page).click();
    await hold.arrived;
    await openScreen(page, 'SendSuperInput');
    const typed = page.getByTestId('input-super-input');
    await typed.fill('julieta');
    hold.release();
    await expect(page.getByText("There's an update on your earlier transaction")).toBeVisible();
    await expect(typed).toHaveValue('julieta');
    await page.goBack();
    await expect(typed).toBeHidden();
    await expect(order(page)).toBeHidden();
  });
}
