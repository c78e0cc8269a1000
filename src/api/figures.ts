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
  function rewrite<Data>(answer: Data, names: readonly string[]): Data {
    if (Array.isArray(answer)) return answer.map((entry) => rewrite(entry, names)) as Data;
    if (!isRecord(answer)) return answer;
    const entries = Object.entries(answer).map(([name, value]) => [
      name,
      names.includes(name) && (typeof value === 'string' || typeof value === 'number')
        ? write(value)
        : rewrite(value, names),
    ]);
    return Object.fromEntries(entries) as Data;
  };

export const inNumbers = writer(numberOf);

/**
 * Converts fields to strings in plain digits, for inputs and requests. A text that isn't a number stays as it is.
 */
export const inDigits = writer((figure) => (numberOf(figure) === undefined ? figure : toPlainDigits(figure)));
