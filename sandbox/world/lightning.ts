import { bech32, hex } from '@scure/base';
import { Decimal } from 'decimal.js';
import { decode } from 'light-bolt11-decoder';

/** Payment handles are Lightning addresses under this domain: `anasuarez@zelto.example`. */
export const LIGHTNING_DOMAIN = 'zelto.example';

export interface Invoice {
  /** In bitcoin. If undefined, the payer chooses the amount. */
  amount?: Decimal;
  description: string;
  /** In milliseconds, by the world's clock. */
  expiresAt: number;
}

const MILLISATOSHIS_PER_BITCOIN = 100_000_000_000;

/** Lifts the limit of 90 characters, which invoices and LNURL codes exceed. */
const NO_LENGTH_LIMIT = false;

/** The types of the fields of an invoice (BOLT 11). */
const FIELD_TYPES = { paymentHash: 1, description: 13, expiry: 6 };

/** Splits a whole number into `length` groups of five bits. */
function numberToWords(value: number, length: number): number[] {
  return Array.from({ length }, (_, index) => Math.floor(value / 32 ** (length - 1 - index)) % 32);
}

const encodeField = (type: number, content: number[]) => [
  type,
  ...numberToWords(content.length, 2),
  ...content,
];

/**
 * Writes a Lightning invoice in the format that all wallets read. The signature is made up from `digits` and
 * never checked.
 */
export function writeInvoice(
  { amount, description, expiresAt }: Invoice,
  now: number,
  digits: string,
): string {
  const bytes = hex.decode(digits);
  const signature = Uint8Array.from([...bytes, ...bytes, 0]);
  const secondsToExpiry = Math.round((expiresAt - now) / 1000);
  const content = [
    ...numberToWords(Math.floor(now / 1000), 7),
    ...encodeField(FIELD_TYPES.paymentHash, bech32.toWords(bytes)),
    ...encodeField(FIELD_TYPES.description, bech32.toWords(new TextEncoder().encode(description))),
    ...encodeField(FIELD_TYPES.expiry, numberToWords(secondsToExpiry, 4)),
    ...bech32.toWords(signature),
  ];
  // The unit "n" is a billionth of a bitcoin, which is a tenth of a satoshi.
  const prefix = amount ? `lnbc${amount.times(1e9).toFixed(0)}n` : 'lnbc';
  return bech32.encode(prefix, content, NO_LENGTH_LIMIT);
}

/** Reads a Lightning invoice. Returns undefined if the text is something else, or for a test network. */
export function readInvoice(text: string): Invoice | undefined {
  if (!/^lnbc(?!rt)/i.test(text)) return undefined;
  try {
    const { sections, expiry } = decode(text);
    const getValue = (name: string) => {
      const section = sections.find((candidate) => candidate.name === name);
      return section && 'value' in section ? section.value : undefined;
    };
    const millisatoshis = getValue('amount');
    const createdAtSeconds = Number(getValue('timestamp'));
    // An invoice without an expiry is valid for an hour.
    const lifetimeSeconds = expiry ?? 3600;
    return {
      amount: millisatoshis ? new Decimal(String(millisatoshis)).div(MILLISATOSHIS_PER_BITCOIN) : undefined,
      description: String(getValue('description') ?? ''),
      expiresAt: (createdAtSeconds + lifetimeSeconds) * 1000,
    };
  } catch {
    return undefined;
  }
}

/** Creates an LNURL code, with which a wallet can request an invoice for any amount. */
export function createLnurl(digits: string): string {
  const url = `https://${LIGHTNING_DOMAIN}/lnurlp/${digits.slice(0, 16)}`;
  const words = bech32.toWords(new TextEncoder().encode(url));
  return bech32.encode('lnurl', words, NO_LENGTH_LIMIT).toUpperCase();
}

export function isLnurl(text: string): boolean {
  const { prefix } = bech32.decodeUnsafe(text, NO_LENGTH_LIMIT) ?? {};
  return prefix === 'lnurl';
}

export const isLightningAddress = (text: string): boolean => /^[\w.+-]+@([\w-]+\.)+[a-z]{2,}$/i.test(text);

export const isLightningDestination = (text: string): boolean =>
  isLightningAddress(text) || isLnurl(text) || readInvoice(text) !== undefined;
