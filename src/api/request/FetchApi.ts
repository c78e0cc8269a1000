import { TIME_LIMIT } from '../timeLimit';
import type { RequestConfig } from './APIConfig';
import { Aborted, type ApiAnswer } from './answer';

type Call = (url: string, options: RequestInit) => Promise<unknown>;

/** One request. The interceptors decide what its calls resolve with; several calls share one time limit. */
export class FetchApi {
  readonly controller = new AbortController();
  readonly timeoutID: ReturnType<typeof setTimeout>;
  private call: Call = (url, options) => fetch(url, options);

  constructor(readonly config: RequestConfig) {
    this.timeoutID = setTimeout(() => this.controller.abort(), config.timeout ?? TIME_LIMIT);
  }

  /** What the provider gives stands for the answer; if it gives nothing the call is made. */
  setRequestInterceptor(provider: () => Promise<unknown>): void {
    const { call } = this;
    this.call = async (url, options) => (await provider()) ?? call(url, options);
  }

  /** `onFailure` also hears of what `onSuccess` refuses. */
  setResponseInterceptors(
    onSuccess: (response: Response) => Promise<unknown>,
    onFailure: (failure: unknown) => Promise<unknown>,
  ): void {
    const { call } = this;
    this.call = (url, options) =>
      call(url, options)
        .then((response) => onSuccess(response as Response))
        .catch((failure) => onFailure(options.signal?.aborted ? new Aborted() : failure));
  }

  /** Nothing when the session was refused. A `signal` of the caller's takes the place of the time limit. */
  async request<Data>(url: string, options: RequestInit = {}): Promise<ApiAnswer<Data> | undefined> {
    const { cache, headers } = this.config;
    try {
      return (await this.call(url, {
        cache,
        headers,
        signal: this.controller.signal,
        ...options,
        credentials: 'omit',
      })) as ApiAnswer<Data> | undefined;
    } finally {
      clearTimeout(this.timeoutID);
    }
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
