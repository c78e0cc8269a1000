import { Decimal } from 'decimal.js';

/** What money is told in. Ids, times and counts have other names. */
const FIGURE = /amount|fee|rate|price|volume|profit|apy|apr|balance|total|qty|cost/;

/** For `JSON.stringify`: figures as decimal texts. */
export const inTexts = (name: string, value: unknown): unknown =>
  typeof value === 'number' && FIGURE.test(name) ? new Decimal(value).toFixed() : value;
