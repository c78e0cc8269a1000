import { Decimal } from 'decimal.js';
import { Refusal } from './refusal.ts';

/** The type of a field in a body or query. */
export interface FieldType<T> {
  /** Returns the checked value. Throws a `Mismatch` if it has another type. */
  read(value: unknown): T;
  optional?: boolean;
}

export type Fields = Record<string, FieldType<unknown>>;
export type Values<F extends Fields> = { [Name in keyof F]: F[Name] extends FieldType<infer T> ? T : never };

class Mismatch extends Error {}

/** Creates a type from a function that returns undefined for invalid values. */
function createFieldType<T>(description: string, parse: (value: unknown) => T | undefined): FieldType<T> {
  return {
    read(value) {
      const parsed = parse(value);
      if (parsed === undefined) throw new Mismatch(`Must be ${description}.`);
      return parsed;
    },
  };
}

export const text = createFieldType('a text', (value) => (typeof value === 'string' ? value : undefined));
export const nonEmptyText = createFieldType('a text that is not blank', (value) =>
  typeof value === 'string' && value.trim() !== '' ? value : undefined,
);
export const flag = createFieldType('true or false', (value) =>
  typeof value === 'boolean' ? value : undefined,
);
export const anything: FieldType<unknown> = { read: (value) => value };
export const record = createFieldType('a record', (value) =>
  isRecord(value) ? (value as Record<string, unknown>) : undefined,
);

/** Parses a number or a string of plain digits: no exponent, sign or thousands separators. */
function parseAmount(value: unknown): Decimal | undefined {
  if (typeof value === 'number' && value >= 0) return new Decimal(value);
  if (typeof value === 'string' && /^\d+(\.\d+)?$/.test(value)) return new Decimal(value);
  return undefined;
}

export const amount = createFieldType('an amount above 0 in plain digits', (value) => {
  const parsed = parseAmount(value);
  return parsed?.gt(0) ? parsed : undefined;
});
export const amountOrZero = createFieldType('an amount in plain digits', parseAmount);

/** For services that accept numbers but no strings. */
export const positiveNumber = createFieldType('a number above 0', (value) =>
  typeof value === 'number' && value > 0 ? new Decimal(value) : undefined,
);

export const integer = createFieldType('a whole number', (value) => {
  // In a query, numbers are texts.
  const number = typeof value === 'string' && /^\d+$/.test(value) ? Number(value) : value;
  return Number.isSafeInteger(number) ? (number as number) : undefined;
});

export function oneOf<const Options extends readonly string[]>(
  ...options: Options
): FieldType<Options[number]> {
  return createFieldType(`one of ${options.join(', ')}`, (value) =>
    options.find((option) => option === value),
  );
}

export function optional<T>(inner: FieldType<T>): FieldType<T | undefined> {
  return { read: (value) => (value === undefined ? undefined : inner.read(value)), optional: true };
}

export function nullable<T>(inner: FieldType<T>): FieldType<T | null> {
  return { ...inner, read: (value) => (value === null ? null : inner.read(value)) };
}

export function listOf<T>(inner: FieldType<T>): FieldType<T[]> {
  return createFieldType('a list', (value) =>
    Array.isArray(value) ? value.map((element) => inner.read(element)) : undefined,
  );
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Reads the fields of a body or query. Throws a refusal that names missing, invalid and unknown fields. */
export function readFields<F extends Fields>(fields: F, input: unknown): Values<F> {
  if (!isRecord(input)) throw new Refusal(400, 'A record is expected.');
  const errors: Record<string, string[]> = {};
  const values: Record<string, unknown> = {};
  for (const name of Object.keys(input)) if (!Object.hasOwn(fields, name)) errors[name] = ['Unknown field.'];
  for (const [name, fieldType] of Object.entries(fields)) {
    if (!Object.hasOwn(input, name) && !fieldType.optional) {
      errors[name] = ['This field is required.'];
      continue;
    }
    try {
      values[name] = fieldType.read(input[name]);
    } catch (error) {
      if (!(error instanceof Mismatch)) throw error;
      errors[name] = [error.message];
    }
  }
  if (Object.keys(errors).length > 0) throw new Refusal(400, { detail: 'Invalid request.', errors });
  return values as Values<F>;
}
