import { act } from '@testing-library/react-native';
import { DeviceEventEmitter, Keyboard } from 'react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import {
  canPress,
  joinTexts,
  press,
  readTexts,
  scrollToEnd,
  submit,
  type,
  waitForText,
} from '@/testing/customer';
import { alerts, wait } from '@/testing/phone';
import { getDepositAddress } from '../../../../sandbox/world/addresses';
import { findChain } from '../../../../sandbox/world/chain/chains';
import { createNamedAddress } from '../../../../sandbox/world/chain/tokens';
import { getChainMovements, getWallet, getWalletAddress } from '../../../../sandbox/world/chain/wallets';
import { openWallet, RECIPIENT } from './testing/openWallet';

const sandbox = testSandbox();
const SEND = '/orvane/accounts/*/v1/signAndSend';

async function chooseRecipient(token: string) {
  await press('Send');
  await press(`send-${token}`);
  await type('destination', RECIPIENT);
  return press('destination-result');
}

/** Writes an amount of smallest units with all its digits, as the wallet does in Argentina. */
const formatUnits = (units: bigint, decimals: number) => {
  const text = String(units).padStart(decimals + 1, '0');
  return `${text.slice(0, -decimals)},${text.slice(-decimals)}`.replace(/,?0*$/, '');
};

const chooseFastest = async () => {
  await press('priority-dropdown');
  await press('gas-priority-3');
};
const setOwnFees = async () => {
  await press('priority-dropdown');
  await press('gas-priority-4');
  await type('custom-gas-maxFee', '50');
  await type('custom-gas-tip', '');
  await type('custom-gas-limit', '80000');
  await press('save-custom-gas-button');
};
const typeDollars = async () => {
  await press('send-unit');
  await type('send-amount', '100');
};
const typeAmount = () => type('send-amount', '1,5');
const pressMax = () => press('orvane-send-transaction-max');

test.each([
  {
    what: 'one of two tokens called USDC with the highest priority',
    network: 'Ethereum',
    token: 'USDC',
    decimals: 6,
    steps: [typeAmount, chooseFastest],
    detail: 'Priority High',
    // The other token stays as it is.
    homeText: /1\.250 USDC/,
  },
  {
    what: "a token at the customer's own fees",
    network: 'Ethereum',
    token: 'DAI',
    decimals: 18,
    steps: [typeAmount, setOwnFees],
    detail: 'Priority Advanced',
    homeText: /318,5 DAI/,
    // An empty tip is no tip.
    fees: { gasLimit: '80000', maxFeePerGas: '50000000000', maxPriorityFeePerGas: '0' },
  },
  {
    what: 'an amount in dollars',
    network: 'Ethereum',
    token: 'ETH',
    decimals: 18,
    steps: [typeDollars],
    detail: "You'll send 100,00 USD",
    homeText: /1,2[12]\d+ ETH/,
  },
  {
    what: 'the whole balance of a coin',
    network: 'BNB Smart Chain',
    token: 'BNB',
    decimals: 18,
    steps: [pressMax],
    detail: 'BNB Smart Chain',
    homeText: /You'll need BNB to pay fees/,
  },
  {
    what: 'a part of a balance after "max"',
    network: 'Polygon',
    token: 'USDT',
    decimals: 6,
    steps: [pressMax, typeAmount],
    detail: 'Polygon',
    homeText: /56,5 USDT/,
  },
])('sends $what as confirmed', async ({ network, token, decimals, steps, detail, homeText, fees }) => {
  await openWallet(sandbox);
  await press('network-selector');
  await press(network);
  await chooseRecipient(token);
  for (const step of steps) await step();
  await press('continue-trx-button');
  // The fees change once while the customer reads the confirmation. The wallet loads them every 10 seconds.
  sandbox.control.world.clock.stop();
  sandbox.control.advance({ minutes: 1 });
  await wait(10_000);
  const review = joinTexts(await readTexts());
  await press('send-trx-button');
  const home = joinTexts(await press('success-go-back-button'));

  const [sent = {}, ...more] = sandbox.getSent<Record<string, string>>(SEND);
  expect(more).toEqual([]);
  expect(sent).toMatchObject(fees ?? {});
  // A coin is sent directly. For a token, the data calls its contract with the recipient and the amount.
  const isCoin = sent.data === '0x';
  const recipient = isCoin ? sent.to?.slice(2) : sent.data?.slice(34, 74);
  expect(recipient?.toLowerCase()).toBe(RECIPIENT.slice(2).toLowerCase());
  const units = BigInt(isCoin ? (sent.value ?? 0) : `0x${sent.data?.slice(74)}`);
  expect(review).toContain(`USD ${formatUnits(units, decimals)} ${token} Transfer details`);
  const fee = BigInt(sent.gasLimit ?? 0) * BigInt(sent.maxFeePerGas ?? sent.gasPrice ?? 0);
  // Fees have 18 decimals and are rounded to 8.
  expect(review).toContain(`Network fee ${formatUnits((fee + 5_000_000_000n) / 10_000_000_000n, 8)}`);
  expect(review).toContain(detail);
  expect(home).toMatch(homeText);
});

const confirm = async () => {
  await press('continue-trx-button');
  return joinTexts(await press('send-trx-button'));
};
const fillIn = async () => {
  await chooseRecipient('ETH');
  await type('send-amount', '0,1');
};
const startAgain = async () => {
  await press('error-go-back-button');
  await fillIn();
};
const stay = async () => undefined;
const SUCCESS = 'Done! Your transfer is on its way';

test.each([
  {
    what: 'refuses a transfer',
    path: SEND,
    fault: { status: 400 },
    message: 'Nothing was sent',
    prepareRetry: startAgain,
    retryMessage: SUCCESS,
    requestCount: 2,
  },
  {
    what: 'loses the response to a transfer',
    path: SEND,
    fault: { status: 504, processed: true },
    message: 'It may have gone through',
    prepareRetry: startAgain,
    retryMessage: 'An earlier payment is still on its way',
    requestCount: 1,
  },
  {
    what: "doesn't unlock the keys",
    path: '/api/users/get-orvane-token',
    // The first of these requests is sent before the customer presses a button.
    fault: { status: 400, body: ['Try later'], times: 2 },
    message: 'Try later',
    prepareRetry: stay,
    retryMessage: SUCCESS,
    requestCount: 1,
  },
])(
  'if the back end $what, shows "$message", and sends again only if nothing was sent',
  async ({ path, fault, message, prepareRetry, retryMessage, requestCount }) => {
    sandbox.control.fault(path, fault);
    await openWallet(sandbox);
    await fillIn();
    expect(await confirm()).toContain(message);
    await prepareRetry();
    expect(await confirm()).toContain(retryMessage);
    expect(sandbox.getSent(SEND)).toHaveLength(requestCount);
  },
);

test("doesn't send for more than the customer's own fees if they become too low during the confirmation", async () => {
  await openWallet(sandbox);
  await fillIn();
  await setOwnFees();
  await press('continue-trx-button');
  const body = { baseFeePerGas: ['60000000000'] };
  sandbox.control.fault('/orvane/explorer/1/api/v3/fee-history', { status: 200, body, times: 'always' });
  await wait(10_000);
  expect(joinTexts(await readTexts())).toContain(
    'low for current network conditions. Choose another priority or change your advanced gas settings. Confirm',
  );
  expect(canPress('send-trx-button')).toBe(false);
});

test("after a lost response, the page and the later alert name the wallet's own history", async () => {
  const advice = 'Check your balance and History in Orvane before you try again.';
  sandbox.control.fault(SEND, { status: 504, processed: true });
  await openWallet(sandbox);
  await fillIn();
  expect(await confirm()).toContain(advice);
  // A back end may be processing the payment for 65 seconds, and the last check takes up to 10.
  await wait(75_000);
  expect(alerts).toEqual([expect.stringContaining(advice)]);
});

test('the history lists a payment without a response, even if the customer had scrolled far down there', async () => {
  const { customer, world } = sandbox.control;
  const wallet = getWallet(customer('argentina@zelto.test'), world);
  const movements = getChainMovements(wallet, findChain('1'), world);
  movements.push(...movements, ...movements);
  await openWallet(sandbox);
  await press('History');
  for (const _page of [2, 3, 4]) await scrollToEnd();
  await press('Panel');
  sandbox.control.fault(SEND, { status: 504, processed: true });
  await fillIn();
  await confirm();
  await press('error-go-back-button');
  // The payment is no longer pending.
  sandbox.control.advance({ seconds: 20 });
  const sender = getWalletAddress('argentina@zelto.test');
  const row = `Sent ${sender.slice(0, 4)}...${sender.slice(-3)} 0,1 ETH`;
  expect(joinTexts(await press('History'))).toContain(row);
});

test('warns if a recipient looks like the sender of coins that arrived while the customer scrolled through the history', async () => {
  const { customer, world } = sandbox.control;
  const wallet = getWallet(customer('argentina@zelto.test'), world);
  const movements = getChainMovements(wallet, findChain('1'), world);
  movements.push(...movements, ...movements);
  await openWallet(sandbox);
  await press('History');
  sandbox.control.advance({ minutes: 1 });
  const sender = RECIPIENT.replace(/^(.{6}).*(.{4})$/, `$1${'0'.repeat(32)}$2`);
  const [latest] = movements;
  if (latest) movements.unshift({ ...latest, hash: '0x1', from: sender, at: world.clock.now() });
  for (const _page of [2, 3, 4]) await scrollToEnd();
  await press('Panel');
  expect(joinTexts(await chooseRecipient('UNI'))).toContain('this address looks like another one');
});

async function openTransfer() {
  await openWallet(sandbox);
  await press('Send');
  await press('send-UNI');
}
const search = async (recipient: string) => {
  await type('destination', recipient);
  return joinTexts(await submit('destination'));
};

test("finds no recipient for a mistyped address, the token's own contract or an unknown name", async () => {
  await openTransfer();
  const contract = createNamedAddress('1:UNI');
  for (const recipient of [RECIPIENT.slice(0, -1), contract, contract.toLowerCase()])
    expect(await search(recipient)).toMatch(/Invalid address$/);
  expect(await search('nobody.eth')).toContain('No results found');
  sandbox.control.fault('*/resolve/ens-address', { status: 200, body: { address: contract } });
  expect(await search('contract.eth')).toContain('No results found');
});

test("ends the typing of a recipient when Android's back key hides the keyboard", async () => {
  await openTransfer();
  const endTyping = jest.spyOn(Keyboard, 'dismiss');
  await act(async () => DeviceEventEmitter.emit('keyboardDidHide'));
  expect(endTyping).toHaveBeenCalledTimes(1);
});

test('sends to a name only while it points to the address that the customer has chosen', async () => {
  await openTransfer();
  await search('bruna.eth');
  await press('destination-result');
  await type('send-amount', '1,5');
  await press('continue-trx-button');
  // The name is checked every 30 seconds: it is sold, expires, and then has its old address again.
  for (const body of [{ address: RECIPIENT }, {}]) {
    sandbox.control.fault('*/resolve/ens-address', { status: 200, body });
    await wait(31_000);
    await waitForText(
      'The name bruna.eth no longer points to this address. Go back and choose the recipient again.',
    );
    expect(canPress('send-trx-button')).toBe(false);
  }
  await wait(31_000);
  await press('send-trx-button');
  const address = getWalletAddress('brasil@zelto.test').slice(2).toLowerCase();
  expect(sandbox.getSent<Record<string, string>>(SEND)[0]?.data).toContain(address);
});

test("sends to the customer's exchange account only while it accepts coins over the network", async () => {
  await openWallet(sandbox);
  await press('Send');
  await press('send-DAI');
  await press('send-to-zelto');
  await type('send-amount', '1,5');
  await confirm();
  const { world, customer } = sandbox.control;
  const { address } = getDepositAddress(customer('argentina@zelto.test'), 'DAI', 'ethereum', world);
  expect(sandbox.getSent<Record<string, string>>(SEND)[0]?.data).toContain(address?.slice(2).toLowerCase());

  sandbox.control.flip('network ethereum RECEIVE', 'off');
  await openWallet(sandbox);
  await press('Send');
  expect(joinTexts(await press('send-DAI'))).toBe('Choose your transfer method');
});
