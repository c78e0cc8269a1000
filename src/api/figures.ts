import { isRecord } from '@/store/shape';

/** A text that isn't a number says nothing. */
const numberOf = (figure: string): number | undefined =>
  figure.trim() && Number.isFinite(Number(figure)) ? Number(figure) : undefined;

/**
 * An answer whose figures of these names are numbers, wherever they stand in it. Services write them as numbers or as decimal
 * texts, and no screen has to know of it.
 */
export function inNumbers<Data>(answer: Data, names: readonly string[]): Data {
  if (Array.isArray(answer)) return answer.map((entry) => inNumbers(entry, names)) as Data;
  if (!isRecord(answer)) return answer;
  const entries = Object.entries(answer).map(([name, value]) => [
    name,
    typeof value === 'string' && names.includes(name) ? numberOf(value) : inNumbers(value, names),
  ]);
  return Object.fromEntries(entries) as Data;
}
