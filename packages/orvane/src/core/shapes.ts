import { Exact } from './amounts';

/** Validates a value from outside and returns it with its type, or undefined if it is invalid. */
export type Shape<Value> = (given: unknown) => Value | undefined;
export type Shaped<Of> = Of extends Shape<infer Value> ? Value : never;

export const text: Shape<string> = (given) => {
  if (typeof given === 'number') return String(given);
  return typeof given === 'string' ? given : undefined;
};

export const flag: Shape<boolean> = (given) => (typeof given === 'boolean' ? given : undefined);

/** An amount, a price or a fee, as plain digits without rounding. */
export const amount: Shape<string> = (given) => {
  if (!text(given)) return undefined;
  try {
    const read = new Exact(given as string | number);
    return read.isFinite() && Math.abs(read.e) < 100 ? read.toFixed() : undefined;
  } catch {
    return undefined;
  }
};

export const number: Shape<number> = (given) => {
  const read = text(given)?.trim() ? Number(given) : Number.NaN;
  return Number.isFinite(read) ? read : undefined;
};

/** A whole number, not below zero. */
export const count: Shape<number> = (given) => {
  const read = number(given);
  return Number.isSafeInteger(read) && Number(read) >= 0 ? read : undefined;
};

/**
 * The highest possible number of decimals: with more, not even one whole token would fit into the 256 bits of
 * a chain's amounts.
 */
const MOST_DECIMALS = 77;

/**
 * The decimals of a token. Its contract can claim any number, and amounts are written with that many digits,
 * so a number that is too high is refused.
 */
export const places: Shape<number> = (given) => {
  const read = count(given);
  return read !== undefined && read <= MOST_DECIMALS ? read : undefined;
};

/** A list. Invalid entries are left out. */
export const list =
  <Entry>(entry: Shape<Entry>): Shape<Entry[]> =>
  (given) =>
    Array.isArray(given)
      ? given.flatMap((each) => {
          const read = entry(each);
          return read === undefined ? [] : [read];
        })
      : undefined;

type Fields = Record<string, Shape<unknown>>;
type Needed<Of extends Fields> = { [Name in keyof Of]: Shaped<Of[Name]> };

/**
 * An object. Undefined if one of the `needed` fields is missing or invalid. Each of the `others` may be
 * missing, and is left out if it is invalid.
 */
export const record =
  <Must extends Fields, May extends Fields>(
    needed: Must,
    others?: May,
  ): Shape<Needed<Must> & Partial<Needed<May>>> =>
  (given) => {
    if (typeof given !== 'object' || given === null) return undefined;
    const read = (fields: Fields) =>
      Object.entries(fields).flatMap(([name, shape]) => {
        const value = shape((given as Record<string, unknown>)[name]);
        return value === undefined ? [] : [[name, value]];
      });
    const values = read(needed);
    if (values.length < Object.keys(needed).length) return undefined;
    return Object.fromEntries([...values, ...read(others ?? {})]);
  };
