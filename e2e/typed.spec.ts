import { button, field, text, typeOnKeypad } from './faults/steps.ts';
import { expect, test } from './fixtures.ts';
import { openScreen, signIn } from './signIn.ts';

interface Form {
  route: string;
  params: { gateway: string; [name: string]: unknown };
  action: 'BUY' | 'DEPOSIT' | 'WITHDRAWAL' | 'SELL';
  country?: string;
}

const forms: Form[] = [
  { route: 'BuyCryptoAmount', params: { gateway: 'balance', currency: 'BTC' }, action: 'BUY' },
  { route: 'CashInAmount', params: { gateway: 'mercadopago' }, action: 'DEPOSIT' },
  {
    route: 'CashOutAmount',
    params: { gateway: 'bank-transfer-cvu', bankAccount: 'julieta.acosta' },
    action: 'WITHDRAWAL',
  },
  {
    route: 'BuyCryptoDirectBuyAmount',
    params: { gateway: 'mercadopago-cash', currency: 'BTC' },
    action: 'BUY',
    country: 'uruguay',
  },
];

for (const { route, params, action, country = 'argentina' } of forms)
  test(`what is typed in ${route} is there again once its fee is known`, async ({ page, sandbox }) => {
    await page.clock.install();
    await signIn(page, `${country}@zelto.test`);
    await openScreen(page, route, params);
    await field(page, 'input-keyboard-0').waitFor();
    await typeOnKeypad(page, '15000');
    await expect(text(page, /15\.000/)).toBeVisible();

    sandbox.changeFee(params.gateway, action, undefined);
    await page.clock.fastForward(45_000);
    await button(page, 'Try again').waitFor();
    await expect(text(page, /15\.000/)).toBeHidden();
    sandbox.changeFee(params.gateway, action, '1');
    await button(page, 'Try again').click();
    await expect(text(page, /15\.000/)).toBeVisible();
    await expect(button(page, 'Continue')).toBeEnabled();
  });
