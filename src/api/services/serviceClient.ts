import { getLanguage } from '@/i18n/i18n';
import { fetchUpToDate } from '../outdatedRequests';
import { ApiFailure, type ApiResponse, readBody, readFailure } from '../request/answer';
import { SessionManager } from '../session/SessionManager';
import { withTimeLimit } from '../timeLimit';
import { getIdentityHeaders } from '../userAgent';
import { createLogoutGuard } from '../userEpoch';

export interface ServiceOptions {
  /** Query parameters, not yet URL-encoded. */
  params?: Record<string, string | number | boolean>;
  /**
   * Sends no access token. For requests that identify the user themselves, for example by a user name in the
   * body: the current session may belong to another user.
   */
  withoutSession?: boolean;
  /** Cancels the request, which then rejects as if there had been no response. */
  cancelToken?: AbortSignal;
}

/**
 * Creates a client for one back end. It shows no failures to the user: the callers handle them, for example
 * by means of a `ServiceResponse`.
 */
export function createServiceClient(base: string) {
  const send =
    (method: string) =>
    async <Data>(
      path: string,
      body?: unknown,
      { params, withoutSession, cancelToken }: ServiceOptions = {},
    ): Promise<ApiResponse<Data>> => {
      const throwIfLoggedOut = withoutSession ? undefined : createLogoutGuard();
      const headers: Record<string, string> = {
        ...(await getIdentityHeaders()),
        'Content-Type': 'application/json',
        'QZ-Accept-Language': await getLanguage(),
        ...(withoutSession ? {} : await getAuthorizationHeader()),
      };
      const url = buildUrl(base, path, params);
      const fetchResponse = async (signal: AbortSignal) => {
        const request = {
          method,
          headers,
          signal,
          credentials: 'include' as const,
          body: JSON.stringify(body),
        };
        const response = await fetch(url, request).catch(throwNoResponse);
        if (response.status === 401) SessionManager.getInstance().verifySession(headers.Authorization);
        if (!response.ok) throw await readFailure(response);
        const data = (await readBody(response).catch(throwNoResponse)) as Data;
        throwIfLoggedOut?.();
        return { status: response.status, headers: response.headers, data };
      };
      const sendRequest = () => withTimeLimit(fetchResponse, { signal: cancelToken, method });
      return method === 'GET' ? fetchUpToDate(url, sendRequest) : sendRequest();
    };

  const get = send('GET');
  return {
    get: <Data>(path: string, options?: ServiceOptions) => get<Data>(path, undefined, options),
    delete: send('DELETE'),
    post: send('POST'),
    put: send('PUT'),
    patch: send('PATCH'),
  };
}

function buildUrl(base: string, path: string, params: ServiceOptions['params'] = {}): string {
  const query = Object.entries(params).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  const search = query.length > 0 ? `?${query.join('&')}` : '';
  return `${base}/${path.replace(/^\//, '')}${search}`;
}

async function getAuthorizationHeader(): Promise<Record<string, string>> {
  const token = await SessionManager.getInstance().checkAccessToken();
  return token ? { Authorization: `Bearer ${token}` } : {};
}

function throwNoResponse(): never {
  throw new ApiFailure();
}
