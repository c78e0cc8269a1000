import { getTypedDataLines, readTypedData, type TypedData, type TypedDataLine } from './typedData';

const token = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const thief = '0xfb6916095ca1df60bb79ce92ce3ea74c37c5d359';
const permit = {
  domain: { name: 'USD Coin', version: '2', chainId: 1, verifyingContract: token },
  types: {
    EIP712Domain: [
      { name: 'name', type: 'string' },
      { name: 'chainId', type: 'uint256' },
      { name: 'verifyingContract', type: 'address' },
    ],
    Permit: [
      { name: 'spender', type: 'address' },
      { name: 'value', type: 'uint256' },
      { name: 'details', type: 'Detail[]' },
    ],
    Detail: [{ name: 'note', type: 'string' }],
  },
  primaryType: 'Permit',
  message: { spender: thief, value: '0x10', details: [{ note: 'Free\n\n\ngift' }] },
};

const toTexts = (lines: TypedDataLine[]) => lines.map(({ names, value }) => `${names.join(' ')}: ${value}`);
const shown = (given: unknown) => {
  const { message, domain } = getTypedDataLines(readTypedData(given) as TypedData);
  return { message: toTexts(message), domain: toTexts(domain) };
};
const lines = {
  message: ['PrimaryType: Permit', `Spender: ${thief}`, 'Value: 16', 'Details 0 Note: Free gift'],
  domain: ['Domain Name: USD Coin', 'Domain ChainId: 1', `Domain VerifyingContract: ${token}`],
};

test('shows exactly what is signed, without the fields that a site adds', () => {
  const { message } = permit;
  const padded = { 'You pay': 'nothing', ...message, details: [{ note: 'Free gift', Really: 'yes' }] };
  expect([shown(permit), shown({ ...permit, message: padded })]).toEqual([lines, lines]);
});

test.each([
  ['invisible characters or a change of direction', 'pay 1\u202E00\u200B0', 'pay 1[U+202E]00[U+200B]0'],
  [
    'more than eight accents on a letter',
    `a${'\u0301'.repeat(10)}`,
    `a${'\u0301'.repeat(8)}[U+0301][U+0301]`,
  ],
  ['a very long line', '\u0644'.repeat(2_000), `${'\u0644'.repeat(1_020)}\n${'\u0644'.repeat(980)}`],
])("a text can't hide anything behind %s", (_, note, seen) => {
  const message = { ...permit.message, details: [{ note }] };
  expect(shown({ ...permit, message }).message).toContain(`Details 0 Note: ${seen}`);
});

/**
 * Each type contains the next one twelve times under the same name, so a short definition would fill hundreds
 * of thousands of lines.
 */
const kinds = ['A', 'B', 'C', 'D', 'E', 'uint8'];
const breeding = Object.fromEntries(
  kinds.slice(0, -1).map((kind, at) => [kind, Array(12).fill({ name: 'x', type: kinds[at + 1] })]),
);

test.each([
  ['a field is missing', { message: { spender: thief, value: 1 } }],
  ['a value has the wrong type', { message: { ...permit.message, value: 'all' } }],
  ['a number is too large to be exact', { message: { ...permit.message, value: 2 ** 60 } }],
  [
    'a text is given instead of bytes',
    { types: { Permit: [{ name: 'key', type: 'bytes4' }] }, message: { key: 'free' } },
  ],
  ["its primary type isn't defined", { primaryType: 'Order' }],
  ['only its domain would be signed', { primaryType: 'EIP712Domain', message: 'Log in' }],
  [
    'its bytes have an odd number of digits',
    { types: { Permit: [{ name: 'key', type: 'bytes4' }] }, message: { key: '0x1234567' } },
  ],
  ['it redefines a basic type', { types: { ...permit.types, uint256: permit.types.Detail } }],
  ['it has no types', { types: undefined }],
  [
    'it has thousands of values',
    { message: { ...permit.message, details: Array(2_000).fill({ note: '' }) } },
  ],
  [
    'a long field name is repeated for many values',
    {
      types: { Permit: [{ name: 'a'.repeat(9_000), type: 'uint8[]' }] },
      message: { ['a'.repeat(9_000)]: Array(100).fill(1) },
    },
  ],
  [
    'its nested types multiply into thousands of lines',
    { types: breeding, primaryType: 'A', message: { x: { x: { x: { x: { x: 1 } } } } } },
  ],
  [
    'its type definitions are too long',
    { types: { ...permit.types, Other: [{ name: 'a'.repeat(20_000), type: 'string' }] } },
  ],
])('refuses typed data if %s', (_, change) => {
  expect(readTypedData({ ...permit, ...change })).toBeUndefined();
});

test('shows typed data in its oldest form, a list of fields', () => {
  expect(shown([{ name: 'pays', type: 'uint8', value: 5 }]).message).toEqual([
    'PrimaryType: Message',
    'Pays: 5',
  ]);
});
