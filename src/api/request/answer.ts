import { obeyRetryAfter, plainText } from '@zelto/core-library';
import { refusals } from '@/store/constants/backendTexts';

/** The status of a back end that was asked too often: it says nothing about what was asked. */
export const TOO_MANY = 429;

/** What a call gives: the answer of the back end, or the slice that stands in for it while it is fresh. */
export interface ApiAnswer<Data = unknown> {
  data: Data;
  /** Unix seconds as digits. */
  updatedAt?: string | null;
  /** Absent on an answer from the store, as are the headers. */
  status?: number;
  headers?: Headers;
}

export interface FailureBody extends Record<string, unknown> {
  detail?: unknown;
  message?: unknown;
}

/**
 * What a failed call rejects with: the answer without its request, whose address and headers may hold secrets.
 * Without a status there was no answer at all.
 */
export class ApiFailure extends Error {
  /** The user reads a message about it already. */
  isTold = false;
  /** The operation goes beyond a limit of the customer. */
  readonly namesLimit: boolean;
  private telling?: ReturnType<typeof setTimeout>;

  constructor(
    readonly data: FailureBody = {},
    readonly status?: number,
    readonly headers?: Headers,
  ) {
    super(status ? `The back end answered ${status}` : 'No answer');
    this.namesLimit = textOf(data.detail).includes(refusals.LIMIT_EXCEEDED);
  }

  /** Tells the user in a moment, unless whoever has asked knows better what it means and takes that over at once. */
  tellSoon(tell: () => unknown): void {
    this.isTold = true;
    this.telling = setTimeout(tell);
  }

  takeOver(): void {
    if (!this.telling) return;
    clearTimeout(this.telling);
    this.isTold = false;
  }
}

/** The caller or the time limit ended the request, or its user has logged out meanwhile. */
export class Aborted extends Error {}

/** An answer without its list counts as a failure. */
export function listOf<Entry>(results: Entry[] | null | undefined): Entry[] {
  if (!Array.isArray(results)) throw new ApiFailure();
  return results;
}

/** Some services write "0.0000001" as "1E-7", and "15000" as "1.5E+4". The flat "4E-12" in an address is no figure. */
const EXPONENTIAL =
  /"(?!address|apartment|complement|floor|number|street)(\w+)":\s*"(-?\d(?:\.\d+)?e[+-]\d{1,3})"/gi;

/** An empty body reads as an empty text. Anything but JSON rejects: it comes from somebody in between. */
export async function readBody(response: Response): Promise<unknown> {
  const text = (await response.text()).trim();
  const inPlainDigits = (_: string, name: string, figure: string) => `"${name}":"${plainText(figure)}"`;
  return text ? JSON.parse(text.replace(EXPONENTIAL, inPlainDigits)) : text;
}

/**
 * What a refusal says. Where no field is to blame, some services answer with their texts alone. Too many requests are refused before
 * a service hears of them: those words are for engineers.
 */
function fieldsOf(body: unknown, status: number): FailureBody {
  if (typeof body !== 'object' || status === TOO_MANY) return {};
  return Array.isArray(body) ? { detail: body } : { ...body };
}

export async function readFailure(response: Response): Promise<ApiFailure> {
  obeyRetryAfter(response.headers.get('retry-after'), response.status);
  const body = await readBody(response).catch(() => undefined);
  return new ApiFailure(fieldsOf(body, response.status), response.status, response.headers);
}

/** Bodies say the same thing in several forms: a text, a list of texts, a list of records with a `detail`. */
export function textOf(value: unknown): string {
  if (typeof value === 'string') return value;
  if (Array.isArray(value)) return textOf(value[0]);
  return typeof value === 'object' && value !== null && 'detail' in value ? textOf(value.detail) : '';
}

/** The back end's own words for a failure, if it had any. */
export function failureText(failure: unknown): string | undefined {
  if (!(failure instanceof ApiFailure)) return undefined;
  return textOf(failure.data.detail) || textOf(failure.data.message) || undefined;
}
