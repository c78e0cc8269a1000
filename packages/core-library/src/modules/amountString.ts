import { decimalConstants } from './FormatAmount/currencyUtils.ts';

type Part = string | number | null | undefined;

function join(...parts: Part[]): string {
  return parts.filter((part) => part !== undefined && part !== null && part !== '').join(' ');
}

export const percentageString = (value: Part = '0', prefix?: Part) => join(prefix, value, '%');
export const amountString = (value: Part = '0', before?: Part, after?: Part) => join(before, value, after);
export const amountCryptoString = (value: Part = '0', ticker?: Part) => join(value, ticker);
export const amountEqualString = (value: Part = '0', ticker: string, sign: Part = '≈') =>
  join(sign, ticker, value);
export const amountEqualCryptoString = (value: Part = '0', ticker: string, sign: Part = '≈') =>
  join(sign, value, ticker);

/**
 * Removes all characters but digits. The last `kept` characters stay as they are, because the customer may
 * just have typed a decimal separator there.
 */
function normalize(text: string, kept: number): string {
  const end = Math.max(text.length - kept, 0);
  return text.slice(0, end).replace(/\D/g, '') + text.slice(end);
}

export const normalizeFiat = (text: string) => normalize(text, decimalConstants.FIAT_DECIMALS - 1);
export const normalizeCrypto = (text: string) => normalize(text, decimalConstants.CRYPTO_DECIMALS - 1);
