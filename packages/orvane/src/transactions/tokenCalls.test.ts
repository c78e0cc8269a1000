import { decodeTokenCall, encodeApprove, encodeTransfer } from './tokenCalls';

const address = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
const from = '0xfB6916095ca1df60bB79Ce92cE3Ea74c37c5d359';
const wordOf = (value: string) => value.slice(2).toLowerCase().padStart(64, '0');
const word = wordOf(address);
const million = wordOf('0xf4240');
const yes = wordOf('0x1');

test.each([
  ['transfer', encodeTransfer, '0xa9059cbb'],
  ['approve', encodeApprove, '0x095ea7b3'],
])('encodes a call of %s as tokens expect it, and decodes it again', (name, encode, selector) => {
  const data = encode(address, '1000000');
  expect(data).toBe(selector + word + million);
  expect(decodeTokenCall(data)).toEqual({ name, address, amount: '1000000' });
});

const amount = '1000000';
const moved = { from, address, amount };
test.each([
  [
    'in capital letters',
    `0xA9059CBB${word}${million}`.toUpperCase().replace('0X', '0x'),
    { name: 'transfer', address, amount },
  ],
  [
    'with additional data at its end',
    `0xa9059cbb${word}${million}beef`,
    { name: 'transfer', address, amount },
  ],
  ['that raises an allowance', `0x39509351${word}${million}`, { name: 'increaseAllowance', address, amount }],
  [
    'that approves a whole collection',
    `0xa22cb465${word}${yes}`,
    { name: 'setApprovalForAll', address, isApproved: true },
  ],
  [
    'that sends the tokens of another account',
    `0x23b872dd${wordOf(from)}${word}${million}`,
    { name: 'transferFrom', ...moved },
  ],
  ['that sends an NFT', `0x42842e0e${wordOf(from)}${word}${million}`, { name: 'safeTransferFrom', ...moved }],
  ['without its amount', `0xa9059cbb${word}`, undefined],
  ['with an incomplete amount', `0xa9059cbb${word}${million.slice(2)}`, undefined],
  ['of an unknown function', '0xdeadbeef', undefined],
  ['without data', '0x', undefined],
])('decodes a call %s just as its contract would', (_, data, call) => {
  expect(decodeTokenCall(data)).toEqual(call);
});
