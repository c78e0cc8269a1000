import { decodeTokenCall, encodeApprove, encodeTransfer } from './tokenCalls';

const address = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
const word = '0000000000000000000000005aaeb6053f3e94c9b9a09f33669435e7ef1beaed';
const million = '00000000000000000000000000000000000000000000000000000000000f4240';

test.each([
  ['transfer', encodeTransfer, '0xa9059cbb'],
  ['approve', encodeApprove, '0x095ea7b3'],
])('%s is written as tokens read it, and read back', (name, encode, selector) => {
  const data = encode(address, '1000000');
  expect(data).toBe(selector + word + million);
  expect(decodeTokenCall(data)).toEqual({ name, address, amount: '1000000' });
});

test('what is no call of a token says nothing', () => {
  expect(['0x', '0xdeadbeef', 'x'].map(decodeTokenCall)).toEqual([undefined, undefined, undefined]);
});
