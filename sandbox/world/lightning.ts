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

const MILLISATS = 100_000_000_000;
const LETTERS = { paymentHash: 1, description: 13, expiry: 6 };

/** Splits a whole number into `length` groups of five bits. */
function words(value: number, length: number): number[] {
  return Array.from({ length }, (_, index) => Math.floor(value / 32 ** (length - 1 - index)) % 32);
}

const field = (letter: number, content: number[]) => [letter, ...words(content.length, 2), ...content];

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
  const satoshis = amount?.times(1e8).toFixed(0);
  const content = [
    ...words(Math.floor(now / 1000), 7),
    ...field(LETTERS.paymentHash, bech32.toWords(bytes)),
    ...field(LETTERS.description, bech32.toWords(new TextEncoder().encode(description))),
    ...field(LETTERS.expiry, words(Math.round((expiresAt - now) / 1000), 4)),
    ...bech32.toWords(Uint8Array.from([...bytes, ...bytes, 0])),
  ];
  return bech32.encode(satoshis ? `lnbc${satoshis}0n` : 'lnbc', content, false);
}

export function readInvoice(text: string): Invoice | undefined {
  try {
    const { sections, expiry } = decode(text);
    const find = (name: string) => sections.find((section) => section.name === name);
    const contentOf = (name: string) => {
      const section = find(name);
      return section && 'value' in section ? section.value : undefined;
    };
    const amount = contentOf('amount');
    return {
      amount: amount ? new Decimal(String(amount)).div(MILLISATS) : undefined,
      description: String(contentOf('description') ?? ''),
      expiresAt: (Number(contentOf('timestamp')) + (expiry ?? 3600)) * 1000,
    };
  } catch {
    return undefined;
  }
}

/** Creates an LNURL code, with which a wallet can request an invoice for any amount. */
export function createLnurl(digits: string): string {
  const page = new TextEncoder().encode(`https://${LIGHTNING_DOMAIN}/lnurlp/${digits.slice(0, 16)}`);
  return bech32.encode('lnurl', bech32.toWords(page), false).toUpperCase();
}

export function isLnurl(text: string): boolean {
  const { prefix } = bech32.decodeUnsafe(text, false) ?? {};
  return prefix === 'lnurl';
}

export const isLightningAddress = (text: string): boolean => /^[\w.+-]+@([\w-]+\.)+[a-z]{2,}$/i.test(text);

export const isLightningDestination = (text: string): boolean =>
  isLightningAddress(text) || isLnurl(text) || readInvoice(text) !== undefined;
