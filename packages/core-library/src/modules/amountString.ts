import { decimalConstants } from './FormatAmount/currencyUtils.ts';

type Part = string | number | null | undefined;

function joinParts(...parts: Part[]): string {
  return parts.filter((part) => part !== undefined && part !== null && part !== '').join(' ');
}

export const percentageString = (value: Part = '0', prefix?: Part) => joinParts(prefix, value, '%');
export const amountString = (value: Part = '0', prefix?: Part, suffix?: Part) =>
  joinParts(prefix, value, suffix);
export const amountCryptoString = (value: Part = '0', ticker?: Part) => joinParts(value, ticker);
export const amountEqualString = (value: Part = '0', ticker: string, sign: Part = '≈') =>
  joinParts(sign, ticker, value);
export const amountEqualCryptoString = (value: Part = '0', ticker: string, sign: Part = '≈') =>
  joinParts(sign, value, ticker);

/**
 * Removes all characters but digits. The last `tailLength` characters stay as they are, because the customer
 * may just have typed a decimal separator there.
 */
function normalize(text: string, tailLength: number): string {
  const tailStart = Math.max(text.length - tailLength, 0);
  return text.slice(0, tailStart).replace(/\D/g, '') + text.slice(tailStart);
}

export const normalizeFiat = (text: string) => normalize(text, decimalConstants.FIAT_DECIMALS - 1);
export const normalizeCrypto = (text: string) => normalize(text, decimalConstants.CRYPTO_DECIMALS - 1);
