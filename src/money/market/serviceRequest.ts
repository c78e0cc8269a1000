import { endpoints } from '@/api/endpoints';
import { fetchUpToDate } from '@/api/outdatedRequests';
import { throwIfTooLate } from '@/api/pendingPayments';
import { ApiFailure, readBody, readFailure } from '@/api/request/answer';
import { SessionManager } from '@/api/session/SessionManager';
import { withTimeLimit } from '@/api/timeLimit';
import { getIdentityHeaders } from '@/api/userAgent';
import { createLogoutGuard } from '@/api/userEpoch';

/** The version of the application that the trading back end expects in its header. */
const VERSION = '293';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** Sends a request with the trading back end's own headers. A failure is neither shown nor retried. */
export async function serviceRequest<Answer>(method: Method, url: string, body?: object): Promise<Answer> {
  const pressedAt = Date.now();
  const throwIfLoggedOut = createLogoutGuard();
  const session = SessionManager.getInstance();
  const [token, identity] = await Promise.all([session.checkAccessToken(), getIdentityHeaders()]);
  // A change isn't sent if too much time has passed since the customer's press. The ticket of the live market
  // isn't requested by a press, so it is never too late.
  if (method !== 'GET' && url !== endpoints.websocketTicket) throwIfTooLate(pressedAt);

  const authorization = token && `Bearer ${token}`;
  const fetchBody = async (signal: AbortSignal) => {
    const response = await fetch(url, {
      method,
      headers: {
        ...identity,
        ...(authorization && { Authorization: authorization }),
        VERSION,
        ...(body && { 'Content-Type': 'application/json' }),
      },
      body: body && JSON.stringify(body),
      signal,
    }).catch(() => {
      throw new ApiFailure();
    });
    if (response.status === 401) session.verifySession(authorization);
    if (!response.ok) throw await readFailure(response);
    // An unreadable response, for example from a proxy, doesn't tell whether the request was carried out.
    const responseBody = await readBody(response).catch(() => {
      throw new ApiFailure();
    });
    throwIfLoggedOut();
    return (responseBody || {}) as Answer;
  };
  const sendRequest = () => withTimeLimit(fetchBody, { method });
  return method === 'GET' ? fetchUpToDate(url, sendRequest) : sendRequest();
}
