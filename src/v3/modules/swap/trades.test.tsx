import { fireEvent, screen } from '@testing-library/react-native';
import { Decimal } from '@zelto/core-library';
import { setStateZLT } from '@/api/actions/zltActions';
import { ApiFacade } from '@/api/services/ApiFacade';
import { testSandbox } from '@/api/testing/testSandbox';
import { refreshAll } from '@/money/resources/refresh';
import type { Gateway } from '@/store/slices/gateways';
import { store } from '@/store/store';
import {
  getScreenName,
  getValue,
  joinTexts,
  parseAmount,
  press,
  readTexts,
  type,
  typeOnKeypad,
  waitForText,
} from '@/testing/customer';
import { openedPages, PRICE_EXPIRY_MS, sleep, update, wait, waitFor } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { addBankAccount } from '../../../../sandbox/world/bankAccounts';
import { countTowardsLimits } from '../../../../sandbox/world/limits';

const sandbox = testSandbox();
const argentine = 'argentina@zelto.test';
const uruguayan = 'uruguay@zelto.test';
const TRANSACTIONS = '/api/v3/transactions/';
const getSentTrades = () => sandbox.getSent(TRANSACTIONS);
const refuseNextTrade = () =>
  sandbox.control.failNext(TRANSACTIONS, 400, { detail: 'Try later.' }, { method: 'POST' });

/** The label of the amount that a trade has added to the balance. */
const CREDITED = 'You now have available in your wallet';

/** The amounts of a swap, as its two fields show them. */
const getSides = () =>
  ['You give', 'You get'].map((label): string => screen.getByLabelText(label).props.value);

/** Returns a function that returns by how much a balance has changed since. */
function watchBalances() {
  const getBalance = (ticker: string) => sandbox.getBalance(argentine, ticker);
  const before = new Map(['ARS', 'BTC', 'ETH', 'SOL', 'ZLT'].map((ticker) => [ticker, getBalance(ticker)]));
  return (ticker: string) =>
    getBalance(ticker)
      .minus(before.get(ticker) ?? 0)
      .toNumber();
}

/** Gives a pair a fee of its own, in percent, for all ways to buy and sell. */
async function setPairFee(pair: string, fee: string) {
  const path = '/api/v3/transactions/gateways/';
  const { data: gateways } = await ApiFacade.getApiWalletClient<Gateway[]>(path);
  for (const { actions } of gateways)
    for (const action of actions) action.custom_fee_currencies = { [pair]: { fee, alt_fee: null } };
  sandbox.control.fault(path, { status: 200, body: gateways, times: 'always' });
}

/** Begins a sale that the customer gives up. Later trades of other coins must not be affected. */
async function beginSaleOfEth() {
  await renderRoute({ name: 'CryptoDetail', params: { currency: 'ETH' } });
  await press('Sell');
}

test('the ways to pay for a coin name the fees of that coin, except for a transfer, which may not buy it', async () => {
  await sandbox.signIn(argentine);
  await setPairFee('ZQD_ARS', '0');
  const methods = joinTexts(await renderRoute({ name: 'BuyMethods', params: { currency: 'ZQD' } }));
  expect(methods).toContain('Balance Fee 0% Bank transfer Fee 1% Mercado Pago Fee 0%');
});

test('buys coins for what their typed number costs, and takes the fee in ZLT if the customer wants that', async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'BuyCryptoAmount', params: { gateway: 'balance', currency: 'BTC' } });
  await press('currency-header-BTC');
  await press('select-currency-ETH');
  await press('crypto-input-toggle-amounts');
  await typeOnKeypad('0.01');
  expect(await press('Continue')).toContain('Zelto Fee: 1%');
  await press(/^If you pay the fee with ZLT/);
  refuseNextTrade();
  const getChange = watchBalances();
  // The refused attempt has used up the price, so the screen shows a new one.
  const confirmation = await press('Buy');
  const result = await press('Buy');

  const [, coins = ''] = confirmation;
  const cost = getValue(confirmation, 'Amount to pay');
  const fee = getValue(confirmation, 'Zelto Fee: 0,75%');
  expect(result).toEqual(expect.arrayContaining(['Successful purchase!', cost]));
  expect(getValue(result, CREDITED)).toBe(coins);
  expect(['ARS', 'ETH', 'ZLT'].map(getChange)).toEqual([
    -parseAmount(cost),
    parseAmount(coins),
    -parseAmount(fee),
  ]);
});

test('sells the whole balance of the chosen coin, and takes the fee in ZLT', async () => {
  await sandbox.signIn(argentine);
  // The home screen would load that there are rewards in ZLT. Without them, a sale's fee can't be paid in ZLT.
  store.dispatch(setStateZLT(true));
  await beginSaleOfEth();
  await renderRoute({ name: 'SellCryptoAmount', params: { currency: 'BTC' } });
  expect(await typeOnKeypad('1')).toContain("You don't have enough balance");
  await press('currency-header-BTC');
  // Only another coin clears the amount.
  expect(await press('select-currency-BTC')).toContain('1 BTC');
  await press('currency-header-BTC');
  expect(await press('select-currency-SOL')).toContain('0 SOL');
  await press(/^Use all my balance/);
  await press('Continue');
  const getChange = watchBalances();
  const confirmation = await press(/^If you pay the fee with ZLT/);
  const result = await press('Sell');
  const proceeds = getValue(confirmation, 'Total to be credited');
  const fee = getValue(confirmation, 'Zelto Fee: 0,75%');
  expect(result).toEqual(expect.arrayContaining(['Successful sale!', confirmation[1]]));
  expect(parseAmount(getValue(result, CREDITED))).toBe(parseAmount(proceeds));
  expect(['ARS', 'ZLT'].map(getChange)).toEqual([parseAmount(proceeds), -parseAmount(fee)]);
  expect(sandbox.getBalance(argentine, 'SOL').toFixed()).toBe('0');
});

test.each([
  ['another amount was typed', ['input-keyboard-5'], '0,0015 BTC'],
  ['another coin was chosen', ['currency-header-BTC', 'select-currency-SOL'], '0 SOL'],
])('drops the price of a sale if %s before it arrived', async (_, presses, amount) => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'SellCryptoAmount', params: { currency: 'BTC' } });
  await typeOnKeypad('0.001');
  const price = sandbox.control.hold('/api/v3/transactions/promises/');
  const pressed = press('Continue');
  await price.arrived;
  for (const name of presses)
    await update(async () => {
      void fireEvent.press(screen.getByTestId(name));
    });
  price.release();
  expect(await pressed).toContain(amount);
  expect(getScreenName()).toBe('SellCryptoAmount');
});

test('a sale whose price has expired is back on its form, which requests a new price', async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'SellCryptoAmount', params: { currency: 'BTC' } });
  await typeOnKeypad('0.001');
  expect(await press('Continue')).toContain('Sell');
  await wait(PRICE_EXPIRY_MS);
  expect(await readTexts()).toContain('0,001 BTC');
  expect(getScreenName()).toBe('SellCryptoAmount');
  await press('Continue');
  expect(await press('Sell')).toContain('Successful sale!');
});

test('tells sellers that the limit of their month is used up', async () => {
  const { customer, world } = sandbox.control;
  await sandbox.signIn(argentine);
  const sale = { gateway: 'balance', action: 'SELL', amount: new Decimal('120000000') } as const;
  countTowardsLimits(sale, customer(argentine), world);
  const texts = await renderRoute({ name: 'SellCryptoAmount', params: { currency: 'BTC' } });
  expect(texts).toContainEqual(expect.stringContaining('You have exceeded your monthly sale limit'));
});

test('swaps the amounts on the screen after a currency and the sides were changed, and empties the form after a refusal', async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'Swap', params: { currencyFrom: 'BTC', currencyTo: 'SOL' } });
  await type('You get', '0,01');
  await press('Preview swap');
  await press('SOL');
  expect(await press('swap-currency-ETH')).not.toContain('Confirm swap');
  await press('Preview swap');
  const [given, received] = getSides();
  expect(await press('Switch currencies')).not.toContain('Confirm swap');
  expect(getSides()).toEqual([received, given]);
  await press('Preview swap');
  refuseNextTrade();
  await press('Confirm swap');
  expect(getSides()).toEqual(['', '']);
  const getChange = watchBalances();
  await type('You give', '0,01');
  await press('Preview swap');
  const [paid, credited] = getSides();
  const result = await press('Confirm swap');
  expect(paid).toBe('0,01');
  expect(result).toEqual(expect.arrayContaining(['Successful swap!', '0,01 ETH']));
  expect(getValue(result, CREDITED)).toBe(`${credited} BTC`);
  expect(['ETH', 'BTC'].map(getChange)).toEqual([-0.01, parseAmount(credited)]);
  // The form is empty again, so that the next press can't repeat the swap.
  await press('Make another swap');
  expect(getSides()).toEqual(['', '']);
});

test('clears the other amount and the price as soon as a field of the swap is focused', async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'Swap', params: { currencyFrom: 'ARS', currencyTo: 'BTC' } });
  await type('You give', '15000');
  await press('Preview swap');
  const [, received] = getSides();
  await fireEvent(screen.getByLabelText('You get'), 'focus');
  await readTexts();
  expect(getSides()).toEqual(['', received]);
  expect(await press('Preview swap')).toContain('Confirm swap');
});

test('keeps the amount to swap when the empty other field is focused, unless a price is on its way', async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'Swap', params: { currencyFrom: 'ARS', currencyTo: 'BTC' } });
  await type('You give', '15000');
  await fireEvent(screen.getByLabelText('You get'), 'focus');
  await readTexts();
  expect(getSides()[0]).toBe('15.000');

  const price = sandbox.control.hold(`${TRANSACTIONS}promises/swap/`);
  const pressed = press('Preview swap');
  await price.arrived;
  await update(async () => {
    void fireEvent(screen.getByLabelText('You get'), 'focus');
  });
  price.release();
  expect(await pressed).not.toContain('Confirm swap');
});

test('once a swap with a lost response is found, neither its amount nor a newer price invites to swap again', async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'Swap', params: { currencyFrom: 'ARS', currencyTo: 'BTC' } });
  await type('You give', '15000');
  await press('Preview swap');
  sandbox.control.fault(TRANSACTIONS, { method: 'POST', late: 5000, loss: 'drop' });
  await press('Confirm swap');
  expect(getSides()[0]).toBe('15.000');
  await fireEvent(screen.getByLabelText('You give'), 'focus');
  expect(await press('Preview swap')).toContain('Confirm swap');
  const texts = await waitForText('Your earlier transaction was recorded and appears in your account');
  expect(texts).not.toContain('Confirm swap');
  expect(getSides()[0]).toBe('');
});

test.each([
  ['amount', () => fireEvent.changeText(screen.getByLabelText('You give'), '90000'), '90.000'],
  ['direction', () => fireEvent.press(screen.getByLabelText('Switch currencies')), ''],
])(
  'if the %s changes while a price is requested, the change stays and that price is not offered',
  async (_what, change, given) => {
    await sandbox.signIn(argentine);
    await renderRoute({ name: 'Swap', params: { currencyFrom: 'ARS', currencyTo: 'BTC' } });
    await type('You give', '15000');
    const request = sandbox.control.hold(`${TRANSACTIONS}promises/swap/`);
    const previewing = press('Preview swap');
    await request.arrived;
    await change();
    request.release();
    const texts = await previewing;
    expect(getSides()[0]).toBe(given);
    expect(texts).not.toContain('Confirm swap');
  },
);

test('once a swap of switched currencies with a lost response is found, neither of its amounts is left', async () => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'Swap', params: { currencyFrom: 'BTC', currencyTo: 'ARS' } });
  await type('You get', '15000');
  await press('Preview swap');
  await press('Switch currencies');
  await press('Preview swap');
  sandbox.control.fault(TRANSACTIONS, { method: 'POST', late: 5000, loss: 'drop' });
  await press('Confirm swap');
  await fireEvent(screen.getByLabelText('You get'), 'focus');
  await waitForText('Your earlier transaction was recorded and appears in your account');
  expect(getSides()).toEqual(['', '']);
});

test('after the phone has slept, shows a new price before the customer can agree to it', async () => {
  sandbox.control.receive(argentine, '500', 'ZLT');
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'Swap', params: { currencyFrom: 'ARS', currencyTo: 'BTC' } });
  await press('Use max');
  await press('Preview swap');
  const [given, oldAmount] = getSides();
  sleep(PRICE_EXPIRY_MS);
  await press('Confirm swap');
  expect(getSentTrades()).toEqual([]);
  expect(getSides()[1]).not.toBe(oldAmount);
  // The fee is then taken in ZLT, so that the customer gets more bitcoins.
  const confirmation = await press(/^If you pay the fee with ZLT/);
  const getChange = watchBalances();
  await press('Confirm swap');
  expect(['ARS', 'BTC', 'ZLT'].map(getChange)).toEqual([
    -parseAmount(given),
    parseAmount(getValue(confirmation, 'Total to receive')),
    -parseAmount(getValue(confirmation, 'Zelto Fee')),
  ]);
});

describe('a purchase that is paid elsewhere', () => {
  const getPurchase = () => sandbox.getLastTransaction(uruguayan);
  beforeEach(() => sandbox.signIn(uruguayan));

  test('in cash buys the coin that was chosen last, shows the number for the cashier until it is paid or cancelled, and a reminder leads back to it', async () => {
    await beginSaleOfEth();
    await renderRoute({ name: 'Buy' });
    await press('btn-mercadopago-cash');
    await press('select-currency-BTC');
    await typeOnKeypad('2000');
    const texts = await press('Continue');
    const purchase = getPurchase();
    const paymentNumber = purchase?.barcode?.content;
    expect(texts).toContain('Pay $ 2.000,00 at the nearest PayCash store');
    expect(texts).toContain('Your deposit will be swapped for BTC automatically');
    expect(texts).toContain(paymentNumber);
    expect(sandbox.getSent('*reminder*')).toEqual([
      { deep_link: `/buy/result/${purchase?.id}`, description: expect.stringContaining('2.000,00') },
    ]);
    sandbox.control.advanceTransaction(uruguayan, purchase?.id ?? '', 'PRO');
    refreshAll();
    expect(await waitForText('Processing')).not.toContain(paymentNumber);
    sandbox.control.advanceTransaction(uruguayan, purchase?.id ?? '', 'CAN');
    refreshAll();
    expect(await waitForText('Cancelled')).not.toContain(paymentNumber);
  });

  test('at Mercado Pago is ordered once the conditions are accepted, opens the page for the payment, and updates the balance on the screen once it is paid', async () => {
    await renderRoute({
      name: 'BuyCryptoDirectBuyAmount',
      params: { gateway: 'mercadopago', currency: 'BTC' },
    });
    await typeOnKeypad('2000');
    await press('Continue');
    expect(getSentTrades()).toEqual([]);
    await press('I understand these conditions');
    expect(await press('Understand')).toContain('Pending');
    const purchase = getPurchase();
    expect(openedPages).toEqual([purchase?.redirect]);

    await renderRoute({ name: 'CryptoDetail', params: { currency: 'BTC' } });
    expect(await readTexts()).toContain('Pending');
    sandbox.control.advanceTransaction(uruguayan, purchase?.id ?? '', 'COM');
    refreshAll();
    await waitFor(() => expect(screen.queryByText('Pending')).toBeNull());
    const balance = sandbox.getBalance(uruguayan, 'BTC').toFixed(8).replace('.', ',');
    expect(getValue(await readTexts(), 'My balance')).toBe(`BTC ${balance}`);
  });

  test('by bank transfer shows the current price, and in which currency the money arrives if that is not the chosen coin', async () => {
    const openBankData = async (currency: string, deposit_currency: string) => {
      Object.assign(sandbox.control.customer(uruguayan).account, { deposit_currency });
      await renderRoute({ name: 'Buy', params: { currency } });
      return joinTexts(await press('btn-bank-transfer'));
    };
    expect(await openBankData('BTC', 'UYU')).toContain('will arrive in UYU. You can swap it for BTC');
    const inDollars = await openBankData('BTC', 'ZQD');
    expect(inDollars).toContain('will arrive in ZQD. You can swap it for BTC');
    expect(inDollars).toMatch(/ZQD 1 = UYU \d/);
    expect(await openBankData('ZQD', 'ZQD')).not.toContain('You can swap it');
  });
});

describe('a sale that is paid out at once', () => {
  // 501 is the id of the customer's saved bank account.
  test.each([
    {
      email: 'mexico@zelto.test',
      method: 'btn-bank-transfer',
      confirmed: ['Banco Anáhuac', '00123456789'],
      receiver: '00123456789',
      data: { bank_account: 501, zelto_bank_account: 1 },
    },
    {
      email: 'mexico@zelto.test',
      method: 'btn-mercadopago',
      confirmed: ['marisol@mail.example'],
      receiver: 'marisol@mail.example',
      data: { email: 'marisol@mail.example' },
    },
    {
      email: uruguayan,
      // The bank transfer is preselected, so the customer needn't choose.
      method: undefined,
      confirmed: ['Banco Río Negro', 'Savings 00123456789'],
      receiver: '00123456789',
      data: { bank_account: 501, zelto_bank_account: 1 },
    },
  ])('of $email goes to the receiver on the screen, $receiver', async (row) => {
    const { email, method, confirmed, receiver, data } = row;
    await sandbox.signIn(email);
    await renderRoute({ name: 'SelectCryptoGlobal', params: { action: 'SELL' } });
    await press('balance-badge-logo-ETH');
    if (method) await press(method);
    await typeOnKeypad('0.01');
    await press('btn-cash-out-global-amount-continue');
    const isToBank = 'bank_account' in data;
    if (!isToBank) await type('input-mercadopago-email', ' marisol@mail.example');
    const confirmation = await press(isToBank ? 'bank-account-501' : 'btn-cash-out-global-account-continue');
    expect(confirmation).toEqual(expect.arrayContaining(confirmed));
    const result = await press('btn-cash-out-global-confirm-continue');
    expect(result).toEqual(expect.arrayContaining(['Successful withdrawal!', receiver]));
    expect(getSentTrades()).toMatchObject([{ amount: 0.01, gateway_data: data }]);
  });

  test('shows the fee of the sold coin from the start if that coin has its own fee', async () => {
    await sandbox.signIn(uruguayan);
    await setPairFee('ETH_UYU', '0.3');
    const choice = { action: 'SELL', currency: 'ETH' };
    expect(joinTexts(await renderRoute({ name: 'GlobalMethods', params: choice }))).toContain('Fee 0,3%');
    const params = { ticker: 'ETH', gateway: 'bank-transfer', amount: '0.01' };
    expect(joinTexts(await renderRoute({ name: 'ConfirmCashOutGlobal', params }))).toContain('0,3%');
  });

  const openBankAccounts = async () => {
    await sandbox.signIn(uruguayan);
    const params = { ticker: 'ETH', gateway: 'bank-transfer', amount: '0.01' };
    return renderRoute({ name: 'SellAccountBankTransfer', params });
  };

  test("can't go to a bank account that is not validated yet", async () => {
    const { customer, world } = sandbox.control;
    addBankAccount({ bank_name: 'Banco Nuevo' }, customer(uruguayan), world);
    await openBankAccounts();
    await press('Banco Nuevo');
    expect(getScreenName()).toBe('SellAccountBankTransfer');
    await press('Banco Río Negro');
    expect(getScreenName()).toBe('ConfirmCashOutGlobal');
  });

  test('is reported as failed if the bank sends the money back', async () => {
    await openBankAccounts();
    await press('Banco Río Negro');
    const result = await press('btn-cash-out-global-confirm-continue');
    const sale = sandbox.getLastTransaction(uruguayan);
    expect(result).toContain(
      `$ ${Number(sale?.amount).toLocaleString('es-UY', { minimumFractionDigits: 2 })} UYU`,
    );
    sandbox.control.advanceTransaction(uruguayan, sale?.id ?? '', 'CAN');
    refreshAll();
    await waitFor(() => expect(getScreenName()).toBe('TransactionResult'));
    expect(await readTexts()).toContain('Sale rejected');
  });
});

test.each([
  ["SOL can't be bought", 'currency SOL BUY', { name: 'Buy', params: { currency: 'SOL' } }],
  ["SOL can't be sold", 'currency SOL SELL', { name: 'SellCryptoAmount', params: { currency: 'SOL' } }],
] as const)('tells a customer who follows a link that %s at the moment', async (text, offer, route) => {
  await sandbox.signIn(argentine);
  sandbox.control.flip(offer, 'off');
  expect(await renderRoute(route)).toContain(`${text} at the moment`);
});

test("leads to other currencies if a link to an address names one that doesn't exist", async () => {
  await sandbox.signIn(argentine);
  const texts = await renderRoute({ name: 'ReceiveCrypto', params: { currency: 'NOPE' } });
  expect(texts).toContain('No results found for NOPE');
  await press('Choose another currency');
  expect(getScreenName()).toBe('ReceiveSelectCurrency');
});

test('shows a coin that the exchange has listed since the currencies were loaded', async () => {
  await sandbox.signIn(argentine);
  sandbox.control.fault('/main/api/v3/currencies/', { status: 200, body: [] });
  await renderRoute({ name: 'Rates' });
  expect(await renderRoute({ name: 'CryptoDetail', params: { currency: 'UNI' } })).toContain('My balance');
});

test('shows the balance of a coin that the exchange no longer lists', async () => {
  await sandbox.signIn(argentine);
  sandbox.control.fault('/main/api/v3/currencies/', { status: 200, body: [], times: 'always' });
  const texts = await renderRoute({ name: 'CryptoDetail', params: { currency: 'BTC' } });
  expect(getValue(texts, 'My balance')).toMatch(/^0,02\d+ BTC$/);
});
