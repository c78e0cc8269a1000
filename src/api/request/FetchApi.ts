import { withTimeLimit } from '../timeLimit';
import type { RequestConfig } from './APIConfig';
import type { ApiAnswer } from './answer';

/** What becomes of a call: the back end's answer or somebody else's, or nothing when the session was refused. */
export type Send = (url: string, options: RequestInit) => Promise<ApiAnswer | undefined>;

/** The way to the back ends. A call ends after a minute at the latest, whatever `signal` it brings. */
export class FetchApi {
  constructor(
    readonly config: RequestConfig,
    private readonly send: Send,
  ) {}

  request<Data>(url: string, { signal, ...options }: RequestInit = {}): Promise<ApiAnswer<Data> | undefined> {
    const { cache, headers, timeout } = this.config;
    const call = (limited: AbortSignal) =>
      this.send(url, { cache, headers, ...options, signal: limited, credentials: 'omit' });
    return withTimeLimit(call, { limit: timeout, signal }) as Promise<ApiAnswer<Data> | undefined>;
  }

  get<Data>(url: string, options?: RequestInit) {
    return this.request<Data>(url, { ...options, method: 'GET' });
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
