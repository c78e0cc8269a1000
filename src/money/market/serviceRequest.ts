import { ApiFailure, type FailureBody } from '@/api/request/answer';
import { SessionManager } from '@/api/session/SessionManager';
import { withTimeLimit } from '@/api/timeLimit';
import { identityHeaders } from '@/api/userAgent';

/** What the trading back end expects of an application of this age. */
const VERSION = '293';

export interface TradeFailureBody extends FailureBody {
  error_code?: number;
  message?: string;
  detail?: string;
}

/** What a refused or lost request rejects with; a lost one has no status. */
export class TradeFailure extends ApiFailure {
  constructor(
    override readonly data: TradeFailureBody = {},
    status?: number,
  ) {
    super(data, status);
  }
}

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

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
      throw new TradeFailure();
    });
    if (response.status === 401) SessionManager.getInstance().doubt(authorization);
    const answer = await response.json().catch(() => ({}));
    if (!response.ok) throw new TradeFailure(answer, response.status);
    return answer;
  });
}
