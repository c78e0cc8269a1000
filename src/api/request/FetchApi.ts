import { askForNow } from '../changeCount';
import { withTimeLimit } from '../timeLimit';
import type { RequestConfig } from './APIConfig';
import type { ApiAnswer } from './answer';

type Call = (url: string, options: RequestInit) => Promise<unknown>;

/**
 * The way to the back ends. A request ends after a minute at the latest, whatever `signal` it brings. It gives the platform's
 * own response until interceptors make an answer of that; nothing then stands for a refused session.
 */
export class FetchApi {
  private call: Call = (url, options) => fetch(url, options);

  constructor(readonly config: RequestConfig) {}

  /** What `provider` has is the result of a call, which then goes nowhere. */
  setRequestInterceptor(provider: () => unknown): void {
    const { call } = this;
    this.call = async (url, options) => (await provider()) ?? call(url, options);
  }

  /** `onFailure` hears of a failed `onSuccess` too, and decides how the call ends. */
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

  request<Data>(url: string, { signal, ...options }: RequestInit = {}): Promise<ApiAnswer<Data> | undefined> {
    const { cache, headers, timeout } = this.config;
    const call = (limited: AbortSignal) =>
      this.call(url, { cache, headers, ...options, signal: limited, credentials: 'omit' });
    return withTimeLimit(call, { limit: timeout, signal, method: options.method }) as Promise<
      ApiAnswer<Data> | undefined
    >;
  }

  get<Data>(url: string, options?: RequestInit) {
    return askForNow(url, () => this.request<Data>(url, { ...options, method: 'GET' }));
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
