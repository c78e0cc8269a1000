import { toPlainDigits } from '@zelto/core-library';
import { isRecord } from '@/store/shape';

type Figure = number | string;

/** Undefined for a text that isn't a number. */
const numberOf = (figure: Figure): number | undefined =>
  String(figure).trim() && Number.isFinite(Number(figure)) ? Number(figure) : undefined;

/**
 * Creates a function that converts the named fields of a response to one number format, at any depth. The
 * services send these fields as numbers or as decimal strings, with or without an exponent.
 */
const writer = (write: (figure: Figure) => Figure | undefined) =>
  function rewrite<Data>(response: Data, names: readonly string[]): Data {
    if (Array.isArray(response)) return response.map((entry) => rewrite(entry, names)) as Data;
    if (!isRecord(response)) return response;
    const entries = Object.entries(response).map(([name, value]) => [
      name,
      names.includes(name) && (typeof value === 'string' || typeof value === 'number')
        ? write(value)
        : rewrite(value, names),
    ]);
    return Object.fromEntries(entries) as Data;
  };

export const toNumberFields = writer(numberOf);

/**
 * Converts fields to strings in plain digits, for inputs and requests. A text that isn't a number stays as it is.
 */
export const toDecimalFields = writer((figure) =>
  numberOf(figure) === undefined ? figure : toPlainDigits(figure),
);
