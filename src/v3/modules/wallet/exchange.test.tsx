import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Keyboard } from 'react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { beAwayFor, canPress, joinTexts, press, type, waitForText } from '@/testing/customer';
import { PRICE_CHANGED } from '@/testing/payments';
import { alerts, PRICE_EXPIRY_MS, pressBackKey, sleep, wait } from '@/testing/phone';
import { getWalletAddress } from '../../../../sandbox/world/chain/wallets';
import { openWallet } from './testing/openWallet';

const sandbox = testSandbox();
const EMAIL = 'argentina@zelto.test';
const PAYMENTS = '/main/api/v3/transactions/';

/** Returns the amount after a label as requests contain it: "1234.5" for "1.234,5". */
const readAmount = (texts: string, label: string) => {
  const [, amount = ''] = new RegExp(`${label}:? ([\\d.,]+)`).exec(texts) ?? [];
  return amount.replaceAll('.', '').replace(',', '.');
};

async function chooseSwap(from: string, to: string) {
  await press('Swap');
  await press('swap-from');
  await press(`swap-token-${from}`);
  await press('swap-select');
  await press('swap-to');
  await press(`swap-token-${to}`);
  await press('swap-select');
}

test('swaps only the typed amount, and only at a price that is shown and still valid', async () => {
  const order = '/orvane/accounts/1/v1/swap/order';
  await openWallet(sandbox);
  await chooseSwap('DAI', 'UNI');
  await type('swap-amount', '2');
  // The amount to receive stands after the button "Use max".
  const received = readAmount(joinTexts(await press('Preview swap')), 'Use max');
  const switched = joinTexts(await press('swap-switch'));
  expect(switched).toContain('UNI Balance: 48 UNI');
  expect(Number(readAmount(switched, 'Swap'))).toBeCloseTo(Number(received), 7);

  await press('swap-switch');
  await type('swap-amount', '4');
  await press('Preview swap');
  expect(joinTexts(await type('swap-amount', '3'))).toContain('0,00 UNI Preview swap');
  await press('Preview swap');
  // A price is valid for 30 seconds.
  sleep(31_000);
  await press('Confirm swap');
  expect(sandbox.getSent(order)).toEqual([]);

  sandbox.control.fault(order, { status: 400 });
  const refused = joinTexts(await press('Confirm swap'));
  expect(refused).toContain('An error occurred');
  expect(joinTexts(await press('Confirm swap'))).toContain('Balance: 317 DAI');
  const receipt = joinTexts(await press('swap-see-detail'));
  expect(readAmount(receipt, "You'll receive")).toBe(readAmount(refused, 'Use max'));
  expect(sandbox.getSent(order).map(({ amount }) => amount)).toEqual(Array(2).fill(`3${'0'.repeat(18)}`));
});

test('wraps a coin, approves its use and swaps it, with the same amount in each step', async () => {
  await openWallet(sandbox);
  await chooseSwap('ETH', 'DAI');
  await press('swap-use-max');
  await press('Preview swap');
  const review = joinTexts(await press('Review swap'));
  // The response is held back until the wrapped coins have arrived, so that the wallet finds them at once.
  const conversion = sandbox.control.hold('/orvane/accounts/1/v1/swap/classic', { processed: true });
  const confirming = press('native-swap-confirm');
  await conversion.arrived;
  sandbox.control.advance({ seconds: 20 });
  conversion.release();
  await confirming;
  await press('allowance-continue');
  sandbox.control.advance({ seconds: 20 });
  await press('Preview swap');
  expect(joinTexts(await press('Confirm swap'))).toContain("You'll swap WETH for DAI");

  const [{ amount } = {}] = sandbox.getSent('/orvane/accounts/1/v1/swap/classic');
  expect(Number(amount) / 1e18).toBeCloseTo(Number(readAmount(review, "You'll pay")), 8);
  const [approval] = sandbox.getSent('/orvane/accounts/1/v1/signAndSend');
  // The approval contains the amount as a hexadecimal number with 64 digits.
  expect(approval?.data).toContain(BigInt(String(amount)).toString(16).padStart(64, '0'));
  expect(sandbox.getSent('/orvane/accounts/1/v1/swap/order')).toEqual([expect.objectContaining({ amount })]);
});

test('allows a swap to take as much of a token as the customer types, and asks again once that is used up', async () => {
  await openWallet(sandbox);
  await chooseSwap('LINK', 'USDC');
  await type('swap-amount', '1,5');
  await press('swap-allow-token');
  await type('allowance-limit', '2');
  await press('allowance-continue');
  const [approval] = sandbox.getSent<{ data: string }>('/orvane/accounts/1/v1/signAndSend');
  expect(BigInt(`0x${approval?.data.slice(-64)}`)).toBe(2n * 10n ** 18n);
  sandbox.control.advance({ seconds: 20 });
  await press('Preview swap');
  await press('Confirm swap');
  expect(await type('swap-amount', '1')).toContain('Allow use of LINK');
});

test('empties the form if the response to a swap is lost, since another press could swap again', async () => {
  await openWallet(sandbox);
  await chooseSwap('DAI', 'UNI');
  await type('swap-amount', '2');
  await press('Preview swap');
  sandbox.control.fault('/orvane/accounts/1/v1/swap/order', { status: 504, processed: true });
  expect(joinTexts(await press('Confirm swap'))).toContain('It may have gone through');
  await pressBackKey();
  await waitForText('Preview swap');
  expect(canPress('Preview swap')).toBe(false);
});

/** Confirms a payment with a code by text message. Returns the texts of the screen in one line. */
async function confirmByCode() {
  await press(/-1234$/);
  await type('two-factor-screen-otp-input', sandbox.control.lastMessage(EMAIL, 'sms')?.code ?? '');
  return joinTexts(await press('Continue'));
}

test.each([
  { network: 'bsc', chain: '56', currency_pair: 'BNB_ARS' },
  { network: 'Arbitrum', chain: '42161', currency_pair: 'ETH_ARS' },
  { network: 'Polygon', chain: '137', currency_pair: 'MATIC_ARS' },
])(
  'buys the coin of the network $network for that network, and only at a fee that was shown',
  async ({ network, chain, currency_pair }) => {
    // For MATIC, the exchange returns the fee of another network that also has this coin.
    const otherFee = { network: 'ethereum', low: '9' };
    sandbox.control.fault('*/network-fee/MATIC/', { status: 200, body: otherFee, times: 'always' });
    await openWallet(sandbox, { chain });
    sandbox.control.customer(EMAIL).factors = sandbox.control.customer('sms@zelto.test').factors;
    await press('Deposit');
    const form = joinTexts(await press(/^Buy crypto/));
    expect(form.includes("can't swap it or send it back")).toBe(network === 'bsc');
    await type('cash-in-fiat-amount', '50000,5');
    await press('cash-in-fiat-continue');
    sandbox.control.changeFee('balance', 'BUY', '4');
    expect(await beAwayFor(PRICE_EXPIRY_MS)).toContain(PRICE_CHANGED);
    await press('confirm-cash-in-orvane');
    sandbox.control.changeFee('balance', 'BUY', '5');
    sleep(PRICE_EXPIRY_MS);
    const review = await confirmByCode();
    expect(review).toContain('Fee (5,00%)');
    expect(sandbox.getSent(PAYMENTS)).toEqual([]);
    await press('confirm-cash-in-orvane');
    expect(await confirmByCode()).toContain('50.000,50 ARS');
    const auto_send = {
      address_to: getWalletAddress(EMAIL),
      network,
      network_fee: readAmount(review, 'Network fee'),
    };
    expect(sandbox.getSent(PAYMENTS)).toEqual([
      expect.objectContaining({ txn_type: 'BUY', amount: '50000.5', currency_pair, auto_send }),
    ]);
  },
);

test('sells BNB without a warning if the exchange also accepts it', async () => {
  const bnb = { symbol: 'BNB', ticker: 'BNB', actions: [{ action: 'RECEIVE', enabled: true }] };
  sandbox.control.fault('/main/api/v3/currencies/', { status: 200, body: [bnb], times: 'always' });
  await openWallet(sandbox, { chain: '56' });
  await press('Deposit');
  const form = joinTexts(await press(/^Buy crypto/));
  expect(form).toContain('ARS');
  expect(form).not.toContain("can't swap it or send it back");
});

test('says why a purchase whose fees would use up the whole amount is refused', async () => {
  await openWallet(sandbox);
  await press('Deposit');
  await press(/^Buy crypto/);
  await type('cash-in-fiat-amount', '2000');
  expect(joinTexts(await press('cash-in-fiat-continue'))).toContain('The fees would use up all the money');
  expect(canPress('confirm-cash-in-orvane')).toBe(false);
});

test('buys coins only while the price and all fees are up to date', async () => {
  const button = 'confirm-cash-in-orvane';
  await openWallet(sandbox);
  await press('Deposit');
  await press(/^Buy crypto/);
  await type('cash-in-fiat-amount', '50000');
  await press('cash-in-fiat-continue');
  for (const path of ['/api/v3/rates/', '*/gateways/', '*/network-fee/ETH/']) {
    sandbox.control.fault(path, { status: 503, times: 'always' });
    await wait(PRICE_EXPIRY_MS);
    await waitForText('Try again');
    expect(canPress(button)).toBe(false);
    sandbox.control.clearFaults();
    await press('Try again');
    expect(canPress(button)).toBe(true);
  }
});

test.each([
  { network: 'bsc', chain: '56' },
  { network: 'polygon', chain: '137' },
])('moves a whole balance over $network, less the fee that was shown last', async ({ network, chain }) => {
  await openWallet(sandbox);
  await press('Deposit');
  await press('Transfer from Zelto wallet');
  await press(`select-network-${chain}`);
  const form = joinTexts(await press('receive-token-USDT'));
  sandbox.control.changeNetworkFee(network, 2);
  expect(joinTexts(await beAwayFor(PRICE_EXPIRY_MS))).not.toContain('confirm again');
  await press('receive-token-unit');
  await press('receive-token-max');
  await press('continue-receive-token-button');
  sandbox.control.changeNetworkFee(network, 3);
  sleep(PRICE_EXPIRY_MS);
  await press('send-trx-button');
  expect(sandbox.getSent(PAYMENTS)).toEqual([]);
  const review = joinTexts(await press('continue-receive-token-button'));
  const [amount, network_fee] = ["You'll deposit [\\d.,]+ ARS", 'Network fee'].map((label) =>
    readAmount(review, label),
  );
  expect(Number(amount) + Number(network_fee)).toBeCloseTo(Number(readAmount(form, 'Balance')), 7);

  expect(review).not.toContain('Total balance');
  sandbox.control.fault(PAYMENTS, { method: 'POST', processed: true, loss: 'drop' });
  // The home screen takes the place of the form, because another press could move the coins twice.
  expect(joinTexts(await press('send-trx-button'))).toContain('Total balance');
  expect(alerts).toEqual([expect.stringContaining("We didn't get an answer")]);
  const address_to = getWalletAddress(EMAIL);
  expect(sandbox.getSent(PAYMENTS)).toEqual([
    expect.objectContaining({ amount, network_fee, currency: 'USDT', address_to, gateway_data: { network } }),
  ]);
});

test('names the reason if the exchange refuses to move coins because the balance lacks the fee', async () => {
  await openWallet(sandbox);
  await press('Deposit');
  await press('Transfer from Zelto wallet');
  await press('select-network-137');
  const form = joinTexts(await press('receive-token-USDT'));
  await type('receive-token-amount', readAmount(form, 'Balance').replace('.', ','));
  await press('continue-receive-token-button');
  await press('send-trx-button');
  expect(alerts).toEqual(["You don't have enough balance for this transaction"]);
  expect(canPress('continue-receive-token-button')).toBe(true);
});

test('judges an amount to buy for when the customer leaves its field, and again when money arrives', async () => {
  const field = 'cash-in-fiat-amount';
  const setBalance = (amount: string) => {
    const body = [{ currency: 'ARS', amount }];
    sandbox.control.clearFaults();
    sandbox.control.fault('/main/api/v3/balance/', { status: 200, body, times: 'always' });
  };
  setBalance('3000');
  await openWallet(sandbox);
  await press('Deposit');
  await press(/^Buy crypto/);
  expect(joinTexts(await type(field, '50000'))).not.toContain('Insufficient funds');
  // A tap on the disabled button ends the typing on phones whose number pad has no key for that.
  const endTyping = jest.spyOn(Keyboard, 'dismiss');
  await fireEvent(screen.getByTestId('cash-in-fiat-continue'), 'responderRelease');
  expect(endTyping).toHaveBeenCalledTimes(1);
  await fireEvent(screen.getByTestId(field), 'blur');
  expect(joinTexts(await type(field, '2000'))).toContain('Insufficient funds');
  await type(field, '50000');
  expect(canPress('cash-in-fiat-continue')).toBe(false);
  setBalance('60000');
  await wait(PRICE_EXPIRY_MS);
  await waitFor(() => expect(canPress('cash-in-fiat-continue')).toBe(true));
});
