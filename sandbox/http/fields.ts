import { Decimal } from 'decimal.js';
import { Refusal } from './refusal.ts';

/** How one value of a body or query is read; `read` throws a `Mismatch` that says what is wrong with it. */
export interface Kind<T> {
  read(value: unknown): T;
  optional?: boolean;
}

export type Fields = Record<string, Kind<unknown>>;
export type Values<F extends Fields> = { [Name in keyof F]: F[Name] extends Kind<infer T> ? T : never };

class Mismatch extends Error {}

function kind<T>(expected: string, read: (value: unknown) => T | undefined): Kind<T> {
  return {
    read(value) {
      const result = read(value);
      if (result === undefined) throw new Mismatch(`Must be ${expected}.`);
      return result;
    },
  };
}

export const text = kind('a text', (value) => (typeof value === 'string' ? value : undefined));
export const nonEmptyText = kind('a text that is not blank', (value) =>
  typeof value === 'string' && value.trim() !== '' ? value : undefined,
);
export const flag = kind('true or false', (value) => (typeof value === 'boolean' ? value : undefined));
export const anything: Kind<unknown> = { read: (value) => value };
export const record = kind('a record', (value) =>
  isRecord(value) ? (value as Record<string, unknown>) : undefined,
);

/** Reads money from a number or a string of plain digits: no exponent, sign or thousands separators. */
function readMoney(value: unknown): Decimal | undefined {
  if (typeof value === 'number') return value >= 0 ? new Decimal(value) : undefined;
  return typeof value === 'string' && /^\d+(\.\d+)?$/.test(value) ? new Decimal(value) : undefined;
}

export const amount = kind('an amount above 0 in plain digits', (value) => {
  const money = readMoney(value);
  return money?.gt(0) ? money : undefined;
});
export const amountOrZero = kind('an amount in plain digits', readMoney);

/** For services that accept numbers but no strings. */
export const positiveNumber = kind('a number above 0', (value) =>
  typeof value === 'number' && value > 0 ? new Decimal(value) : undefined,
);

export const integer = kind('a whole number', (value) => {
  const number = typeof value === 'string' && /^\d+$/.test(value) ? Number(value) : value;
  return Number.isSafeInteger(number) ? (number as number) : undefined;
});

export function oneOf<const Options extends readonly string[]>(...options: Options): Kind<Options[number]> {
  return kind(`one of ${options.join(', ')}`, (value) => options.find((option) => option === value));
}

export function optional<T>(inner: Kind<T>): Kind<T | undefined> {
  return { read: (value) => (value === undefined ? undefined : inner.read(value)), optional: true };
}

export function nullable<T>(inner: Kind<T>): Kind<T | null> {
  return { ...inner, read: (value) => (value === null ? null : inner.read(value)) };
}

export function listOf<T>(inner: Kind<T>): Kind<T[]> {
  return kind('a list', (value) =>
    Array.isArray(value) ? value.map((element) => inner.read(element)) : undefined,
  );
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Reads the fields of a body or query. Throws a refusal that names missing, invalid and unknown fields. */
export function readFields<F extends Fields>(fields: F, given: unknown): Values<F> {
  if (!isRecord(given)) throw new Refusal(400, 'A record is expected.');
  const errors: Record<string, string[]> = {};
  const values: Record<string, unknown> = {};
  for (const name of Object.keys(given)) if (!Object.hasOwn(fields, name)) errors[name] = ['Unknown field.'];
  for (const [name, field] of Object.entries(fields)) {
    if (!Object.hasOwn(given, name) && !field.optional) {
      errors[name] = ['This field is required.'];
      continue;
    }
    try {
      values[name] = field.read(given[name]);
    } catch (error) {
      if (!(error instanceof Mismatch)) throw error;
      errors[name] = [error.message];
    }
  }
  if (Object.keys(errors).length > 0) throw new Refusal(400, { detail: 'Invalid request.', errors });
  return values as Values<F>;
}
