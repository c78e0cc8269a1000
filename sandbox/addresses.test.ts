import { bech32 } from '@scure/base';
import { Decimal } from 'decimal.js';
import { readInvoice, writeInvoice } from './world/lightning.ts';
import { networksByCode } from './world/networks.ts';

const digits = '7f3a90'.repeat(11).slice(0, 64);

test.each([...networksByCode.values()])(
  'accepts an address of $name and, if it has a checksum, refuses a mistyped one',
  (network) => {
    const address = network.create(digits);
    expect(network.isAddress(address)).toBe(true);
    const last = address.at(-1) === 'q' ? 'p' : 'q';
    expect(network.isAddress(`${address.slice(0, -1)}${last}`)).toBe(network.code === 'solana');
  },
);

test.each([
  ['bitcoin', 'BC1QW508D6QEJXTDG4Y5R3ZARVARY0C5XW7KV8F3T4', true],
  ['bitcoin', 'bc1qrp33g0q5c5txsp9arysrx4k6zdkfs4nce4xj0gdcccefvpysxf3qccfmv3', true],
  ['bitcoin', 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0', true],
  ['bitcoin', '1RustyRX2oai4EYYDpQGWvEL62BBGqN9T', true],
  ['bitcoin', '3EktnHQD7RiAE6uzMj2ZifT9YgRrkSgzQX', true],
  ['bitcoin', 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqh2y7hd', false],
  ['bitcoin', 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kemeawh', false],
  ['bitcoin', 'tb1qrp33g0q5c5txsp9arysrx4k6zdkfs4nce4xj0gdcccefvpysxf3q0sl5k7', false],
  ['bitcoin', 'bc1pw5dgrnzv', false],
  ['bitcoin', '1RustyRX2oai4EYYDpQGWvEL62BBGqN9U', false],
  ['ethereum', '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed', true],
  ['ethereum', '0xfb6916095ca1df60bb79ce92ce3ea74c37c5d359', true],
  ['ethereum', '0x5AAeb6053F3E94C9b9A09f33669435E7Ef1BeAed', false],
  ['ethereum', '0xfb6916095ca1df60bb79ce92ce3ea74c37c5d35', false],
  ['polkadot', '5GrwvaEF5zXb26Fz9rcQpDWS57CtERHpNehXCPcNoHGKutQY', false],
])('%s accepts the address %s: %s', (code, text, isGood) => {
  expect(networksByCode.get(code)?.isAddress(text)).toBe(isGood);
});

test('reads an invoice back as it was written, unless it is for a test network', () => {
  const now = 1_800_000_000_000;
  const invoice = { amount: new Decimal('0.00012345'), description: 'Café', expiresAt: now + 3_600_000 };
  const text = writeInvoice(invoice, now, digits);
  expect(readInvoice(text)).toEqual(invoice);
  const { words } = bech32.decode(text as `lnbc1${string}`, false);
  expect(readInvoice(bech32.encode('lntb', words, false))).toBeUndefined();
  expect(readInvoice(writeInvoice({ ...invoice, amount: undefined }, now, digits))?.amount).toBeUndefined();
});
