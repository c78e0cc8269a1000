import { EventEmitter } from 'node:events';
import { act, waitFor } from '@testing-library/react-native';
import { parseSignature, recoverTransactionAddress, serializeTransaction } from 'viem';
import { testSandbox } from '@/api/testing/testSandbox';
import { emitEvent } from '@/app/shared/events';
import { plainStorage } from '@/platform/plainStorage';
import {
  isShown,
  joinTexts,
  parseAmount,
  press,
  readTexts,
  scrollToEnd,
  type,
  waitForText,
} from '@/testing/customer';
import { sleep } from '@/testing/phone';
import { findChain } from '../../../../sandbox/world/chain/chains';
import { createNamedAddress } from '../../../../sandbox/world/chain/tokens';
import { getChainMovements, getWallet, getWalletAddress } from '../../../../sandbox/world/chain/wallets';
import { openWallet, RECIPIENT } from './testing/openWallet';

/** The protocol's client with one connected site. Tests emit the site's requests and read its responses. */
const mockClient = Object.assign(new EventEmitter().setMaxListeners(0), {
  pending: [] as { id: number }[],
  respondSessionRequest: jest.fn(async (_: { response: object }) => undefined),
  disconnectSession: jest.fn(async () => undefined),
  getActiveSessions: () => ({
    site: { topic: 'site', peer: { metadata: { url: 'https://swaps.example' } } },
  }),
  getPendingSessionRequests: () => mockClient.pending,
  core: { history: { delete: () => undefined } },
  engine: {
    signClient: {
      pendingRequest: {
        async delete(id: number) {
          mockClient.pending = mockClient.pending.filter((request) => request.id !== id);
        },
      },
    },
  },
});
jest.mock('@walletconnect/react-native-compat', () => ({}));
jest.mock('@reown/walletkit', () => ({ WalletKit: { init: async () => mockClient } }));
jest.mock('@walletconnect/core', () => ({
  Core: class {
    eventClient = {};
    history = { on: () => undefined };
    relayer = { messages: {}, transportClose: async () => undefined };
  },
}));

const sandbox = testSandbox();
const account = getWalletAddress('argentina@zelto.test');
let lastId = 0;

/** In milliseconds. How long the site waits for the response to a request. */
const SITE_TIMEOUT_MS = 300_000;

/** Sends a request from the site. Returns the texts of the screen that opens. */
async function requestFromSite(method: string, params: unknown[], { chain = '1', isScam = false } = {}) {
  lastId += 1;
  const expiryTimestamp = Math.floor((Date.now() + SITE_TIMEOUT_MS) / 1000);
  const request = {
    id: lastId,
    topic: 'site',
    params: { chainId: `eip155:${chain}`, request: { method, params, expiryTimestamp } },
    verifyContext: { verified: { origin: 'https://swaps.example', validation: 'VALID', isScam } },
  };
  mockClient.pending.push(request);
  await act(async () => mockClient.emit('session_request', request));
  return joinTexts(await readTexts());
}

const getSignedTransactions = () => sandbox.control.requests('/orvane/accounts/*/v1/sign*', 'POST');
const getResponses = () => mockClient.respondSessionRequest.mock.calls.map(([{ response }]) => response);
/** A payment of 0.01 coins. */
const payment = { from: account, to: RECIPIENT, value: `0x${(10n ** 16n).toString(16)}` };

beforeEach(async () => {
  mockClient.respondSessionRequest.mockClear();
  mockClient.pending = [];
  await plainStorage.setItem('walletConnectUsed', account);
});

test('signs the message on the screen at the second press if the keys could not be unlocked at the first', async () => {
  // The first of these requests is sent before the customer presses a button.
  sandbox.control.fault('/api/users/get-orvane-token', { status: 400, body: ['Try later'], times: 2 });
  await openWallet(sandbox);
  const message = `0x${Buffer.from('Hola').toString('hex')}`;
  expect(await requestFromSite('personal_sign', [message, account])).toContain('Hola');
  expect(joinTexts(await press('approve-pairing-button'))).toContain('Try later');
  expect(getResponses()).toEqual([]);
  await press('approve-pairing-button');
  expect(getResponses()).toEqual([
    expect.objectContaining({ id: lastId, result: expect.stringMatching(/^0x[\da-f]{130}$/) }),
  ]);
});

test("sends a site's payment on the network that the site names, and then the customer's transfer on the wallet's network", async () => {
  await openWallet(sandbox);
  await press('Send');
  await press('send-DAI');
  await type('destination', RECIPIENT);
  await press('destination-result');
  await type('send-amount', '1,5');
  expect(await requestFromSite('eth_sendTransaction', [payment], { chain: '137' })).toContain('Polygon');
  const review = joinTexts(await press('approve-pairing-button'));
  expect(review).toContain(`< 0,01 USD 0,01 MATIC For ${RECIPIENT}`);
  await press('approve-pairing-button');
  expect(getResponses()).toMatchObject([{ id: lastId, result: expect.stringMatching(/^0x[\da-f]{64}$/) }]);
  await press('continue-trx-button');
  await press('send-trx-button');

  expect(getSignedTransactions()).toMatchObject([
    {
      path: '/orvane/accounts/137/v1/signAndSend',
      body: { to: RECIPIENT, value: String(10n ** 16n), data: '0x', chainId: '0x89' },
    },
    { path: '/orvane/accounts/1/v1/signAndSend', body: { chainId: '0x1' } },
  ]);
});

test('signs a transaction that the site sends itself, with the nonce and the fees of the site', async () => {
  await openWallet(sandbox);
  const fees = { maxFeePerGas: 2_000_000_000n, maxPriorityFeePerGas: 1n };
  const request = {
    ...payment,
    nonce: '0x7',
    gas: '0x5208',
    maxFeePerGas: '0x77359400',
    maxPriorityFeePerGas: 1,
  };
  expect(await requestFromSite('eth_signTransaction', [request])).toContain('0,00004200 ETH');
  await press('approve-pairing-button');
  expect(getSignedTransactions()).toMatchObject([{ body: { nonce: '0x7', gas: '0x5208' } }]);
  const [{ result }] = getResponses() as [{ result: `0x${string}` }];
  const transaction = {
    chainId: 1,
    to: RECIPIENT,
    value: 10n ** 16n,
    nonce: 7,
    gas: 21_000n,
    ...fees,
  } as const;
  const serializedTransaction = serializeTransaction(transaction, parseSignature(result));
  expect(await recoverTransactionAddress({ serializedTransaction })).toBe(account);
});

test("forgets a site's payment without an answer if the customer doesn't change the network for it", async () => {
  await openWallet(sandbox);
  await requestFromSite('eth_sendTransaction', [payment], { chain: '137' });
  expect(joinTexts(await press('cancel-pairing-button'))).toContain('Total balance');
  expect(getResponses()).toEqual([]);
  expect(mockClient.pending).toEqual([]);
});

test('warns of a site that was reported as a scam', async () => {
  await openWallet(sandbox);
  const texts = await requestFromSite('eth_sendTransaction', [payment], { isScam: true });
  expect(texts).toContain("Don't trust this site");
});

test('warns before a payment that has already been sent for the site, but not before one that was refused', async () => {
  const warning = 'You have already approved this same transaction.';
  const request = () => requestFromSite('eth_sendTransaction', [payment]);
  await openWallet(sandbox);
  await request();
  await press('cancel-pairing-button');
  expect(await request()).not.toContain(warning);
  await press('approve-pairing-button');
  expect(await request()).toContain(warning);
});

test('warns before a payment that may already have been sent for the site, since its response was lost', async () => {
  const otherPayment = { ...payment, value: '0x1' };
  await openWallet(sandbox);
  sandbox.control.fault('/orvane/accounts/1/v1/signAndSend', { processed: true, loss: 'drop' });
  await requestFromSite('eth_sendTransaction', [otherPayment]);
  await press('approve-pairing-button');
  expect(await requestFromSite('eth_sendTransaction', [otherPayment])).toContain(
    'You have already approved this same transaction.',
  );
});

const announcement = 'The transaction that you approved is on its way';

test("announces a site's sent payment if the same request lies below its screen", async () => {
  await openWallet(sandbox);
  for (const to of [RECIPIENT, RECIPIENT.toLowerCase()])
    await requestFromSite('eth_sendTransaction', [{ ...payment, to }]);
  expect(await press('approve-pairing-button')).toContain(announcement);
});

test("announces a site's sent payment if another request covers its screen by then, but not without one", async () => {
  await openWallet(sandbox);
  await requestFromSite('eth_sendTransaction', [{ ...payment, value: '0x2' }]);
  expect(await press('approve-pairing-button')).not.toContain(announcement);

  await requestFromSite('eth_sendTransaction', [{ ...payment, value: '0x3' }]);
  mockClient.respondSessionRequest.mockImplementationOnce(async () => {
    await requestFromSite('personal_sign', ['0x486f6c61', account]);
  });
  await press('approve-pairing-button');
  expect(await waitForText(announcement)).toContain('Hola');
});

test("sends nothing if the site's request expires while the customer reads it", async () => {
  await openWallet(sandbox);
  await requestFromSite('eth_sendTransaction', [payment]);
  sleep(SITE_TIMEOUT_MS);
  expect(joinTexts(await press('approve-pairing-button'))).toContain('A connection error occurred');
  expect(getSignedTransactions()).toEqual([]);
});

test.each([
  {
    what: 'the customer refuses',
    button: 'cancel-pairing-button',
    fault: {},
    // The customer is back on the home screen.
    text: 'Total balance',
    sentCount: 0,
    siteMessage: 'User rejected methods.',
  },
  {
    what: 'the network refuses',
    button: 'approve-pairing-button',
    fault: { status: 400 },
    text: "Nothing was sent and your balance hasn't changed",
    sentCount: 1,
    siteMessage: 'Session settlement failed.',
  },
  {
    what: 'gets no response',
    button: 'approve-pairing-button',
    fault: { status: 504, processed: true },
    text: 'It may have gone through',
    sentCount: 1,
    siteMessage: 'Session settlement failed.',
  },
])(
  'tells the customer and the site about a transaction that $what',
  async ({ button, fault, text, sentCount, siteMessage }) => {
    await openWallet(sandbox);
    sandbox.control.fault('/orvane/accounts/1/v1/signAndSend', fault);
    expect(await requestFromSite('eth_sendTransaction', [payment])).not.toContain(text);
    expect(joinTexts(await press(button))).toContain(text);
    expect(getSignedTransactions()).toHaveLength(sentCount);
    expect(getResponses()).toMatchObject([{ id: lastId, error: { message: siteMessage } }]);
  },
);

test('tells the customer and the site about a signature that is refused', async () => {
  await openWallet(sandbox);
  await requestFromSite('personal_sign', ['0x486f6c61', account]);
  sandbox.control.fault('/orvane/accounts/1/v1/personalSign', { status: 400 });
  expect(await press('approve-pairing-button')).toContain('The connection failed');
  expect(getResponses()).toMatchObject([{ id: lastId, error: { message: 'Session settlement failed.' } }]);
});

test('the list of connected sites stays open if a site could not be disconnected', async () => {
  await openWallet(sandbox);
  await press('go-to-connected-dapps-button');
  mockClient.disconnectSession.mockRejectedValueOnce(new Error('No connection'));
  await press('Disconnect swaps.example');
  expect(await press('disconnect-dapp-button')).toEqual(
    expect.arrayContaining(['swaps.example', 'A connection error occurred.']),
  );
  await press('Disconnect swaps.example');
  expect(joinTexts(await press('disconnect-dapp-button'))).toContain('Total balance');
});

test('the total balance is the sum of the tokens on all pages', async () => {
  const email = 'brasil@zelto.test';
  const { customer, world } = sandbox.control;
  // The prices stay the same.
  world.clock.stop();
  // A second token with the symbol USDC.
  const bridgedToken = `1:${createNamedAddress('1:bridged').toLowerCase()}`;
  getWallet(customer(email), world).holdings.set(bridgedToken, 20_000_000n);
  const home = joinTexts(await openWallet(sandbox, { email }));
  const [, total] = /Total balance on the Ethereum network USD ([\d.,]+)/.exec(home) ?? [];
  // The first amount is the total.
  const [, ...values] = (await press('Tokens')).filter((text) => text.startsWith('USD '));
  expect(values).toHaveLength(47);
  // A token without a price adds nothing.
  const sum = values.reduce((subtotal, value) => subtotal + (parseAmount(value) || 0), 0);
  // Each value is rounded.
  expect(sum).toBeCloseTo(parseAmount(total), 0);
});

test('loads the history up to its last page, also after a page that fails or has an invalid entry, and adds new transactions', async () => {
  const path = '/orvane/accounts/1/v1/transactions';
  const getOffsets = () =>
    sandbox.control.requests(path).map(({ body }) => (body as { offset: number }).offset);
  const countRows = (texts: string[]) => texts.filter((text) => /^\d+\/\d+\/\d+ - /.test(text)).length;
  const { customer, world } = sandbox.control;
  const movements = getChainMovements(
    getWallet(customer('argentina@zelto.test'), world),
    findChain('1'),
    world,
  );
  // The invalid entry isn't shown, so the first page of 15 has 14 rows.
  Object.assign(movements[3] ?? {}, { hash: null });
  await openWallet(sandbox);
  expect(countRows(await press('History'))).toBe(14);
  sandbox.control.advance({ minutes: 1 });
  const [latest] = movements;
  if (latest) movements.unshift({ ...latest, hash: '0x1', at: world.clock.now() });
  sandbox.control.failNext(path, 400);
  expect(await scrollToEnd()).toContain('Try again');
  expect(countRows(await press('Try again'))).toBe(movements.length - 1);
  await scrollToEnd();
  // The first page is loaded again together with each later one.
  expect(getOffsets().filter((offset) => offset > 0)).toEqual([15, 15]);
});

test("an empty wallet lists the network's coin, even if the customer has hidden it", async () => {
  await plainStorage.setItem('spamTokens', '["ETH"]');
  await openWallet(sandbox, { email: 'uruguay@zelto.test' });
  await press('I accept the');
  await press('orvane-create-account');
  expect(joinTexts(await press('Tokens'))).toContain('ETH 0,00');
});

test("the wallet's QR code stays open while a push message loads the address again", async () => {
  await openWallet(sandbox);
  await press('wallet-address-header');
  const { release } = sandbox.control.hold('/orvane/accounts/1/v1/accounts');
  await act(async () => emitEvent('Pushs', { retry: false, payload: {} }));
  await waitFor(() => expect(isShown('wallet-address-header')).toBe(false));
  expect(isShown('wallet-address')).toBe(true);
  release();
});
