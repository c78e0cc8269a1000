import { SessionManager } from '@/api/session/SessionManager';
import { withTimeLimit } from '@/api/timeLimit';
import { identityHeaders } from '@/api/userAgent';

/** What the trading back end expects of an application of this age. */
const VERSION = '293';

export interface TradeFailureBody {
  error_code?: number;
  message?: string;
  detail?: string;
  [further: string]: unknown;
}

/** What a refused or lost request rejects with. */
export class TradeFailure extends Error {
  constructor(
    readonly status: number,
    readonly data: TradeFailureBody,
  ) {
    super(data.message ?? data.detail ?? `The trading back end answered ${status}`);
  }
}

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

const noAnswer = () => new TradeFailure(400, { detail: 'Request failed with status code 400' });

/** One request to the trading back end, which has headers of its own. Nothing is shown, and nothing is tried again. */
export async function serviceRequest<Answer>(method: Method, url: string, body?: object): Promise<Answer> {
  const [token, identity] = await Promise.all([
    SessionManager.getInstance().checkAccessToken(),
    identityHeaders(),
  ]);
  const authorization = token && `Bearer ${token}`;
  return withTimeLimit(async (signal) => {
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
      throw noAnswer();
    });
    if (response.status === 401) SessionManager.getInstance().doubt(authorization);
    const answer = await response.json().catch(() => ({}));
    if (!response.ok) throw new TradeFailure(response.status, answer);
    return answer;
  });
}
