import { messageOf, parseRPCParams, rpcSignature } from './messages';

const account = '0x5aaeb6053f3e94c9b9a09f33669435e7ef1beaed';
const hello = '0x486f6c6120c3b1';

test.each([
  ['personal_sign', [hello, account], hello, account],
  ['personal_sign', [account, hello], hello, account],
  ['eth_sign', [account, hello], hello, account],
  // A message of twenty bytes looks like an account: then the order tells.
  ['personal_sign', [account, account.replace('5', '6')], account, account.replace('5', '6')],
  ['eth_sign', ['one', 'two'], 'two', 'one'],
])('%s with %j signs what is shown', (method, params, message, password) => {
  const asked = [...params];
  expect(messageOf(method, asked)).toEqual({ message, password });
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

test('typed data is read as text and as an object, before the account and after it', () => {
  const typed = { message: { contents: 'Hello, Bob!' } };
  const shown = [
    [account, JSON.stringify(typed)],
    [typed, account],
  ].map((params) => parseRPCParams({ method: 'eth_signTypedData_v4', params }).message);
  expect(shown).toEqual([typed, typed]);
  expect(parseRPCParams({ method: 'eth_signTypedData_v4', params: [account, '{'] }).message).toBeUndefined();
});

test('a signature is two words and the byte of its recovery', () => {
  expect(rpcSignature({ v: '1', r: 'ab', s: '0x0c' })).toBe(
    `0x${'ab'.padStart(64, '0')}${'0c'.padStart(64, '0')}1c`,
  );
});
