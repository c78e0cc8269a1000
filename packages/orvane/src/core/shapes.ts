import { Exact } from './amounts';

/** Validates a value from outside and returns it with its type, or undefined if it is invalid. */
export type Shape<Value> = (value: unknown) => Value | undefined;
export type InferShape<Of> = Of extends Shape<infer Value> ? Value : never;

export const text: Shape<string> = (value) => {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' ? value : undefined;
};

export const flag: Shape<boolean> = (value) => (typeof value === 'boolean' ? value : undefined);

/** An amount, a price or a fee, as plain digits without rounding. */
export const amount: Shape<string> = (value) => {
  if (!text(value)) return undefined;
  try {
    const parsed = new Exact(value as string | number);
    return parsed.isFinite() && Math.abs(parsed.e) < 100 ? parsed.toFixed() : undefined;
  } catch {
    return undefined;
  }
};

export const number: Shape<number> = (value) => {
  const parsed = text(value)?.trim() ? Number(value) : Number.NaN;
  return Number.isFinite(parsed) ? parsed : undefined;
};

/** A whole number, not below zero. */
export const count: Shape<number> = (value) => {
  const parsed = number(value);
  return Number.isSafeInteger(parsed) && Number(parsed) >= 0 ? parsed : undefined;
};

/**
 * The highest possible number of decimals: with more, not even one whole token would fit into the 256 bits of
 * a chain's amounts.
 */
const MAX_DECIMALS = 77;

/**
 * The decimals of a token. Its contract can claim any number, and amounts are written with that many digits,
 * so a number that is too high is refused.
 */
export const places: Shape<number> = (value) => {
  const parsed = count(value);
  return parsed !== undefined && parsed <= MAX_DECIMALS ? parsed : undefined;
};

/** A list. Invalid entries are left out. */
export const list =
  <Entry>(entry: Shape<Entry>): Shape<Entry[]> =>
  (value) =>
    Array.isArray(value)
      ? value.flatMap((each) => {
          const parsed = entry(each);
          return parsed === undefined ? [] : [parsed];
        })
      : undefined;

type Fields = Record<string, Shape<unknown>>;
type Needed<Of extends Fields> = { [Name in keyof Of]: InferShape<Of[Name]> };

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
    const readFields = (fields: Fields) =>
      Object.entries(fields).flatMap(([name, shape]) => {
        const value = shape((given as Record<string, unknown>)[name]);
        return value === undefined ? [] : [[name, value]];
      });
    const values = readFields(needed);
    if (values.length < Object.keys(needed).length) return undefined;
    return Object.fromEntries([...values, ...readFields(others ?? {})]);
  };
