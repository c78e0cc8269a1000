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
    // Written out, a number such as "1e1000000" would take a million digits.
    const isPrintable = parsed.isFinite() && Math.abs(parsed.e) < 100;
    return isPrintable ? parsed.toFixed() : undefined;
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
  const isCount = parsed !== undefined && Number.isSafeInteger(parsed) && parsed >= 0;
  return isCount ? parsed : undefined;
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
  <Entry>(entryShape: Shape<Entry>): Shape<Entry[]> =>
  (value) => {
    if (!Array.isArray(value)) return undefined;
    return value.flatMap((entry) => {
      const parsed = entryShape(entry);
      return parsed === undefined ? [] : [parsed];
    });
  };

type Fields = Record<string, Shape<unknown>>;
type InferFields<Shapes extends Fields> = { [Name in keyof Shapes]: InferShape<Shapes[Name]> };

/**
 * An object. Undefined if a required field is missing or invalid. An optional field is left out if it is
 * invalid.
 */
export const record =
  <RequiredFields extends Fields, OptionalFields extends Fields>(
    required: RequiredFields,
    optional?: OptionalFields,
  ): Shape<InferFields<RequiredFields> & Partial<InferFields<OptionalFields>>> =>
  (value) => {
    if (typeof value !== 'object' || value === null) return undefined;
    const parseFields = (fields: Fields) =>
      Object.entries(fields).flatMap(([name, shape]) => {
        const parsed = shape((value as Record<string, unknown>)[name]);
        return parsed === undefined ? [] : [[name, parsed]];
      });
    const requiredEntries = parseFields(required);
    if (requiredEntries.length < Object.keys(required).length) return undefined;
    return Object.fromEntries([...requiredEntries, ...parseFields(optional ?? {})]);
  };
