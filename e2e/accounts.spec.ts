import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { button, field, fillBankAccount, toUsdPayment } from './steps';

test('a Brazilian registers a bank account with its check digits and deletes it', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'brasil@zelto.test');
  await openScreen(page, 'AccountsList');
  await field(page, 'btn-bank-transfer').click();
  await field(page, 'btn-add-bank-account').click();
  const pickers = page.getByTestId('input-select').filter({ visible: true });
  await pickers.first().click();
  await page.getByRole('searchbox').fill('arauc');
  await field(page, 'select-option-860').click();
  await pickers.nth(1).click();
  await field(page, 'select-option-poupanca').click();
  await field(page, 'input-agencia').fill('123');
  await expect(page.getByText('Enter at least 4 numbers', { exact: true })).toBeVisible();
  await field(page, 'input-agencia').fill('1234');
  await field(page, 'input-bank-account-number').fill('98765');
  await field(page, 'btn-bank-form-continue').click();

  await page.getByText('Banco Araucária').filter({ visible: true }).last().click();
  expect(sandbox.requests('/api/v3/bankaccounts/', 'POST')[0]?.body).toMatchObject({
    bank_name: '860',
    agencia: '1234',
    bank_account_number: '9876-5',
  });
  await field(page, 'btn-delete-bank-account').click();
  await expect(page.getByText('Account was successfully deleted')).toBeVisible();
  await expect(page.getByText('9876-5')).toHaveCount(0);
});

test("saving a bank account doesn't close another screen if the customer has left the form meanwhile", async ({
  page,
  sandbox,
}) => {
  await fillBankAccount(page);
  const hold = sandbox.hold('/api/v3/bankaccounts/', { method: 'POST' });
  await field(page, 'btn-bank-form-continue').click();
  await hold.arrived;
  await page.goBack();
  await field(page, 'btn-add-bank-account').waitFor();
  hold.release();
  await expect(page.getByText('Banco del Cerro').filter({ visible: true })).toBeVisible();
  await expect(field(page, 'btn-add-bank-account')).toBeVisible();
});

test("refuses another person's Pix key and saves the customer's own", async ({ page, sandbox }) => {
  await signIn(page, 'brasil@zelto.test');
  await openScreen(page, 'PixAccounts');
  await field(page, 'btn-pix-accounts-add-account').click();
  await field(page, 'input-pix').fill('529.982.247-25');
  await field(page, 'btn-pix-account-form-continue').click();
  await expect(page.getByText('The Pix key entered is not valid')).toBeVisible();
  const { id_number } = Object.assign(sandbox.customer('brasil@zelto.test').account, {
    first_name: 'Bru\u202Ena\n',
  });
  await field(page, 'input-pix').fill(id_number);
  await field(page, 'btn-pix-account-form-continue').click();
  await field(page, 'pix-key-1').click();
  await expect(page.getByText('Bruna Carvalho')).toBeVisible();
  await field(page, 'btn-delete-pix-key').click();
  await expect(page.getByText("You don't have registered Pix keys")).toBeVisible();
});

test('opens an account in dollars at the second attempt, and charges for it once', async ({
  page,
  sandbox,
}) => {
  const path = '/api/v4/banking/bridge/accounts/';
  await toUsdPayment(page);
  sandbox.failNext(path, 409, { data: { detail: [{ code: 'BANK_USD_0006' }] } }, { method: 'POST' });
  await field(page, 'savings-accounts-pay-btn').click();
  await expect(page.getByText(/You don't have enough of this currency/)).toBeVisible();

  const hold = sandbox.hold(path, { method: 'POST' });
  await field(page, 'savings-accounts-pay-btn').click();
  await hold.arrived;
  await page.goBack();
  await expect(
    page
      .getByText(/We're opening your account/)
      .filter({ visible: true })
      .last(),
  ).toBeVisible();
  hold.release();
  await expect(page.getByText('101019644')).toBeVisible();
  expect(sandbox.requests(path, 'POST')).toHaveLength(2);
  // The back button leads to the home screen, not back to the completed payment.
  await page.getByRole('button', { name: 'Back' }).filter({ visible: true }).click();
  await expect(page.getByRole('tab').first()).toBeVisible();
});

test("opens the partner's form in browsers that allow a new window only during a click", async ({
  page,
  sandbox,
}) => {
  await page.addInitScript(() => {
    const open = window.open.bind(window);
    window.open = (...where) => (window.event ? open(...where) : null);
  });
  const account = { times: 'always', status: 200, body: { data: { status: 'RISKY' } } } as const;
  sandbox.fault('/api/v4/banking/bridge/accounts/', account);
  await signIn(page, 'argentina@zelto.test', '/bankaccount/details');
  const form = page.waitForEvent('popup');
  await button(page, 'Complete my details').click();
  await expect(await form).toHaveURL(/partner-identity/);
});

test('hides the numbers of an account in dollars that has been suspended since the last visit', async ({
  page,
  sandbox,
}) => {
  const path = '/api/v4/banking/bridge/accounts/';
  const open = { status: 'OK', enabled: true, bank_routing_number: '101019644' };
  sandbox.fault(path, { times: 'always', status: 200, body: { data: open } });
  await signIn(page, 'argentina@zelto.test', '/bankaccount/details');
  await expect(page.getByText('101019644')).toBeVisible();
  await page.goBack();
  sandbox.clearFaults();
  sandbox.fault(path, { times: 'always', status: 200, body: { data: { status: 'SUS' } } });
  await openScreen(page, 'BankAccountDetails');
  await expect(page.getByText(/The bank is checking your details/)).toBeVisible();
  await expect(page.getByText('101019644')).toHaveCount(0);
});

test('an account in dollars is still opened after the screen has stopped waiting for it', async ({
  page,
  sandbox,
}) => {
  const path = '/api/v4/banking/bridge/accounts/';
  await page.clock.install();
  await toUsdPayment(page, 'mexico');
  const hold = sandbox.hold(path, { method: 'POST' });
  await field(page, 'savings-accounts-pay-btn').click();
  await hold.arrived;
  await page.clock.fastForward(15_000);
  await expect(page.getByText(/It's taking longer than usual/)).toBeVisible();
  hold.release();
  await field(page, 'savings-accounts-cancel-btn').click();
  await field(page, 'btn-settings-savings-account').click();
  await expect(page.getByText('101019644')).toBeVisible();
});

for (const { what, answer, told } of [
  {
    what: 'refused',
    answer: { status: 409, body: { data: { detail: [{ code: 'BANK_USD_0006' }] } } },
    told: /You don't have enough of this currency/,
  },
  { what: 'paid and looked into', answer: {}, told: /The bank is checking your details/ },
])
  test(`a customer who didn't wait for the account in dollars is told that it is ${what}`, async ({
    page,
    sandbox,
  }) => {
    const path = '/api/v4/banking/bridge/accounts/';
    await page.clock.install();
    await toUsdPayment(page, 'mexico');
    sandbox.planUsdAccount('mexico@zelto.test', 'WTG');
    const hold = sandbox.hold(path, { method: 'POST', ...answer });
    await field(page, 'savings-accounts-pay-btn').click();
    await hold.arrived;
    await page.clock.fastForward(15_000);
    await expect(page.getByText(/It's taking longer than usual/)).toBeVisible();
    await field(page, 'savings-accounts-pay-btn').click();
    await expect(page.getByRole('tab').first()).toBeVisible();
    hold.release();
    await expect(page.getByRole('dialog').getByText(told)).toBeVisible();
  });

test("customers can join a waiting list where the account in dollars isn't offered to everybody yet", async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'brasil@zelto.test', '/settings');
  await field(page, 'btn-settings-savings-account').click();
  await expect(page.getByText('Try the account in dollars before anyone else')).toBeVisible();
  await field(page, 'beta').click();
  await expect(page.getByText("You're on the list!")).toBeVisible();
  await field(page, 'btn-settings-savings-account').click();
  await expect(page.getByText(/We'll let you know as soon as/)).toBeVisible();
  expect(sandbox.requests('/vorrel/api/v1/beta-request/', 'POST')).toHaveLength(1);
  const event = 'select_profile_deposit_usd_account';
  const getTrackedEvents = () =>
    sandbox.requests('/analytics/track/').filter(({ body }) => JSON.stringify(body).includes(event));
  await expect.poll(getTrackedEvents).toHaveLength(2);
});
