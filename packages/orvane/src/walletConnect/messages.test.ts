import { bytesToHex, stringToHex } from 'viem/utils';
import {
  formatSignature,
  isAnswerable,
  isUnexplained,
  parseMessage,
  parseRPCParams,
  parseTransaction,
} from './messages';

const account = '0x5aaeb6053f3e94c9b9a09f33669435e7ef1beaed';
const hello = '0x486f6c6120c3b1';

test.each([
  ['personal_sign', [hello, account], hello, account],
  ['personal_sign', [account, hello], hello, account],
  ['eth_sign', [account, hello], hello, account],
  // A message of twenty bytes looks like an account, so the order of the parameters decides.
  ['personal_sign', [account, account.replace('5', '6')], account, account.replace('5', '6')],
  ['eth_sign', ['one', 'two'], 'two', 'one'],
])('finds the message and the account in the parameters of %s: %j', (method, params, message, password) => {
  const asked = [...params];
  expect(parseMessage(method, asked)).toEqual({ message, password });
  expect(asked).toEqual(params);
});

test.each([
  [hello, 'Hola ñ'],
  ['Hola', 'Hola'],
  ['0x4z', '0x4z'],
  ['0x486', '0x486'],
  ['0xff', '0xff'],
])('the message %s is shown as %s', (message, shown) => {
  expect(parseRPCParams({ method: 'personal_sign', params: [message, account] })).toEqual({
    address: '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed',
    message: shown,
  });
});

const hash = bytesToHex(Uint8Array.from({ length: 32 }, (_, at) => 0x81 + at));
const mark = '\uFEFF';
const standardLogin = ` wants you to sign in with your Ethereum account:\n${account}\n\nNonce: k4TzQ9wX`;

test.each([
  ['a hash', hash, true],
  ['a hash in capitals', hash.toUpperCase(), true],
  ['a hash without "0x"', hash.slice(2), true],
  ['a hash with spaces between its bytes', ` ${hash.slice(2).replace(/../g, '$& ')}`, true],
  ['a hash in base64', btoa(hash.slice(0, 32)), true],
  // Most of the following texts have 32 bytes, as a hash has.
  ['random letters and punctuation', 'q}k G2~x pW9|e Lr#5 tZ0^u Bv8&m ', true],
  ['random letters and digits', 'k4TzQ9wX2mLp7RbV1nCs8HdJ5fGy3KaE', true],
  ['letters of other alphabets', 'жщЯ ӝڿŦ ʥחԱ ցѮ ǂΨxy', true],
  ['emojis', '😀'.repeat(8), true],
  ['a text after an invisible byte order mark', `${mark}Log in to the house of art.ab`, true],
  ['a text with a control character', `Log in${'\u0007'} to Zelto`, true],
  ['a Spanish login', 'Inicia sesión en app.zelto.test', false],
  ['a Portuguese login', 'Faça login na OpenSea, nº 4839', false],
  ['a Brazilian greeting', 'Olá! Você entra sem pagar nada', false],
  ['an English login', 'Welcome to OpenSea! Log in: 4839', false],
  ['a standard login', `Zelto.test${standardLogin}`, false],
  ["a standard login with the site's scheme", `https://zelto.test${standardLogin}`, false],
  ['a standard login to another site', `bank.example${standardLogin}`, true],
  ['a longer login with an account and a nonce', `Entrá con ${account}\n\nNonce: k4TzQ9wX`, false],
])('decides whether to warn the customer about %s: %s', (_, text, isWarned) => {
  const shown = [text, text.startsWith('0') ? text : stringToHex(text)].map(
    (message) => parseRPCParams({ method: 'personal_sign', params: [message, account] }).message ?? '',
  );
  expect(shown.map((message) => isUnexplained(message, 'https://zelto.test'))).toEqual([isWarned, isWarned]);
});

test.each([
  ['https://zelto.test', 'app.zelto.test', false],
  ['https://www.zelto.test', 'zelto.test', false],
  ['http://localhost:3000', 'localhost:3000', false],
  ['https://zelto.test', 'notzelto.test', true],
  ['https://page.zelto.test', 'zelto.test', true],
])('if %s wants a login to %s, decides whether to warn the customer: %s', (site, host, isWarned) => {
  expect(isUnexplained(host + standardLogin, site)).toBe(isWarned);
});

test('reads typed data as JSON text or as an object, before or after the account', () => {
  const typed = {
    types: { Mail: [{ name: 'to', type: 'string' }] },
    primaryType: 'Mail',
    message: { to: 'Bob' },
  };
  const shown = [
    [account, JSON.stringify(typed)],
    [typed, account],
  ].map((params) => parseRPCParams({ method: 'eth_signTypedData_v4', params }).message);
  expect(shown).toEqual([
    { ...typed, domain: {} },
    { ...typed, domain: {} },
  ]);
  expect(parseRPCParams({ method: 'eth_signTypedData_v4', params: [account, '{'] }).message).toBeUndefined();
});

const asked = (method: string, params: unknown, chainId = 'eip155:1') => ({
  params: { chainId, request: { method, params } },
});
const stranger = '0xfb6916095ca1df60bb79ce92ce3ea74c37c5d359';

test.each([
  [{ value: '0x10' }, { value: '16' }],
  [{ value: 16 }, { value: '16' }],
  [{ value: '16' }, { value: '16' }],
  [{ value: '0x' }, { value: '0' }],
  [{ input: '0xA9059CBB' }, { data: '0xA9059CBB' }],
  [{ chainId: '0x1' }, {}],
  [{ value: '0b11' }, undefined],
  [{ value: 1.5 }, undefined],
  [{ value: '-1' }, undefined],
  [{ value: `0x1${'0'.repeat(64)}` }, undefined],
  [{ data: '0xa9059cb' }, undefined],
  [{ data: { toString: '0x' } }, undefined],
  [{ to: '' }, undefined],
  [{ to: 'ana.eth' }, undefined],
  [{ chainId: 137 }, undefined],
])('reads the transaction %j, or returns undefined if it is invalid', (value, read) => {
  const transaction = parseTransaction(asked('eth_sendTransaction', [{ to: stranger, ...value }]));
  expect(transaction).toEqual(read && { to: stranger, value: '0', data: '0x', ...read });
});

test('refuses a message that is too long to read', () => {
  expect(isAnswerable(asked('personal_sign', ['Hola'.repeat(50_000), account]), account)).toBe(false);
});

const terms = { from: account, to: stranger, nonce: 0, gas: '0x5208' };
const order = (chainId: unknown) => ({
  domain: { chainId },
  types: { Order: [{ name: 'pays', type: 'uint256' }] },
  primaryType: 'Order',
  message: { pays: 5 },
});

test.each([
  ['personal_sign', [hello, account], true],
  ['personal_sign', [hello, account.toUpperCase().replace('0X', '0x')], true],
  ['personal_sign', [hello, stranger], false],
  ['personal_sign', [hello], false],
  ['personal_sign', [{ toString: hello }, account], false],
  ['personal_sign', undefined, false],
  ['eth_signTypedData_v4', [account, order(1)], true],
  ['eth_signTypedData_v4', [account, JSON.stringify(order('0x1'))], true],
  ['eth_signTypedData_v4', [stranger, order(1)], false],
  ['eth_signTypedData_v4', [account, order(137)], false],
  ['eth_sendTransaction', [{ from: account, to: stranger }], true],
  ['eth_sendTransaction', [{ from: stranger, to: account }], false],
  ['eth_sendTransaction', 'nothing', false],
  ['eth_signTransaction', [{ ...terms, gasPrice: '0x1' }], true],
  ['eth_signTransaction', [{ ...terms, maxFeePerGas: '2', maxPriorityFeePerGas: 0, type: '0x2' }], true],
  // The signature wouldn't fit the site's transaction.
  ['eth_signTransaction', [terms], false],
  ['eth_signTransaction', [{ ...terms, gasPrice: '0x1', nonce: undefined }], false],
  ['eth_signTransaction', [{ ...terms, gasPrice: '0x1', type: '0x1' }], false],
  ['eth_signTransaction', [{ ...terms, gasPrice: '0x1', accessList: [{}] }], false],
])('shows the customer %s with %j: %s', (method, params, isShown) => {
  expect(isAnswerable(asked(method, params), account)).toBe(isShown);
});

test("refuses a request that has a text in place of the network's id", () => {
  const request = asked('eth_sendTransaction', [{ from: account, to: stranger }], 'eip155:Call 0800 ZELTO');
  expect(isAnswerable(request, account)).toBe(false);
});

test('joins r, s and the recovery byte into one signature, which needs all three', () => {
  expect(formatSignature({ r: 'ab', s: '0x0c' })).toBeUndefined();
  expect(formatSignature({ v: '1', r: 'ab', s: '0x0c' })).toBe(
    `0x${'ab'.padStart(64, '0')}${'0c'.padStart(64, '0')}1c`,
  );
});
