import { plainText } from '@zelto/core-library';
import { isRecord } from '@/store/shape';

type Figure = number | string;

/** A text that isn't a number says nothing. */
const numberOf = (figure: Figure): number | undefined =>
  String(figure).trim() && Number.isFinite(Number(figure)) ? Number(figure) : undefined;

/**
 * Gives an answer whose figures of these names are written in one way, wherever they stand in it. Services write them as numbers
 * or as decimal texts, with or without an exponent, and no screen has to know of it.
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

/** For what is filled into a field, or sent back: plain digits. A text that isn't a number stays. */
export const inDigits = writer((figure) => (numberOf(figure) === undefined ? figure : plainText(figure)));
