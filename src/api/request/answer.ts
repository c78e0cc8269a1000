import { applyRetryAfter, toPlainDigits } from '@zelto/core-library';
import { refusals } from '@/store/constants/backendTexts';

/**
 * HTTP status for too many requests. It says nothing about what was requested, such as whether a receiver
 * exists.
 */
export const TOO_MANY_REQUESTS = 429;

/** The response of a back end, or the store slice that replaces it while the slice is fresh. */
export interface ApiResponse<Data = unknown> {
  data: Data;
  /** Unix time in seconds, as text. */
  updatedAt?: string | null;
  /** HTTP status. Undefined, like `headers`, if the data comes from the store. */
  status?: number;
  headers?: Headers;
}

export interface FailureBody extends Record<string, unknown> {
  detail?: unknown;
  message?: unknown;
}

/**
 * The error that a failed request rejects with. It holds the response but not the request, whose URL and
 * headers may contain secrets. Without a `status`, there was no usable response.
 */
export class ApiFailure extends Error {
  /** Whether the user has been shown a message about this failure, or is about to be. */
  isShown = false;
  /** Whether the operation exceeds one of the customer's limits. */
  readonly isLimitExceeded: boolean;
  private showMessage?: () => unknown;
  private messageTimer?: ReturnType<typeof setTimeout>;

  constructor(
    readonly data: FailureBody = {},
    readonly status?: number,
    readonly headers?: Headers,
  ) {
    super(status ? `The back end answered ${status}` : 'No answer');
    this.isLimitExceeded = getFirstMessage(data.detail).includes(refusals.LIMIT_EXCEEDED);
  }

  /**
   * Calls `showMessage`, which shows the failure to the user, right after the caller has received the
   * failure. A caller with a better message prevents that with `markHandled`.
   */
  showUnlessHandled(showMessage: () => unknown): void {
    this.isShown = true;
    this.showMessage = showMessage;
    this.messageTimer = setTimeout(showMessage);
  }

  markHandled(): void {
    if (!this.messageTimer) return;
    clearTimeout(this.messageTimer);
    this.isShown = false;
  }

  /** Shows the message that `markHandled` has prevented, if there was one. */
  showAfterAll(): void {
    if (this.showMessage) this.showUnlessHandled(this.showMessage);
  }
}

/**
 * The caller has cancelled or replaced the request, or its user has logged out. A time-out counts as a
 * failure instead.
 */
export class Aborted extends Error {}

/**
 * A successful response that lacks what the application needs, for example because a back end has renamed a
 * field. The developers are told (`reportFault.ts`).
 */
export class UnusableResponse extends ApiFailure {
  /**
   * `request` names the request in the report. It must contain no values, which may be data of a customer.
   * `load` and the query cache name those without a name.
   */
  constructor(readonly request?: string) {
    super();
    this.message = `The response to ${request ?? 'a request'} lacks what the application needs`;
  }
}

/** Returns the list of a response. Throws an `UnusableResponse` without a name if the list is missing. */
export function requireList<Entry>(list: Entry[] | null | undefined): Entry[] {
  if (!Array.isArray(list)) throw new UnusableResponse();
  return list;
}

/**
 * Matches numbers in exponential notation: some services write "0.0000001" as "1E-7" and "15000" as "1.5E+4".
 * Fields of an address are left out, since "4E-12" may be the number of a flat.
 */
const EXPONENTIAL =
  /"(?!address|apartment|complement|floor|number|street)(\w+)":\s*"(-?\d(?:\.\d+)?e[+-]\d{1,3})"/gi;

/**
 * Parses the JSON body of a response. Resolves with an empty string if the body is empty. Rejects if it is
 * any other text, which comes from a proxy or a network's login page, not from a back end.
 */
export async function readBody(response: Response): Promise<unknown> {
  const text = (await response.text()).trim();
  if (!text) return '';
  const json = text.replace(
    EXPONENTIAL,
    (_match, name: string, figure: string) => `"${name}":"${toPlainDigits(figure)}"`,
  );
  return JSON.parse(json);
}

/**
 * Returns the fields of a failed response. If no field is at fault, some services send only a list of texts,
 * which becomes `detail`.
 */
function toFailureBody(body: unknown): FailureBody {
  if (typeof body !== 'object') return {};
  return Array.isArray(body) ? { detail: body } : { ...body };
}

export async function readFailure(response: Response): Promise<ApiFailure> {
  applyRetryAfter(response.headers.get('retry-after'), response.status);
  const body = await readBody(response).catch(() => undefined);
  return new ApiFailure(toFailureBody(body), response.status, response.headers);
}

/**
 * Returns the first text of a message, or an empty string. Services send messages as a string, a list of
 * strings or a list of records with a `detail`.
 */
export function getFirstMessage(value: unknown): string {
  if (typeof value === 'string') return value;
  if (Array.isArray(value)) return getFirstMessage(value[0]);
  const hasDetail = typeof value === 'object' && value !== null && 'detail' in value;
  return hasDetail ? getFirstMessage(value.detail) : '';
}

/** Returns the back end's message about a failure, or undefined if it sent none. */
export function getBackendMessage(failure: unknown): string | undefined {
  if (!(failure instanceof ApiFailure)) return undefined;
  return getFirstMessage(failure.data.detail) || getFirstMessage(failure.data.message) || undefined;
}
