import { testSandbox } from '@/api/testing/testSandbox';
import { canPress, getScreenName, joinTexts, press, submit, type } from '@/testing/customer';
import { alerts } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';

const sandbox = testSandbox();
const EMAIL = 'argentina@zelto.test';

async function openProfile(email = EMAIL) {
  await sandbox.signIn(email);
  return renderRoute({ name: 'Settings' });
}

test.each([
  { who: 'a verified customer', email: EMAIL, message: "You've activated your benefit: 0,0005 BTC" },
  {
    who: 'a customer without the identity check',
    email: 'new@zelto.test',
    message: 'Your code is saved Verify your identity to receive your reward',
  },
])('tells $who what a promotion code gives, after a mistyped one', async ({ email, message }) => {
  await openProfile(email);
  await press('btn-settings-promo');
  await type('input-promo', 'SATOSI');
  expect(await press('btn-submit-promo')).toContain('The code does not exist or you have used it already.');
  await type('input-promo', ' SATOSHI ');
  expect(joinTexts(await press('btn-submit-promo'))).toContain(message);
  expect(sandbox.getSent('/api/v3/promotions/')).toEqual([
    { promotion_code: 'SATOSI' },
    { promotion_code: 'SATOSHI' },
  ]);
});

test('saves the tax status only if the exchange accepts it, and no incomplete tax number', async () => {
  const { account } = sandbox.control.customer(EMAIL);
  await openProfile();
  await press('btn-settings-tax-payer');
  await press(/^Yes/);
  await type('input-cuit', '20-12345678');
  expect(canPress('btn-change-taxpayer-info')).toBe(false);
  await submit('input-cuit');
  await type('input-cuit', '20-12345678-6');
  sandbox.control.failNext('*/account-verified/', 400, { cuit: ['Unknown number.'] });
  await press('btn-change-taxpayer-info');
  expect([alerts, getScreenName(), account.cuit]).toEqual([['Unknown number.'], 'RegTaxPayer', null]);
  expect(await press('btn-change-taxpayer-info')).toContain("We've saved your tax status");
  expect([account.registered_tax_payer, account.cuit]).toEqual([true, '20123456786']);

  await press('btn-settings-tax-payer');
  await type('input-cuit', '2012');
  await press(/^No/);
  await press('btn-change-taxpayer-info');
  expect([account.registered_tax_payer, account.cuit]).toEqual([false, '20123456786']);
});

test('requests the closing of the account only with consent, and confirms it only if it was accepted', async () => {
  const button = 'disassociate-account-semantic-attention-button';
  await openProfile();
  await press('btn-settings-disassociate');
  expect(canPress(button)).toBe(false);
  await press('checkbox-close-account');
  sandbox.control.failNext('*/close-account/', 400, { detail: 'You still have a balance.' });
  expect(await press(button)).not.toContain('We got your request');
  expect(alerts).toEqual(['You still have a balance.']);
  expect(await press(button)).toContain('We got your request');
  await press('disassociate-account-modal-success-button');
  expect([getScreenName(), sandbox.getSent('*/close-account/').length]).toEqual(['Settings', 2]);
});

test('shows the limits and what is used of them, but no figures while they are unknown', async () => {
  await sandbox.signIn(EMAIL);
  sandbox.control.fault('/api/v3/transactions/limits/', { status: 503, times: 'always' });
  expect(await renderRoute({ name: 'Limits', params: {} })).toEqual([
    'Limits',
    "We couldn't load this information",
    'Try again',
  ]);
  sandbox.control.clearFaults();
  await press('Try again');
  const texts = await press('limits-sell');
  // The second amount is what the customer has sold in this month.
  expect(texts.join()).toMatch(/Monthly limit: 100\.000\.000,00\sARS,30\.083,31\sARS/);
});

test('a question to Support needs a category, and keeps its text until it was sent', async () => {
  await openProfile();
  await press('btn-settings-ticket');
  await type('input-subject', 'My limits');
  await type('input-body', 'How can I raise them?');
  expect(canPress('btn-send')).toBe(false);
  await press('input-select');
  await press('Limits');
  sandbox.control.failNext('*/tickets/', 503);
  const unsent = await press('btn-send');
  expect(unsent).toEqual(expect.arrayContaining(['My limits', 'How can I raise them?']));
  expect(unsent).not.toContain('We got your message');
  expect(await press('btn-send')).toContain('We got your message');
  await press('btn-understood');
  const ticket = { subject: 'My limits', description: 'How can I raise them?', category: 'Limits' };
  expect([getScreenName(), sandbox.getSent('*/tickets/').at(-1)]).toEqual([
    'Settings',
    expect.objectContaining(ticket),
  ]);
});

test('the chosen language applies to the screen and to the texts that the exchange sends', async () => {
  await openProfile();
  await press('dropdown-language');
  expect(await press(/Spanish$/)).toContain('Preferencias');
  await press('btn-settings-promo');
  await type('input-promo', 'SATOSI');
  await press('btn-submit-promo');
  const [request] = sandbox.control.requests('/api/v3/promotions/');
  expect(request?.headers['qz-accept-language']).toMatch(/^es/);
});
