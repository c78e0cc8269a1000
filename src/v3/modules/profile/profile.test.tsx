import { testSandbox } from '@/api/testing/testSandbox';
import { setMenuInfo } from '@/store/slices/menu';
import { store } from '@/store/store';
import { canPress, getScreenName, isShown, joinTexts, press, submit, type } from '@/testing/customer';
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
  const refusal = await press('btn-submit-promo');
  expect(refusal).toContain("This code isn't valid. Check it and try again");
  expect(refusal).toContain('The code does not exist or you have used it already.');
  await type('input-promo', ' SATOSHI ');
  expect(joinTexts(await press('btn-submit-promo'))).toContain(message);
  expect(sandbox.getSent('/api/v3/promotions/')).toEqual([
    { promotion_code: 'SATOSI' },
    { promotion_code: 'SATOSHI' },
  ]);
});

test('a notice asks for a promotion code only in countries with promotions', async () => {
  const question = 'Do you have a promo code?';
  const openLinked = () => renderRoute({ name: 'Settings', params: { link: 'PromoCode' } });
  await sandbox.signIn(EMAIL);
  expect(await openLinked()).toContain(question);
  await sandbox.signIn('espana@zelto.test');
  expect(await openLinked()).not.toContain(question);
});

test('saves the tax status, but no incomplete tax number', async () => {
  const { account } = sandbox.control.customer(EMAIL);
  await openProfile();
  await press('btn-settings-tax-payer');
  await press(/^Yes/);
  await type('input-cuit', '20-12345678');
  expect(canPress('btn-change-taxpayer-info')).toBe(false);
  await submit('input-cuit');
  await type('input-cuit', '20-12345678-6');
  await press('btn-change-taxpayer-info');
  expect(sandbox.getSent('*/account-verified/')).toHaveLength(1);
  expect([account.registered_tax_payer, account.cuit]).toEqual([true, '20123456786']);

  await press('btn-settings-tax-payer');
  await type('input-cuit', '2012');
  await press(/^No/);
  await press('btn-change-taxpayer-info');
  expect([account.registered_tax_payer, account.cuit]).toEqual([false, '20123456786']);
});

test('requests the closing of the account only with consent, and then returns to the profile', async () => {
  const button = 'disassociate-account-semantic-attention-button';
  await openProfile();
  await press('btn-settings-disassociate');
  expect(canPress(button)).toBe(false);
  await press('checkbox-close-account');
  await press(button);
  await press('disassociate-account-modal-success-button');
  expect([getScreenName(), sandbox.getSent('*/close-account/').length]).toEqual(['Settings', 1]);
});

test('shows the limits and what is used of them', async () => {
  await sandbox.signIn(EMAIL);
  await renderRoute({ name: 'Limits' });
  const texts = await press('limits-sell');
  expect(texts.join()).toMatch(/Monthly limit: 100\.000\.000,00\sARS,30\.083,31\sARS/);
});

test("shows no referrals row if the menu's server doesn't enable referrals", async () => {
  await openProfile();
  expect([isShown('btn-settings-promo'), isShown('btn-settings-referrals')]).toEqual([true, false]);
});

test("returns to the profile after saying that the referrals can't be loaded", async () => {
  sandbox.control.fault('*/wallet/referrals/*', { status: 503, times: 'always' });
  store.dispatch(setMenuInfo({ features: [{ name: 'referrals_v2', enabled: true }] }));
  await openProfile();
  expect(await press('btn-settings-referrals')).toContain('An unexpected error has occurred');
  await press('modal-button-call-to-action');
  expect(getScreenName()).toBe('Settings');
});

test('a question to Support needs a category', async () => {
  await openProfile();
  await press('btn-settings-ticket');
  await type('input-subject', 'My limits');
  await type('input-body', 'How can I raise them?');
  expect(canPress('btn-send')).toBe(false);
  await press('input-select');
  await press('Limits');
  await press('btn-send');
  await press('btn-understood');
  const ticket = { subject: 'My limits', description: 'How can I raise them?', category: 'Limits' };
  expect([getScreenName(), sandbox.getSent('*/tickets/').at(-1)]).toEqual([
    'Settings',
    expect.objectContaining(ticket),
  ]);
});

test("says that a question to Support wasn't sent, besides the exchange's reason", async () => {
  await openProfile();
  await press('btn-settings-ticket');
  await type('input-subject', 'My limits');
  await type('input-body', 'How can I raise them?');
  await press('input-select');
  await press('Limits');
  sandbox.control.failNext('*/tickets/', 400, { detail: 'The text is too long.' });
  expect(await press('btn-send')).toContain("We couldn't send your message. Try again in a few minutes");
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
