import { getLanguage } from '@/i18n/i18n';
import { fetchUpToDate } from '../outdatedRequests';
import type { ApiResponse } from '../request/answer';
import { beginRequest, readResponse } from '../request/customerRequest';
import { getIdentityHeaders } from '../userAgent';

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
      const customerRequest = await beginRequest({ withoutSession });
      const url = buildUrl(base, path, params);
      const request = {
        method,
        headers: {
          ...(await getIdentityHeaders()),
          'Content-Type': 'application/json',
          'QZ-Accept-Language': await getLanguage(),
        },
        signal: cancelToken,
        credentials: 'include' as const,
        body: JSON.stringify(body),
      };
      const sendRequest = () => customerRequest.send(url, request, readResponse<Data>);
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
