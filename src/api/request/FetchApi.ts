import { endpoints } from '../endpoints';
import { fetchUpToDate } from '../outdatedRequests';
import { DEFAULT_TIMEOUT_MS, withTimeLimit } from '../timeLimit';
import type { RequestConfig } from './APIConfig';
import type { ApiResponse } from './answer';

type Call = (url: string, options: RequestInit) => Promise<unknown>;

/** In bytes per millisecond. Photos take minutes on a slow mobile connection. */
const SLOW_UPLOAD_RATE = 8;

const getTimeout = (body: RequestInit['body']): number =>
  Math.max(DEFAULT_TIMEOUT_MS, typeof body === 'string' ? body.length / SLOW_UPLOAD_RATE : 0);

/**
 * Sends requests to the back ends. A request is aborted after the configured `timeout`, even if the caller
 * passes a `signal` of its own. Without interceptors a call resolves with the platform's own response. With
 * them it resolves with an `ApiResponse`, or with undefined if the session was refused.
 */
export class FetchApi {
  private call: Call = (url, options) => fetch(url, options);

  constructor(readonly config: RequestConfig) {}

  /** If `provider` returns a value, that is the result of the call, and no request is sent. */
  setRequestInterceptor(provider: () => unknown): void {
    const { call } = this;
    this.call = async (url, options) => (await provider()) ?? call(url, options);
  }

  /** `onFailure` also gets the errors of `onSuccess`, and decides how the call ends. */
  setResponseInterceptors(
    onSuccess: (response: Response) => unknown,
    onFailure: (failure: unknown, options: RequestInit) => unknown,
  ): void {
    const { call } = this;
    this.call = async (url, options) => {
      try {
        return await onSuccess((await call(url, options)) as Response);
      } catch (failure) {
        return onFailure(failure, options);
      }
    };
  }

  request<Data>(
    url: string,
    { signal, method = 'GET', ...options }: RequestInit = {},
  ): Promise<ApiResponse<Data> | undefined> {
    const { cache, headers, timeout = getTimeout(options.body) } = this.config;
    // Screens renew prices all the time, by a POST that changes nothing.
    const isChange = method !== 'GET' && !url.startsWith(endpoints.promiseUrl);
    const response = withTimeLimit(
      (timeoutSignal) =>
        this.call(url, { cache, headers, method, ...options, signal: timeoutSignal, credentials: 'omit' }),
      { limit: timeout, signal, isChange },
    );
    return response as Promise<ApiResponse<Data> | undefined>;
  }

  get<Data>(url: string, options?: RequestInit) {
    return fetchUpToDate(url, () => this.request<Data>(url, { ...options, method: 'GET' }));
  }

  delete<Data>(url: string, options?: RequestInit) {
    return this.request<Data>(url, { ...options, method: 'DELETE' });
  }

  post<Data>(url: string, body: unknown = {}) {
    return this.request<Data>(url, { method: 'POST', body: JSON.stringify(body) });
  }

  put<Data>(url: string, body: unknown = {}) {
    return this.request<Data>(url, { method: 'PUT', body: JSON.stringify(body) });
  }

  patch<Data>(url: string, body?: unknown) {
    return this.request<Data>(url, { method: 'PATCH', body: JSON.stringify(body) });
  }
}
