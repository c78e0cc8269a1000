import { SessionManager } from '../session/SessionManager';
import { withTimeLimit } from '../timeLimit';
import { createLogoutGuard } from '../userEpoch';
import { Aborted, ApiFailure, type ApiResponse, readBody, readFailure } from './answer';

type Read<Result> = (response: Response) => Promise<Result>;
type CustomerRequest = RequestInit & { headers: Record<string, string> };

/**
 * Begins a request in the customer's name. Every client of the back ends calls this first, so that all of them
 * follow the same rules:
 *
 * - A token that is about to expire is renewed first. Without a session, no token is sent.
 * - If the customer logs out before the response has been read, nobody gets it.
 * - After a 401, the session manager finds out whether the session is over.
 * - The time limit includes reading the response.
 *
 * Only the last two rules apply to a request `withoutSession`, such as a login. Its response is wanted even after
 * a logout, and it is sent with the caller's own `authorization`, if there is any.
 */
export async function beginRequest({ withoutSession = false, authorization = '' } = {}) {
  const throwIfLoggedOut = withoutSession ? () => undefined : createLogoutGuard();
  const session = SessionManager.getInstance();
  const token = withoutSession ? undefined : await session.checkAccessToken();
  const sentAuthorization = token ? `Bearer ${token}` : authorization;

  /** For `createApi`, whose requests have a time limit already. */
  async function receive<Result>(response: Response, read: Read<Result>): Promise<Result> {
    throwIfLoggedOut();
    if (response.status === 401) session.verifySession(sentAuthorization);
    return read(response).finally(throwIfLoggedOut);
  }

  /** Adds the token and sends the request. Rejects with an `ApiFailure` if no usable response arrives. */
  async function send<Result>(url: string, request: CustomerRequest, read: Read<Result>): Promise<Result> {
    const headers = { ...request.headers, ...(sentAuthorization && { Authorization: sentAuthorization }) };
    try {
      return await withTimeLimit(
        async (signal) => receive(await fetch(url, { ...request, headers, signal }), read),
        { signal: request.signal, method: request.method },
      );
    } catch (error) {
      throw error instanceof ApiFailure || error instanceof Aborted ? error : new ApiFailure();
    }
  }

  return { token, receive, send };
}

/** Reads a JSON response. Rejects if its status is an error. */
export async function readResponse<Data>(response: Response): Promise<ApiResponse<Data>> {
  if (!response.ok) throw await readFailure(response);
  return { status: response.status, headers: response.headers, data: (await readBody(response)) as Data };
}
