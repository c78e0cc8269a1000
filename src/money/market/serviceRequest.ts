import { askForNow } from '@/api/changeCount';
import { endpoints } from '@/api/endpoints';
import { ApiFailure, readBody, readFailure } from '@/api/request/answer';
import { SessionManager } from '@/api/session/SessionManager';
import { withTimeLimit } from '@/api/timeLimit';
import { refuseIfLate } from '@/api/underWay';
import { identityHeaders } from '@/api/userAgent';
import { guardAnswer } from '@/api/userEpoch';

/** The version of the application that the trading back end expects in its header. */
const VERSION = '293';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** Sends a request with the trading back end's own headers. A failure is neither shown nor retried. */
export async function serviceRequest<Answer>(method: Method, url: string, body?: object): Promise<Answer> {
  const askedAt = Date.now();
  const guard = guardAnswer();
  const session = SessionManager.getInstance();
  const [token, identity] = await Promise.all([session.checkAccessToken(), identityHeaders()]);
  // The ticket of the live market isn't requested by a press, so it can't be too late.
  if (method !== 'GET' && url !== endpoints.websocketTicket) refuseIfLate(askedAt);
  const authorization = token && `Bearer ${token}`;
  const call = async (signal: AbortSignal) => {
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
    if (response.status === 401) session.doubt(authorization);
    if (!response.ok) throw await readFailure(response);
    // An unreadable answer, as of a proxy, doesn't tell whether the request was carried out.
    const answer = await readBody(response).catch(() => {
      throw new ApiFailure();
    });
    guard();
    return (answer || {}) as Answer;
  };
  const ask = () => withTimeLimit(call, { method });
  return method === 'GET' ? askForNow(url, ask) : ask();
}
