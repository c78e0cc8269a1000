import { fireEvent, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { ApiFacade } from '@/api/services/ApiFacade';
import { testSandbox } from '@/api/testing/testSandbox';
import type { KnownDestination } from '@/app/shared/navigation';
import { clipboard } from '@/platform/clipboard';
import {
  getScreenName,
  parseAmount,
  press,
  submit,
  type,
  typeOnKeypad,
  waitForText,
} from '@/testing/customer';
import { PRICE_CHANGED } from '@/testing/payments';
import { openedPages, PRICE_EXPIRY_MS, sleep, update } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { addBankAccount, getBankAccounts } from '../../../../sandbox/world/bankAccounts';

const sandbox = testSandbox();
const argentine = 'argentina@zelto.test';
const brazilian = 'brasil@zelto.test';
const spaniard = 'espana@zelto.test';
const TRANSACTIONS = '/api/v3/transactions/';
const ACCOUNTS = '/api/v3/bankaccounts/';
const DOLLAR_ACCOUNTS = '/api/v4/banking/bridge/accounts/';
const getSentPayments = () => sandbox.getSent(TRANSACTIONS);

test.each([
  {
    what: 'an account that is found by its alias',
    email: argentine,
    async chooseReceiver() {
      await press('btn-bank-transfer-cvu');
      await type('input-cash-out-account', 'alias');
      expect(await press('btn-cash-out-bank-account')).toContain(
        "We couldn't find this CBU, CVU or alias. Check it and try again",
      );
      await type('input-cash-out-account', ' julieta.acosta ');
      await press('btn-cash-out-bank-account');
      await press('btn-search-bank-account-bottom-sheet-continue');
    },
    receiver: ['Julieta Acosta', 'CUIT 27-30123456-9', 'Banco del Plata', '28505909 40090418135201'],
    data: { bank_account: '2850590940090418135201' },
    result: ["Done! You've made your withdrawal", 'Julieta Acosta'],
  },
  {
    what: 'a saved account in Colombia',
    email: 'colombia@zelto.test',
    async chooseReceiver() {
      await press('btn-bank-transfer');
      // The id of the customer's saved account.
      await press('bank-account-501');
    },
    receiver: ['Camilo Restrepo', 'Banco Andino', '00123456789'],
    data: { bank_account: '501' },
    result: ['Your withdrawal is in process'],
  },
  {
    what: 'a phone number',
    email: brazilian,
    async chooseReceiver() {
      sandbox.control.customer(brazilian).account.phone = '+5511987654321';
      await press('btn-pix');
      await press('input-select');
      await press('Phone');
      await type('input-pix', '11987654321');
      await press('btn-pix-address');
    },
    receiver: ['Bruna Carvalho', '+55 (11) 98765-4321'],
    data: { pix_key: '%2B5511987654321' },
    result: ["Done! You've made your withdrawal", 'You sent BRL 5.000,00 via Pix'],
  },
  {
    what: 'a counter, where the customer shows two numbers',
    email: argentine,
    async chooseReceiver() {
      await press('btn-rapipagoonline');
    },
    receiver: ['Rapipago', '4.950,00 ARS'],
    data: {},
    result: ['Client number: 0000000000', 'Transaction number: 0000100045'],
  },
])('withdraws to $what', async ({ email, chooseReceiver, receiver, data, result }) => {
  await sandbox.signIn(email);
  await renderRoute({ name: 'CashOutMethods' });
  await chooseReceiver();
  await typeOnKeypad('5000');
  expect(await press('btn-cashout-amount-continue')).toEqual(expect.arrayContaining(receiver));
  expect(await press('btn-cash-out-confirm-continue')).toEqual(expect.arrayContaining(result));
  expect(getSentPayments()).toMatchObject([{ amount: 5000, gateway_data: data }]);
});

test.each([
  {
    receiver: 'Julieta Acosta',
    email: argentine,
    account: { gateway: 'bank-transfer-cvu', bankAccount: 'julieta.acosta' },
  },
  {
    receiver: 'Camilo Restrepo',
    email: 'colombia@zelto.test',
    account: { gateway: 'bank-transfer', bankAccount: '501' },
  },
  { receiver: 'Rafael Moreira', email: brazilian, account: { gateway: 'pix', pixKey: 'ana@zelto.test' } },
])(
  'if the look-up of $receiver fails, the confirmation offers a retry',
  async ({ receiver, email, account }) => {
    await sandbox.signIn(email);
    sandbox.control.fault('/api/v3/bankaccounts/*', { status: 503, times: 'always' });
    sandbox.control.fault('/api/v3/pix/*', { status: 503, times: 'always' });
    const params = { ...account, amount: '5000' };
    await renderRoute({ name: 'CashOutConfirm', params });
    sandbox.control.clearFaults();
    expect(await press('Try again')).toContain(receiver);
  },
);

test.each([
  {
    what: 'an alias',
    email: argentine,
    route: 'CashOutAccountBankTransferCvu',
    gateway: 'bank-transfer-cvu',
    field: 'input-cash-out-account',
    button: 'btn-cash-out-bank-account',
    path: '/api/v3/bankaccounts/verify-cbu-alias/',
    texts: ['julieta.acosta', 'marcos.sosa'],
    nextStep: 'Julieta Acosta',
  },
  {
    what: 'a Pix key',
    email: brazilian,
    route: 'CashOutAccountPix',
    gateway: 'pix',
    field: 'input-pix',
    button: 'btn-pix-address',
    path: '/api/v3/pix/key-info/',
    texts: ['52998224725', '11144477735'],
    nextStep: 'How much do you want to withdraw from your wallet?',
  },
] as const)(
  'stays on the form if $what is edited during its look-up',
  async ({ email, route, gateway, field, button, path, texts: [text, editedText], nextStep }) => {
    await sandbox.signIn(email);
    await renderRoute({ name: route, params: { gateway } });
    await type(field, text);
    const lookUp = sandbox.control.hold(path);
    const pressed = press(button);
    await lookUp.arrived;
    await update(async () => {
      void fireEvent.changeText(screen.getByTestId(field), editedText);
    });
    lookUp.release();
    expect(await pressed).not.toContain(nextStep);
    expect(getScreenName()).toBe(route);
    // Without an edit, the same look-up leads on.
    await type(field, text);
    expect(await press(button)).toContain(nextStep);
  },
);

test("opens the details of a deposit if its payment page can't be opened", async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'CashInAmount', params: { gateway: 'mercadopago' } });
  await typeOnKeypad('5000');
  jest.spyOn(Linking, 'openURL').mockRejectedValueOnce(new Error('No browser'));
  expect(await press('btn-cash-in-amount-continue')).toContainEqual(expect.stringMatching(/\/checkout$/));
});

test('withdraws to Mercado Pago once a deposit from there has arrived', async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'CashOutMethods' });
  await press('btn-mercadopago');
  await press('Deposit');
  await press('btn-mercadopago');
  await typeOnKeypad('5000');
  await press('btn-cash-in-amount-continue');
  const { id = '', redirect: paymentPage } = sandbox.getLastTransaction(argentine) ?? {};
  const activity = await renderRoute({ name: 'ActivityClass', params: { id } });
  expect(activity.slice(1, 5)).toEqual(['You deposited', expect.any(String), 'Pending', '5.000,00 ARS']);
  // The page for the payment opens at once, and again from the details of the deposit.
  await fireEvent.press(screen.getByText(/\/checkout$/));
  expect(openedPages).toEqual([paymentPage, paymentPage]);

  sandbox.control.advance({ minutes: 10 });
  await renderRoute({ name: 'CashOutMethods' });
  await press('btn-mercadopago');
  await typeOnKeypad('1000');
  expect(await press('btn-cashout-amount-continue')).toContain(argentine);
});

test('keeps the form of a bank account open until the account is saved', async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'BankAccounts' });
  await press('btn-add-bank-account');
  await type('input-cuit', '20-28346378-1');
  await type('input-bank-name', 'Banco Sur');
  await press('input-select');
  await press('Saving accounts in pesos');
  expect(await type('input-cbu', '007012342000000')).toContain('The CBU or CVU must have 22 digits');
  await type('input-cbu', '00701234 20000007654321');

  sandbox.control.failNext(ACCOUNTS, 400, {}, { method: 'POST' });
  expect(await press('btn-bank-form-continue')).toContain(
    'An error occurred while trying to add the account',
  );
  sandbox.control.fault(ACCOUNTS, { method: 'POST', loss: 'drop' });
  expect(await press('btn-bank-form-continue')).toContain('Banco Sur');
  expect(getScreenName()).toBe('BankAccountForm');
  sandbox.control.fault(ACCOUNTS, { method: 'POST', processed: true, loss: 'drop' });
  expect(await press('btn-bank-form-continue')).toContain('CBU 00701234 20000007654321');
  expect(getScreenName()).toBe('BankAccounts');
});

test('a customer in Spain adds a bank account without a number, and is paid for a sale there', async () => {
  const { customer, world } = sandbox.control;
  getBankAccounts(customer(spaniard), world).length = 0;
  const params = { ticker: 'ETH', gateway: 'bank-transfer', amount: '0.05' };
  await sandbox.signIn(spaniard);
  await renderRoute({ name: 'SellAccountBankTransfer', params });
  await press('btn-add-bank-account');
  sandbox.control.fault(ACCOUNTS, { method: 'POST', processed: true, loss: 'drop' });
  expect(await press('btn-bank-form-continue')).toContain('Pending');

  sandbox.control.advance({ minutes: 1 });
  sleep(PRICE_EXPIRY_MS);
  await renderRoute({ name: 'SellAccountBankTransfer', params });
  await press('Banco Mediterráneo');
  expect(await press('Continue')).toEqual(
    expect.arrayContaining(['Successful withdrawal!', 'Banco Mediterráneo']),
  );
});

test('deletes only the chosen bank account', async () => {
  const { customer, world } = sandbox.control;
  addBankAccount({ bank_name: 'Banco Sur' }, customer(argentine), world);
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'BankAccounts' });
  await press('Banco Sur');
  const remainingAccounts = await press('btn-delete-bank-account');
  expect(remainingAccounts).toContain('Banco Pampeano');
  expect(remainingAccounts).not.toContain('Banco Sur');
});

test("saves and deletes the customer's own Pix key", async () => {
  const KEYS = '/api/v3/pix/keys/';
  sandbox.control.customer(brazilian).account.phone = '+5511987654321';
  await sandbox.signIn(brazilian);
  sandbox.control.failNext(KEYS, 503);
  expect(await renderRoute({ name: 'PixAccounts' })).not.toContain("You don't have registered Pix keys");
  await press('btn-pix-accounts-add-account');
  await type('input-pix', '12345678909');
  expect(await press('btn-pix-account-form-continue')).toContain('The Pix key entered is not valid');
  await type('input-pix', '+55 11 98765-4321');
  sandbox.control.fault(KEYS, { method: 'POST', processed: true, loss: 'drop' });
  await press('btn-pix-account-form-continue');
  expect(getScreenName()).toBe('PixAccounts');
  const savedKey = await press('pix-key-1');
  expect(savedKey).toEqual(expect.arrayContaining(['Bruna Carvalho', '+55 (11) 98765-4321']));
  sandbox.control.failNext(`${KEYS}*`, 400, {}, { method: 'DELETE' });
  expect(await press('btn-delete-pix-key')).toContain('Error deleting account');
  await press('pix-key-1');
  expect(await press('btn-delete-pix-key')).toContain("You don't have registered Pix keys");
});

test('finds the receiver of a pasted alias, but no Mercado Pago account of somebody else', async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'SendSuperInput' });
  await type('input-super-input', 'friend@mail.example');
  expect(await submit('input-super-input')).toContain(
    'With Mercado Pago, you can only send to your own account',
  );
  jest.spyOn(clipboard, 'read').mockResolvedValue(' julieta.acosta\n');
  expect(await press('btn-super-input-input-paste')).not.toContain('Select the destination account');
  await submit('input-super-input');
  await press('super-input-result-bank-transfer-cvu');
  expect(await press('btn-cash-out-search-account-result-primary')).toContain('No fees');
  await typeOnKeypad('5000');
  expect(await press('btn-cashout-amount-continue')).toContain('Julieta Acosta');
});

test('looks up a saved phone number as a phone number even if its digits are a valid CPF', async () => {
  sandbox.control.customer(brazilian).account.phone = '+5511987654374';
  await sandbox.signIn(brazilian);
  await renderRoute({ name: 'PixAccountForm' });
  await type('input-pix', '+55 11 98765-4374');
  await press('btn-pix-account-form-continue');
  await renderRoute({ name: 'SendSuperInput' });
  await press('Pix');
  await typeOnKeypad('5000');
  expect(await press('btn-cashout-amount-continue')).toContain('+55 (11) 98765-4374');
});

test.each([
  {
    what: 'the code for the cashier',
    gateway: 'cash',
    email: argentine,
    texts: ['# ZT1001', '20.000.000,00 ARS'],
    copyButton: 'Copy code',
    copied: 'ZT1001',
  },
  {
    what: "the customer's own account number",
    gateway: 'bank-transfer-cvu',
    email: argentine,
    texts: ['00099990 00000000000017', 'anasuarez.zelto', '$ 1.000,00', '$ 10.000.000,00'],
    copyButton: /^CVU \d.* Copy$/,
    copied: '0009999000000000000017',
  },
  {
    what: "the exchange's tax number for Pix",
    gateway: 'pix',
    email: brazilian,
    texts: ['99.999.999/0001-91'],
    copyButton: /^CNPJ .* Copy$/,
    copied: '99999999000191',
  },
  {
    what: "the exchange's Brazilian account",
    gateway: 'bank-transfer',
    email: brazilian,
    texts: ['Banco Ipê', '0001', '00590418135', '99.999.999/0001-91'],
    copyButton: /00590418135\. Copy$/,
    copied: '00590418135',
  },
  {
    what: "the exchange's Colombian account with its limits and fee",
    gateway: 'bank-transfer',
    email: 'colombia@zelto.test',
    texts: ['$ 4.000,00', '$ 40.000.000,00', '0,5%', 'Banco Cafetero', '00590418135'],
    copyButton: /00590418135\. Copy$/,
    copied: '00590418135',
  },
])(
  'a link to a method of deposit shows $what, and the copied number has the form that banks accept',
  async ({ gateway, email, texts, copyButton, copied }) => {
    const copy = jest.spyOn(clipboard, 'copy');
    await sandbox.signIn(email);
    expect(await renderRoute({ name: 'CashInMethods', params: { gateway } })).toEqual(
      expect.arrayContaining(texts),
    );
    await press(copyButton);
    expect(copy).toHaveBeenLastCalledWith(copied);
  },
);

test.each([
  { what: 'deposits', action: 'DEPOSIT', name: 'CashInBankData' },
  { what: 'purchases', action: 'BUY', name: 'BuyCryptoDirectBuyBankData' },
] as const)(
  "shows the exchange's current bank account for $what, and none while they are closed",
  async ({ action, name }) => {
    await sandbox.signIn('espana@zelto.test');
    const oldAccount = { id: 1, bank_name: 'Banco Antiguo', bank_account_number: 'ES7921000813610123456789' };
    sandbox.control.fault('/api/v3/bankaccounts/zelto/', { status: 200, body: [oldAccount] });
    expect(await renderRoute({ name })).toContain('Banco Antiguo');
    sleep(PRICE_EXPIRY_MS);
    expect(await renderRoute({ name })).toContain('Banco Mediterráneo');
    sandbox.control.changeFee('bank-transfer', action);
    sleep(PRICE_EXPIRY_MS);
    expect(await renderRoute({ name })).toEqual([
      expect.stringContaining("We aren't taking money this way right now"),
      'See other ways',
    ]);
  },
);

test.each<{ what: string; route: KnownDestination; button?: string }>([
  { what: 'a deposit from a link', route: { name: 'CashInMethods', params: { gateway: 'cash' } } },
  { what: 'a mission', route: { name: 'ZltHome' }, button: 'mission-first_buy' },
  {
    what: 'the purchase of a coin',
    route: { name: 'CryptoDetail', params: { currency: 'BTC' } },
    button: 'currency-action-BUY',
  },
  {
    what: 'a deposit into DeFi',
    route: { name: 'DefiInvestmentsDetail', params: { crypto: 'ETH', protocol: 'COMPOUND' } },
    button: 'investment_detail_defi_cashin_button',
  },
])('asks a new customer to pass the identity check before $what', async ({ route, button }) => {
  await sandbox.signIn('new@zelto.test');
  const openedTexts = await renderRoute(route);
  expect(button ? await press(button) : openedTexts).toContain('Activate your account');
  expect(getScreenName()).toBe(route.name);
});

/** Opens the payment for an account in dollars, and returns its texts. */
async function openDollarAccountPayment(): Promise<string[]> {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'CashInMethods' });
  await press('btn-bridge');
  await press('ob-create-usd-continue');
  await press('checkbox-terms-condition');
  await press('btn-terms-condition-usd');
  return waitForText('bank-account-create-dropdown');
}

test('opens an account in dollars for the price on the screen, and shows its number while deposits are open', async () => {
  sandbox.control.planUsdAccount(argentine, 'OK');
  const shownCost = (await openDollarAccountPayment()).find((text) => /^≈ .* ZQD$/.test(text)) ?? '';
  const getBalance = () => sandbox.getBalance(argentine, 'ZQD').toNumber();
  const balance = getBalance();
  expect(await press('Pay and open account')).toContain('215740000001');
  expect(parseAmount(shownCost)).toBeCloseTo(balance - getBalance(), 8);
  sandbox.control.changeFee('bridge', 'DEPOSIT');
  sleep(PRICE_EXPIRY_MS);
  expect(await renderRoute({ name: 'BankAccountDetails' })).toContain('See other ways');
});

test('sells no account in dollars while deposits into it are closed', async () => {
  sandbox.control.changeFee('bridge', 'DEPOSIT');
  await sandbox.signIn(argentine);
  expect(await renderRoute({ name: 'BankAccountOnboarding' })).toContain('See other ways');
});

test('shows the new price if that of an account in dollars has changed, and opens it with the next press', async () => {
  const OFFER = '/api/v4/banking/bridge/info/';
  await openDollarAccountPayment();
  const { data } = await ApiFacade.getApiWalletClient<{ data: object }>(OFFER);
  const body = { data: { ...data.data, opening_cost_usd: '15' } };
  sandbox.control.fault(OFFER, { status: 200, body, times: 'always' });
  expect(await press('Pay and open account')).toEqual(expect.arrayContaining([PRICE_CHANGED, '15,00 USD']));
  expect(await press('Pay and open account')).toContain('215740000001');
});

test('pays for an account in dollars only once if the response is lost, and shows its number', async () => {
  await openDollarAccountPayment();
  sandbox.control.fault(DOLLAR_ACCOUNTS, { method: 'POST', processed: true, loss: 'drop' });
  await press('Pay and open account');
  await waitForText('215740000001');
  expect(sandbox.control.requests(DOLLAR_ACCOUNTS, 'POST')).toHaveLength(1);
});

test('if the exchange refuses an account in dollars after a long wait, says that none was opened', async () => {
  await openDollarAccountPayment();
  const detail = [{ code: 'BANK_USD_NEW' }];
  const refusal = { method: 'POST', status: 400, body: { data: { detail } } };
  const response = sandbox.control.hold(DOLLAR_ACCOUNTS, refusal);
  const paying = press('Pay and open account');
  await response.arrived;
  // `wait` would first wait for the response.
  await update(() => jest.advanceTimersByTimeAsync(20_000));
  expect(screen.queryByText("We're opening your account")).not.toBeNull();
  response.release();
  // This reason has no text of its own.
  expect(await paying).toEqual(
    expect.arrayContaining([
      "We couldn't open your account",
      expect.stringContaining("The payment wasn't processed"),
    ]),
  );
});
