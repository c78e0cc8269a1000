import { formatDecimal, toDecimal, toPlainDigits, validator } from '@zelto/core-library';
import { clipboard } from '@/platform/clipboard';
import { TycDataType } from './basics';
import { getDomainHost } from './host';
import { getSettingByCountry } from './numberFormats';
import { validateCPFOrCNPJ } from './validators';

interface Price {
  value: number | string;
  symbol: string;
  country?: string | null;
  isFiat?: boolean;
}

/** Returns a number without an exponent, and any other text unchanged. */
function toTextWithoutExponent(value: number | string | null | undefined): string {
  const digits = toPlainDigits(value);
  return digits === 'NaN' ? String(value) : digits;
}

/**
 * Formats a price with all its decimals, so the caller has to truncate it first. Only fiat prices get
 * thousand separators.
 */
export function formatPrice({ value, symbol, country, isFiat }: Price): string {
  const { decimalSeparator, thousandSeparator } = getSettingByCountry(country);
  const digits = toTextWithoutExponent(value);
  return `${formatDecimal(digits, decimalSeparator, isFiat ? thousandSeparator : '')} ${symbol}`;
}

/** Returns the first number in a value, truncated and without its sign, or 0 if the value has no digits. */
export function formatValueDecimal(value: number | string | null | undefined, decimals: number): number {
  const truncatedNumber = new RegExp(`\\d+(\\.\\d{0,${decimals}})?`);
  const match = truncatedNumber.exec(toTextWithoutExponent(value));
  return Number(match?.[0] ?? 0);
}

interface RateByCurrencyParams<Rate> {
  rates?: { data?: readonly Rate[] | null } | null;
  currencyFrom: string;
  currencyTo: string;
}

export function findRateByCurrency<Rate extends { ticker: string }>({
  rates,
  currencyFrom,
  currencyTo,
}: RateByCurrencyParams<Rate>): Rate | undefined {
  return rates?.data?.find(({ ticker }) => ticker === `${currencyFrom}_${currencyTo}`);
}

/**
 * Rounds a change in percent to two decimals. A change that rounds to 0 is shown neither as a rise nor as a
 * fall.
 */
export function roundVariation(percent: number | string): number {
  return toDecimal(percent).toDecimalPlaces(2).toNumber() || 0;
}

export function formatVariationByValue(variation: number): string {
  return `${variation > 0 ? '+' : ''}${toPlainDigits(variation)}%`;
}

type VariationColor = 'success' | 'error' | 'neutralLighter';

/** Returns the name of the theme colour for a change, for texts as well as strokes. */
export function getVariationTextColorByValue(variation: number): VariationColor {
  if (variation > 0) return 'success';
  return variation < 0 ? 'error' : 'neutralLighter';
}

export { getVariationTextColorByValue as getVariationStrokeColorByValue };

/** Returns the part of a URL after the "#". */
export function formatUrlDeppLinking(url: string | null | undefined): string {
  return /#(.*)$/.exec(url ?? '')?.[1] ?? '';
}

const termsCodes: Readonly<Record<TycDataType, string>> = {
  [TycDataType.TycConversion]: 'wallet_fiat_conversion',
  [TycDataType.Defi]: 'wallet_defi_operate',
  [TycDataType.Cvu]: 'wallet_cvu_account_vad',
  [TycDataType.Quessa]: 'global_quessa_onboarding_tyc',
};

export function getTycCode({
  tycDataType,
  country,
}: {
  tycDataType: TycDataType;
  country?: string | null;
}): string {
  const code = termsCodes[tycDataType];
  return country ? `${country.toLowerCase()}_${code}` : code;
}

/** Returns a copy whose keys, at any depth, are in camel case. */
export function convertirSnakeCaseACamelCase(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(convertirSnakeCaseACamelCase);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, field]) => [
      key.replace(/_([a-z])/g, (_match, letter: string) => letter.toUpperCase()),
      convertirSnakeCaseACamelCase(field),
    ]),
  );
}

export async function copyTextToClipboard({
  textToCopy,
  messageCopy,
}: {
  textToCopy: string;
  messageCopy: string;
}): Promise<void> {
  await clipboard.copy(textToCopy);
  getDomainHost().showToast(messageCopy);
}

export function waiter(milliseconds: number): Promise<'ok'> {
  return new Promise((resolve) => setTimeout(() => resolve('ok'), milliseconds));
}

/**
 * Masks an e-mail address so that its owner can still recognise it. If the part before the @ has fewer than
 * six characters, only the first of them is shown.
 */
export function hideEmail(email: string): string {
  const [localPart = '', domain = ''] = email.split('@');
  const stars = (count: number) => '*'.repeat(Math.max(count, 1));
  const maskedLocalPart =
    localPart.length < 6
      ? localPart.charAt(0) + stars(localPart.length - 1)
      : localPart.slice(0, 3) + stars(localPart.length - 6) + localPart.slice(-2);
  return `${maskedLocalPart}@${domain}`;
}

export function removeExtraSpaces(text: string): string {
  return text.replace(/\s+/g, ' ').trim();
}

/** Returns the initials of the first two names. */
export function getInitialsByName(name: string): string {
  const names = removeExtraSpaces(name).split(' ');
  return names
    .slice(0, 2)
    .map((part) => part.charAt(0))
    .join('');
}

export function getCuitFormatted(cuit: string): string {
  return cuit.replace(/(\d{2})(\d{8})(\d)/, '$1-$2-$3');
}

export function isValidEmail(text: string): boolean {
  return text === text.trim() && validator.validateEmail(text, 'invalid') === undefined;
}

export function isValidPhoneNumber(text: string): boolean {
  return validator.validatePhoneNumber(text, 'invalid') === undefined;
}

export function isValidCpfOrCpnj(text: string): boolean {
  return validateCPFOrCNPJ(text, 'invalid') === undefined;
}
