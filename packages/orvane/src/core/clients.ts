import { AppState } from 'react-native';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import type { Shape } from './shapes';

export interface Answer<Body> {
  data: Body;
  headers: Headers;
}

/**
 * A failed request. Must not hold the request itself: its body may contain the wallet token, and failures are
 * sent to the crash reports.
 */
export class RequestFailure extends Error {
  /** Undefined if no usable response arrived. The request may have been carried out all the same. */
  readonly response?: { status: number; data: unknown };
  /** Whether an error screen already shows the failure to the customer. */
  isShownToCustomer = false;

  constructor(response?: RequestFailure['response']) {
    super(response ? `HTTP ${response.status}` : 'No answer');
    this.response = response;
  }
}

interface RequestOptions<Body> {
  headers?: Record<string, string>;
  signal?: AbortSignal;
  /** Validates the response. If it is invalid, the request fails as if there had been no response. */
  shape?: Shape<Body>;
}

/** Takes absolute URLs. Rejects with a `RequestFailure`. */
interface HttpClient {
  get<Body>(url: string, options?: RequestOptions<Body>): Promise<Answer<Body>>;
  post<Body>(url: string, body?: object, options?: RequestOptions<Body>): Promise<Answer<Body>>;
}

const COMMON_HEADERS = { 'Cache-Control': 'no-cache', 'Content-Type': 'application/json' };

/** Returns undefined for a text that isn't JSON. */
const parseJson = (text: string): unknown => {
  if (!text) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

async function send(url: string, request: RequestInit): Promise<Answer<unknown>> {
  const response = await host.send(url, request).catch(() => {
    throw new RequestFailure();
  });
  const data = parseJson(response.text);
  if (response.status >= 400) throw new RequestFailure({ status: response.status, data });
  // A text that isn't JSON comes from a proxy or the login page of a Wi-Fi network, not from the back end.
  if (response.text && data === undefined) throw new RequestFailure();
  return { data, headers: response.headers };
}

async function validateResponse<Body>(
  responsePromise: Promise<Answer<unknown>>,
  shape?: Shape<Body>,
): Promise<Answer<Body>> {
  const response = await responsePromise;
  const data = shape ? shape(response.data) : (response.data as Body);
  if (shape && data === undefined) throw new RequestFailure();
  return { ...response, data: data as Body };
}

type Send = typeof send;

const createClient = (
  sendRequest: Send,
  getUrlHeaders: (url: string) => object = () => ({}),
): HttpClient => ({
  get(url, { headers: extraHeaders, signal, shape } = {}) {
    const headers = { ...COMMON_HEADERS, ...getUrlHeaders(url), ...extraHeaders };
    const responsePromise = sendRequest(url, { method: 'GET', headers, signal });
    return validateResponse(responsePromise, shape);
  },
  post(url, body = {}, { headers: extraHeaders, signal, shape } = {}) {
    const headers = { ...COMMON_HEADERS, ...getUrlHeaders(url), ...extraHeaders };
    const request = { method: 'POST', headers, body: JSON.stringify(body), signal };
    return validateResponse(sendRequest(url, request), shape);
  },
});

/** Returns the header that tells the back end which chain a request is for. */
export const getApiConfig = ({ chainId }: { chainId: string }) => ({ 'X-Orvane-Chain-Id': chainId });

/**
 * Returns the header for the chain that the URL contains, so that header and URL never name different chains.
 */
function getChainHeader(url: string) {
  const match = /\/(?:accounts|explorer)\/(\w+)\/|[?&]chain_id=(\w+)/.exec(url);
  const [, chainIdInPath, chainIdInQuery] = match ?? [];
  const chainId = chainIdInPath ?? chainIdInQuery;
  return chainId ? getApiConfig({ chainId }) : {};
}

const MAX_RETRIES = 3;
const FIRST_RETRY_DELAY_MS = 1000;
const RETRYABLE_STATUSES = [500, 502, 503, 504];

/**
 * Requests that are never retried: despite a server error they may have been carried out, and a retry would
 * repeat them.
 */
const NEVER_RETRIED =
  /\/v1\/(?:signAndSend|swap\/order|swap\/classic|poaps\/claim-hash|createAccount)(?:\?|$)/;

/** Retries with exponential backoff. If the session is refused (401), also opens the error screen. */
const sendWithRetries: Send = async (url, request) => {
  for (let retryCount = 0; ; retryCount++) {
    try {
      return await send(url, request);
    } catch (failure) {
      const status = failure instanceof RequestFailure ? failure.response?.status : undefined;
      if (failure instanceof RequestFailure && status === 401 && AppState.currentState !== 'background') {
        walletNavigation.navigate(SCREENS.NO_CONNECTION);
        failure.isShownToCustomer = true;
      }
      const isRetryable =
        status !== undefined && RETRYABLE_STATUSES.includes(status) && !NEVER_RETRIED.test(url);
      if (!isRetryable || retryCount === MAX_RETRIES || request.signal?.aborted) throw failure;
      const delay = FIRST_RETRY_DELAY_MS * 2 ** retryCount;
      await new Promise((resolve) => setTimeout(resolve, delay));
    }
  }
};

/** Client of the wallet's back end. Retries after a server error, but never a request that moves money. */
export const apiOrvane = createClient(sendWithRetries, getChainHeader);
/** Client of the exchange's main back end. */
export const apiZelto = createClient(send);
/** Client of the authentication service. */
export const apiPelna = createClient(send);
