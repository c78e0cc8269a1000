import { act, screen } from '@testing-library/react-native';
import { toDecimal } from '@zelto/core-library';
import { storePendingPayment } from '@/api/pendingPayments';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { startAutoRefresh } from '@/app/startup/startAutoRefresh';
import {
  beAwayFor,
  canPress,
  getScreenName,
  press,
  readTexts,
  type,
  typeOnKeypad,
  waitForText,
} from '@/testing/customer';
import {
  createPaymentTester,
  fillInTradeTransfer,
  type Payment,
  PRICE_CHANGED,
  RECEIVER_CHANGED,
} from '@/testing/payments';
import { alerts, PRICE_EXPIRY_MS, pressBackKey, sleep, wait, waitFor } from '@/testing/phone';
import { walletNavigation } from '../../packages/orvane/src/navigation/walletNavigation';
import { createInvoice } from '../../sandbox/world/addresses';
import { getInvestor } from '../../sandbox/world/defi/investments';
import { startPayment } from '../../sandbox/world/uma';

const sandbox = testSandbox();
const { getCustomer, open, pay } = createPaymentTester(sandbox);
const TRANSACTIONS = '/api/v3/transactions/';

interface PaymentRow extends Payment {
  /** Path of the request that pays, if it isn't a normal transaction. */
  path?: string;
  /** Changes a fee or the receiver. Without this, the tests of a change are left out. */
  changeTerms?: () => void;
  /** What the customer reads after this change. By default `PRICE_CHANGED`. */
  changeMessage?: string;
  /** Whether a change is announced only after the press of the button. */
  changesSilently?: boolean;
  /** Whether the price is guaranteed: one that has expired is replaced without a message. */
  hasQuote?: boolean;
  /** Whether the form stays open and shows an explanation if the exchange cancels the payment at once. */
  staysIfCancelled?: boolean;
  /** What the customer reads after a refusal or a cancellation. By default the reason. */
  refusalMessage?: string;
  /** Goes back to the button after a refusal, a cancellation or a message about changed terms. */
  retry?: () => Promise<unknown>;
  /**
   * Whether the form stays after a lost response. That of a swap is emptied once the swap is found, and what
   * is paid elsewhere can't be paid twice.
   */
  keepsForm?: boolean;
  /** An amount that the screen of `origin` shows once the payment was made. */
  newAmount?: string;
}

const CANCELLED = /error|failed|couldn't process/;
const NETWORK_CHANGED = 'The network or its fee has changed. Check the details and confirm again.';

const payments: PaymentRow[] = [
  {
    name: 'purchase',
    origin: { name: 'BuyCryptoAmount', params: { gateway: 'balance', currency: 'BTC' } },
    getRoute: () => ({
      name: 'BuyCryptoConfirm',
      params: { gateway: 'balance', currency: 'BTC', amount: '20199.5' },
    }),
    button: 'Buy',
    changeTerms: () => sandbox.control.changeFee('balance', 'BUY', '2'),
    hasQuote: true,
    result: 'Successful purchase!',
  },
  {
    name: 'sale',
    origin: { name: 'SellCryptoAmount', params: { crypto: 'BTC' } },
    getRoute: () => ({ name: 'SellCryptoAmount', params: { crypto: 'BTC' } }),
    fill: async () => {
      await typeOnKeypad('0.00123456');
      await press('Continue');
    },
    button: 'Sell',
    result: 'Successful sale!',
  },
  {
    name: 'sale that is paid out at once',
    customer: 'mexico',
    getRoute: () => ({
      name: 'ConfirmCashOutGlobal',
      params: { ticker: 'BTC', gateway: 'mercadopago', amount: '0.00123456', email: 'ana@zelto.test' },
    }),
    button: 'Continue',
    receiver: 'ana@zelto.test',
    changeTerms: () => sandbox.control.changeFee('mercadopago', 'SELL', '3'),
    getBooked: ({ crypto_amount, total }) => [`${crypto_amount} BTC`, `${total} MXN`],
    result: 'Successful withdrawal!',
  },
  {
    name: 'swap',
    getRoute: () => ({
      name: 'Swap',
      params: { currencyFrom: 'ARS', currencyTo: 'BTC', amount: '20199.5', isPromiseSwap: true },
    }),
    button: 'Confirm swap',
    hasQuote: true,
    retry: async () => {
      await type('You give', '20199,5');
      await press('Preview swap');
    },
    keepsForm: true,
    result: 'Successful purchase!',
  },
  {
    name: 'withdrawal',
    getRoute: () => ({
      name: 'CashOutConfirm',
      params: { gateway: 'mercadopago', email: 'ana@zelto.test', amount: '20199.5' },
    }),
    button: 'Confirm',
    receiver: 'ana@zelto.test',
    changeTerms: () => sandbox.control.changeFee('mercadopago', 'WITHDRAWAL', '2'),
    getBooked: ({ amount, fee, total }) => [`${amount} ARS`, `${fee} ARS`, `${total} ARS`],
    result: "Done! You've made your withdrawal",
  },
  {
    name: 'deposit through a payment service',
    getRoute: () => ({ name: 'CashInAmount', params: { gateway: 'mercadopago' } }),
    fill: () => typeOnKeypad('5000'),
    button: 'Continue',
    changeTerms: () => sandbox.control.changeFee('mercadopago', 'DEPOSIT', '7'),
    getBooked: ({ fee }) => [`${fee} ARS`],
    staysIfCancelled: true,
    keepsForm: true,
  },
  {
    name: 'purchase that is paid in cash',
    customer: 'uruguay',
    getRoute: () => ({
      name: 'BuyCryptoDirectBuyAmount',
      params: { gateway: 'mercadopago-cash', currency: 'BTC' },
    }),
    fill: () => typeOnKeypad('500'),
    button: 'Continue',
    changeTerms: () => sandbox.control.changeFee('mercadopago-cash', 'BUY', '6'),
    getBooked: ({ fee, crypto_amount }) => [`${fee} UYU`, `${crypto_amount} BTC`],
    result: 'These are the account details',
    staysIfCancelled: true,
    keepsForm: true,
  },
  {
    name: 'transfer to an address',
    getRoute: () => {
      const { address } = sandbox.getAddress('mexico@zelto.test', 'ETH', 'polygon');
      const params = { currency: 'ETH', network: 'polygon', address, amount: '0.01' };
      return { name: 'SendCryptoConfirm', params };
    },
    fill: () => press('send-confirm-accept'),
    button: 'Confirm transfer',
    changeTerms: () => sandbox.control.changeNetworkFee('polygon', 2),
    changeMessage: NETWORK_CHANGED,
    result: 'Transfer in process',
  },
  {
    name: 'payment of a Lightning invoice',
    getRoute: () => {
      const { world } = sandbox.control;
      const amount = toDecimal('0.0001');
      const invoice = { amount, description: 'Two coffees', expiresAt: world.clock.now() + 3_600_000 };
      const address = createInvoice(invoice, getCustomer('mexico'), world);
      // The amount of the invoice counts, not that of the route.
      return {
        name: 'SendCryptoConfirm',
        params: { currency: 'BTC', network: 'lightning', address, amount: '0.5' },
      };
    },
    fill: () => press('send-confirm-accept'),
    button: 'Confirm transfer',
    changeTerms: () => sandbox.control.changeNetworkFee('lightning', 2),
    changeMessage: NETWORK_CHANGED,
    result: 'Transfer in process',
  },
  {
    name: 'transfer to a payment handle',
    getRoute: () => ({
      name: 'TagConfirm',
      params: {
        receiver: { first_name: 'Bruna', last_name: 'Carvalho', qz_tag: 'brunacarvalho' },
        currency: 'BTC',
        amount: '0.00123456',
        reason: 'Pizza',
      },
    }),
    button: 'Send',
    receiver: 'Marisol Ortega',
    // Bruna's handle now belongs to Marisol.
    changeTerms: () => {
      Object.assign(getCustomer('brasil').account, { qz_tag: 'bruna.new' });
      Object.assign(getCustomer('mexico').account, { qz_tag: 'brunacarvalho' });
    },
    changeMessage: RECEIVER_CHANGED,
    changesSilently: true,
    result: 'Successful transfer!',
  },
  {
    name: 'payment to a UMA address',
    getRoute: () => {
      const { uuid } = startPayment('$ana@wallet.example', getCustomer(), sandbox.control.world);
      return { name: 'UmaCompleteAmount', params: { uuid } };
    },
    fill: async () => {
      await type('input-uma-amount', '12,5');
      await press('btn-uma-complete-amount-continue');
    },
    button: 'Send',
    // The id in the path has dashes. Requests without an id only prepare the payment.
    path: '/api/v4/uma/pay/*-*',
    receiver: '$ana@wallet.example',
    result: 'Transfer in process',
  },
  {
    name: 'payment to a merchant',
    origin: { name: 'PayPaymentId' },
    getRoute: () => ({ name: 'PayPaymentId' }),
    fill: () => type('input-payment-id', 'LIBRERIA'),
    button: 'Pay',
    receiver: 'Librería del Sur',
    hasQuote: true,
    retry: async () => {
      await act(async () => openRoute({ name: 'PayPaymentId' }));
      await type('input-payment-id', 'LIBRERIA');
    },
    result: 'Payment confirmed!',
  },
  {
    name: 'deposit into DeFi',
    customer: 'defi',
    getRoute: () => ({
      name: 'DefiCashinAndCashoutConfirm',
      params: {
        isCashin: true,
        crypto: 'ETH',
        protocol: 'COMPOUND',
        crypto_amount: '0.002',
        balance: '0.02',
      },
    }),
    button: 'Confirm',
    path: '/defi/api/v1/investments',
    result: "You've made your deposit!",
  },
  {
    name: 'increase of a deposit in DeFi',
    customer: 'defi',
    getRoute: () => ({
      name: 'DefiCashinAndCashoutConfirm',
      params: {
        isCashin: true,
        crypto: 'STETH',
        protocol: 'LIDO',
        crypto_amount: '0.002',
        balance: '0.02',
      },
    }),
    button: 'Confirm',
    path: '/defi/api/v1/increase',
    result: "You've increased your deposit!",
  },
  {
    name: 'withdrawal from DeFi',
    customer: 'defi',
    origin: { name: 'DefiInvestmentsDetail', params: { crypto: 'STETH', protocol: 'LIDO', id: 41 } },
    getRoute: () => ({
      name: 'DefiCashinAndCashoutConfirm',
      params: { isCashin: false, crypto: 'STETH', protocol: 'LIDO', crypto_amount: '0.002', balance: '0.05' },
    }),
    button: 'Confirm',
    path: '/defi/api/v1/withdraw',
    // `carry` is the fee of a withdrawal in percent.
    changeTerms: () => {
      for (const investment of getInvestor(getCustomer('defi'), sandbox.control.world).investments)
        Object.assign(investment, { asset: { ...investment.asset, carry: '1' } });
    },
    result: "You've withdrawn part of your deposit",
    newAmount: '0,04820322 ETH',
  },
  {
    name: 'transfer to the trading account',
    getRoute: () => ({ name: 'ZeltoTradeTransfer' }),
    fill: () => fillInTradeTransfer('BTC', '0,001'),
    button: 'Continue',
    path: '/api/v3/balance/internal-movement/',
    staysIfCancelled: true,
    refusalMessage: 'It was not possible to complete the transfer at this time. Please try again later.',
    retry: async () => {
      await press('Retry');
      await type('transfer-amount', '0,001');
    },
    result: 'Successful transfer!',
  },
  {
    name: 'transfer into the Web3 wallet',
    getRoute: () => ({ name: 'OrvaneMenu' }),
    fill: async () => {
      await act(async () => walletNavigation.navigate('SelectNetworks'));
      await press('select-network-1');
      await press('receive-token-USDT');
      await type('receive-token-amount', '20');
      await press('continue-receive-token-button');
    },
    button: 'Confirm',
    changeTerms: () => sandbox.control.changeNetworkFee('ethereum', 4),
    staysIfCancelled: true,
    retry: () => press('continue-receive-token-button'),
    getBooked: ({ crypto_amount, network_fee }) => [`${crypto_amount} USDT`, `${network_fee} USDT`],
    result: 'Done! Your deposit is in process',
  },
];

/** Presses a button. Returns the texts of the screen and of the alert that follows, in one line. */
async function pressAndRead(button: string): Promise<string> {
  alerts.length = 0;
  return [...(await press(button)), ...alerts].join(' ');
}

test.each(payments)(
  '$name: asks again after a change, explains a refusal, and then books exactly once what it shows',
  async (payment) => {
    const { control } = sandbox;
    const {
      button,
      path = TRANSACTIONS,
      changeTerms,
      changeMessage = PRICE_CHANGED,
      refusalMessage,
    } = payment;
    // Prices stay the same until the exchange's clock is moved on. The phone's clock is a minute ahead.
    control.world.clock.stop();
    sleep(60_000);
    await open(payment);
    control.clearRequests();

    changeTerms?.();
    if (changeTerms || payment.hasQuote) sleep(PRICE_EXPIRY_MS);
    if (payment.hasQuote) {
      control.advance({ minutes: 1 });
      await waitFor(() => expect(control.requests(`${TRANSACTIONS}promises/*`)).not.toEqual([]));
      await readTexts();
    }
    if (changeTerms) {
      expect(await press(button)).toContain(changeMessage);
      await payment.retry?.();
    }
    expect(control.requests(path, 'POST')).toEqual([]);

    control.failNext(path, 400, { detail: 'Not today' }, { method: 'POST' });
    expect(await pressAndRead(button)).toMatch(refusalMessage ?? 'Not today');
    await payment.retry?.();

    if (payment.staysIfCancelled) {
      control.endNext(getCustomer(payment.customer).email, 'CAN');
      expect(await pressAndRead(button)).toMatch(refusalMessage ?? CANCELLED);
      await payment.retry?.();
    }

    await pay(payment);
    // Messages about the earlier attempts would contradict the result.
    expect(await readTexts()).not.toContainEqual(expect.stringMatching(/error|confirm again/i));
    expect(control.requests(path, 'POST')).toHaveLength(payment.staysIfCancelled ? 3 : 2);

    if (!payment.result) return;
    // No form lies below the result that could send the payment again.
    await pressBackKey();
    const canPayAgain = screen.queryAllByText(button).length > 0 && canPress(button);
    expect(canPayAgain).toBe(false);
  },
);

test.each(payments.filter(({ changeTerms, changesSilently }) => changeTerms && !changesSilently))(
  '$name: tells customers about a change when they return to the application, before they press a button',
  async (payment) => {
    const stopAutoRefresh = startAutoRefresh();
    await open(payment);
    payment.changeTerms?.();
    const texts = await beAwayFor(PRICE_EXPIRY_MS);
    stopAutoRefresh();
    expect(texts).toContain(payment.changeMessage ?? PRICE_CHANGED);
  },
);

test('shows no server error from the home screen when the page of a payment service has opened', async () => {
  await open({
    name: 'purchase',
    getRoute: () => ({
      name: 'BuyCryptoDirectBuyAmount',
      params: { gateway: 'mercadopago', currency: 'BTC' },
    }),
    button: 'Understand',
  });
  await typeOnKeypad('20000');
  await press('Continue');
  await press('I understand these conditions');
  sandbox.control.fault('*', { method: 'GET', status: 503, body: '', times: 'always' });
  await press('Understand');
  expect(alerts).toEqual([]);
});

test("shows no server error while the outcome of a payment isn't known", async () => {
  const [payment] = payments;
  if (!payment) throw new Error('There is no payment');
  await open(payment);
  sandbox.control.fault('*', { method: 'GET', status: 502, body: '', times: 'always' });
  sandbox.control.failNext(TRANSACTIONS, 502, '', { method: 'POST' });
  expect(await pressAndRead(payment.button)).toContain("We didn't get an answer");
  await wait(20_000);
  expect(alerts.join()).not.toContain('error');
});

test.each(payments)(
  '$name: leaves its outcome open after a lost response, and sends nothing twice',
  async (payment) => {
    const { control } = sandbox;
    const { button, path = TRANSACTIONS, result } = payment;
    await open(payment);
    const [title] = await readTexts();
    control.clearRequests();
    // The payment is made only after the response was lost.
    control.fault(path, { method: 'POST', late: 5000, loss: 'drop' });
    const texts = await pressAndRead(button);
    expect(texts).toContain("We didn't get an answer");
    if (result) expect(texts).not.toContain(result);
    expect(texts).not.toMatch(/fail|reject|error/i);

    const later = await waitForText('Your earlier transaction was recorded and appears in your account');
    // "Continue" on the form before this one would lead back to the button.
    if (!payment.keepsForm) for (const text of [title, 'Continue']) expect(later).not.toContain(text);
    expect(control.requests(path, 'POST')).toHaveLength(1);
  },
);

test.each(payments.filter(({ result }) => result))(
  '$name: shows its result, and no error, although no data can be loaded after the press',
  async (payment) => {
    const { button, result = '' } = payment;
    await open(payment);
    sandbox.control.fault('*', { method: 'GET', status: 503, times: 'always' });
    await press(button);
    const texts = await waitForText(result);
    expect([...texts, ...alerts].join(' ')).not.toMatch(/error/i);
  },
);

test.each(payments.filter(({ origin }) => origin))(
  '$name: if the response is lost after the customer has left the form, going back skips the form',
  async (payment) => {
    const { origin, button, path = TRANSACTIONS, newAmount } = payment;
    await open(payment);
    const response = sandbox.control.hold(path, { method: 'POST', processed: true, loss: 'drop' });
    const paying = press(button);
    await response.arrived;
    navigationService.push('Limits', undefined);
    response.release();
    expect(await paying).toContain('Limits');
    expect(await press('Back')).not.toContain(button);
    expect(getScreenName()).toBe(origin?.name);
    if (newAmount) await waitForText(newAmount);
  },
);

const transfer = payments.find(({ name }) => name === 'transfer to a payment handle') as PaymentRow;
const WAIT = 'An earlier payment is still on its way.';

test('asks for no code while an earlier payment is under way, since that code could pay a second time', async () => {
  await open(transfer);
  sandbox.control.fault(TRANSACTIONS, { method: 'POST', loss: 'drop' });
  await press(transfer.button);
  getCustomer().factors = getCustomer('sms').factors;
  await act(async () => openRoute(transfer.getRoute()));
  expect((await press(transfer.button)).join()).toContain(WAIT);
  expect(getScreenName()).toBe('TagConfirm');
});

test('closes the code screen if a payment from another tab is under way when the code is entered', async () => {
  await open(transfer);
  getCustomer().factors = getCustomer('sms').factors;
  await press(transfer.button);
  await press(/1234/);
  await type('two-factor-screen-otp-input', '123456');
  await storePendingPayment();
  expect((await press('btn-two-factor-screen-continue')).join()).toContain(WAIT);
  expect(getScreenName()).toBe('TagConfirm');
});
