import { toDecimal, toPlainDigits } from '@zelto/core-library';
import { isRecord } from '@/store/shape';

type Figure = number | string;

/** Undefined for a text that isn't a number. */
const parseNumber = (figure: Figure): number | undefined =>
  String(figure).trim() && Number.isFinite(Number(figure)) ? Number(figure) : undefined;

/**
 * Converts the named fields of a response, at any depth. The services send these fields as numbers or as
 * decimal strings, with or without an exponent.
 */
function convertFields<Data>(
  response: Data,
  names: readonly string[],
  convert: (figure: Figure) => Figure | undefined,
): Data {
  if (Array.isArray(response)) return response.map((entry) => convertFields(entry, names, convert)) as Data;
  if (!isRecord(response)) return response;
  const entries = Object.entries(response).map(([name, value]) => {
    const isFigure = names.includes(name) && (typeof value === 'string' || typeof value === 'number');
    return [name, isFigure ? convert(value) : convertFields(value, names, convert)];
  });
  return Object.fromEntries(entries) as Data;
}

export const toNumberFields = <Data>(response: Data, names: readonly string[]): Data =>
  convertFields(response, names, parseNumber);

/**
 * Converts fields to strings in plain digits, for inputs and requests. A text that isn't a number stays as it
 * is.
 */
export const toDecimalFields = <Data>(response: Data, names: readonly string[]): Data =>
  convertFields(response, names, (figure) =>
    parseNumber(figure) === undefined ? figure : toPlainDigits(figure),
  );

/**
 * Converts an amount for a request that takes a number. An amount with more digits than a number can hold
 * stays a string, so that no digit is lost.
 */
export const toRequestNumber = (amount: string): number | string =>
  toDecimal(Number(amount)).eq(toDecimal(amount)) ? Number(amount) : amount;
