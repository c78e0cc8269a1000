import { Decimal } from 'decimal.js';

/** The names of fields that hold money, prices or rates, and of a few counts, such as `total_pages`. */
const FIGURE_NAME = /amount|fee|rate|price|volume|profit|apy|apr|balance|total|qty|cost/;

/** A replacer for `JSON.stringify` that writes money, prices and rates as decimal strings. */
export const figuresAsStrings = (name: string, value: unknown): unknown =>
  typeof value === 'number' && FIGURE_NAME.test(name) ? new Decimal(value).toFixed() : value;
