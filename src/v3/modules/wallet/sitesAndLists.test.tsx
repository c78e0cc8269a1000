import { EventEmitter } from 'node:events';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { plainStorage } from '@/platform/plainStorage';
import { joinTexts, parseAmount, press, readTexts } from '@/testing/customer';
import { findChain } from '../../../../sandbox/world/chain/chains';
import { getChainMovements, getWallet, getWalletAddress } from '../../../../sandbox/world/chain/wallets';
import { openWallet } from './testing/openWallet';

/** The protocol's client with one connected site. Tests emit the site's requests and read its responses. */
const mockClient = Object.assign(new EventEmitter(), {
  pending: [] as { id: number }[],
  respondSessionRequest: jest.fn(async (_: { response: object }) => undefined),
  getActiveSessions: () => ({
    site: { topic: 'site', peer: { metadata: { url: 'https://swaps.example' } } },
  }),
  getPendingSessionRequests: () => mockClient.pending,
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
const RECIPIENT = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
const account = getWalletAddress('argentina@zelto.test');
let lastId = 0;

/** Lets the site send a request, and returns the texts of the screen that opens. */
async function ask(method: string, params: unknown[], chain = '1') {
  lastId += 1;
  const request = {
    id: lastId,
    topic: 'site',
    params: { chainId: `eip155:${chain}`, request: { method, params } },
    verifyContext: { verified: { origin: 'https://swaps.example', validation: 'VALID' } },
  };
  mockClient.pending.push(request);
  await act(async () => mockClient.emit('session_request', request));
  return joinTexts(await readTexts());
}

const getSigned = () => sandbox.control.requests('/orvane/accounts/*/v1/sign*', 'POST');
const getResponses = () => mockClient.respondSessionRequest.mock.calls.map(([{ response }]) => response);
const payment = { from: account, to: RECIPIENT, value: '0x2386f26fc10000' };

beforeEach(async () => {
  mockClient.respondSessionRequest.mockClear();
  mockClient.pending = [];
  await plainStorage.setItem('walletConnectUsed', account);
});

test('signs what the customer has read, on the network that the site names, and returns the result to the site', async () => {
  await openWallet(sandbox);
  expect(await ask('personal_sign', ['0x486f6c61', account])).toContain('Hola');
  await press('approve-pairing-button');
  expect(await ask('eth_sendTransaction', [payment], '137')).toContain('Polygon (MATIC)');
  const review = joinTexts(await press('approve-pairing-button'));
  expect(review).toContain(`0,01 MATIC < 0,01 USD For ${RECIPIENT}`);
  await press('approve-pairing-button');

  const [sent, ...more] = getSigned();
  expect(more).toEqual([]);
  expect(sent).toMatchObject({
    path: '/orvane/accounts/137/v1/signAndSend',
    body: { to: RECIPIENT, value: String(10n ** 16n), data: '0x', chainId: '0x89' },
  });
  expect(getResponses()).toMatchObject([
    { id: lastId - 1, result: expect.stringMatching(/^0x[\da-f]{130}$/) },
    { id: lastId, result: expect.stringMatching(/^0x[\da-f]{64}$/) },
  ]);
});

test.each([
  ['the customer refuses', 'cancel-pairing-button', {}, 'Total balance', 0, 'User rejected methods.'],
  [
    'the network refuses',
    'approve-pairing-button',
    { status: 400 },
    "Nothing was sent and your balance hasn't changed",
    1,
    'Session settlement failed.',
  ],
  [
    'gets no response',
    'approve-pairing-button',
    { status: 504, processed: true },
    'It may have gone through',
    1,
    'Session settlement failed.',
  ],
])(
  'tells the customer and the site about a transaction that %s',
  async (_, button, fault, text, count, message) => {
    await openWallet(sandbox);
    sandbox.control.fault('/orvane/accounts/1/v1/signAndSend', fault);
    await ask('eth_sendTransaction', [payment]);
    expect(joinTexts(await press(button))).toContain(text);
    expect(getSigned()).toHaveLength(count);
    expect(getResponses()).toMatchObject([{ id: lastId, error: { message } }]);
  },
);

test('adds up the tokens of all pages', async () => {
  const home = joinTexts(await openWallet(sandbox, { email: 'brasil@zelto.test' }));
  const [, total] = /Total balance on the Ethereum network USD ([\d.,]+)/.exec(home) ?? [];
  const [, ...values] = (await press('Tokens')).filter((text) => text.startsWith('USD '));
  expect(values).toHaveLength(46);
  const sum = values.reduce((subtotal, value) => subtotal + parseAmount(value), 0);
  // A price may have changed between the two screens.
  expect(Math.abs(sum - parseAmount(total))).toBeLessThan(100);
});

test('loads the history up to its last page, also after a page that fails or has an invalid entry', async () => {
  const path = '/orvane/accounts/1/v1/transactions';
  const getOffsets = () =>
    sandbox.control.requests(path).map(({ body }) => (body as { offset: number }).offset);
  const countRows = (texts: string[]) => texts.filter((text) => /^\d+\/\d+\/\d+ - /.test(text)).length;
  const scroll = async () => {
    const list = screen.container.queryAll(({ props }) => props.onEndReached).at(-1);
    if (list) await fireEvent(list, 'endReached');
    return readTexts();
  };
  const { customer, world } = sandbox.control;
  const movements = getChainMovements(
    getWallet(customer('argentina@zelto.test'), world),
    findChain('1'),
    world,
  );
  Object.assign(movements[3] ?? {}, { hash: null });
  await openWallet(sandbox);
  expect(countRows(await press('History'))).toBe(14);
  sandbox.control.failNext(path, 400);
  expect(await scroll()).toContain('Try again');
  expect(countRows(await press('Try again'))).toBe(22);
  await scroll();
  expect(getOffsets()).toEqual([0, 15, 15]);
});
