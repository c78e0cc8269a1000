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
  /** Whether an error screen has already told the customer about the failure. */
  isTold = false;

  constructor(response?: RequestFailure['response']) {
    super(response ? `HTTP ${response.status}` : 'No answer');
    this.response = response;
  }
}

interface Options<Body> {
  headers?: Record<string, string>;
  signal?: AbortSignal;
  /** Validates the response. If it is invalid, the request fails as if there had been no response. */
  shape?: Shape<Body>;
}

/** Takes absolute URLs. Rejects with a `RequestFailure`. */
interface HttpClient {
  get<Body>(address: string, options?: Options<Body>): Promise<Answer<Body>>;
  post<Body>(address: string, body?: object, options?: Options<Body>): Promise<Answer<Body>>;
}

const COMMON_HEADERS = { 'Cache-Control': 'no-cache', 'Content-Type': 'application/json' };

const parse = (text: string): unknown => {
  if (!text) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

async function send(address: string, request: RequestInit): Promise<Answer<unknown>> {
  const response = await host.send(address, request).catch(() => {
    throw new RequestFailure();
  });
  const data = parse(response.text);
  if (response.status >= 400) throw new RequestFailure({ status: response.status, data });
  // A text that isn't JSON comes from a proxy or the login page of a Wi-Fi network, not from the back end.
  if (response.text && data === undefined) throw new RequestFailure();
  return { data, headers: response.headers };
}

async function validateResponse<Body>(
  answering: Promise<Answer<unknown>>,
  shape?: Shape<Body>,
): Promise<Answer<Body>> {
  const response = await answering;
  const data = shape ? shape(response.data) : (response.data as Body);
  if (shape && data === undefined) throw new RequestFailure();
  return { ...response, data: data as Body };
}

type Send = typeof send;

const createClient = (sendWith: Send, headersFor: (address: string) => object = () => ({})): HttpClient => ({
  get(address, { headers: extraHeaders, signal, shape } = {}) {
    const headers = { ...COMMON_HEADERS, ...headersFor(address), ...extraHeaders };
    return validateResponse(sendWith(address, { method: 'GET', headers, signal }), shape);
  },
  post(address, body = {}, { headers: extraHeaders, signal, shape } = {}) {
    const headers = { ...COMMON_HEADERS, ...headersFor(address), ...extraHeaders };
    return validateResponse(
      sendWith(address, { method: 'POST', headers, body: JSON.stringify(body), signal }),
      shape,
    );
  },
});

/** Returns the header that tells the back end which chain a request is for. */
export const getApiConfig = ({ chainId }: { chainId: string }) => ({ 'X-Orvane-Chain-Id': chainId });

/**
 * Returns the header for the chain that the URL contains, so that header and URL never name different chains.
 */
function chainHeader(address: string) {
  const [, ofService, ofQuery] = /\/(?:accounts|explorer)\/(\w+)\/|[?&]chain_id=(\w+)/.exec(address) ?? [];
  const chainId = ofService ?? ofQuery;
  return chainId ? getApiConfig({ chainId }) : {};
}

const RETRIES = 3;
const RETRY_UNIT = 1000;
const RETRYABLE_STATUSES = [500, 502, 503, 504];

/**
 * Requests that are never retried: despite a server error they may have been carried out, and a retry would
 * repeat them.
 */
const NEVER_RETRIED =
  /\/v1\/(?:signAndSend|swap\/order|swap\/classic|poaps\/claim-hash|createAccount)(?:\?|$)/;

const sendToWallet: Send = async (address, request) => {
  for (let tries = 0; ; tries++) {
    try {
      return await send(address, request);
    } catch (failure) {
      const status = failure instanceof RequestFailure ? failure.response?.status : undefined;
      if (failure instanceof RequestFailure && status === 401 && AppState.currentState !== 'background') {
        walletNavigation.navigate(SCREENS.NO_CONNECTION);
        failure.isTold = true;
      }
      const canRetry =
        status !== undefined && RETRYABLE_STATUSES.includes(status) && !NEVER_RETRIED.test(address);
      if (!canRetry || tries === RETRIES || request.signal?.aborted) throw failure;
      await new Promise((resolve) => setTimeout(resolve, RETRY_UNIT * 2 ** tries));
    }
  }
};

/** Client of the wallet's back end. Retries after a server error, but never a request that moves money. */
export const apiOrvane = createClient(sendToWallet, chainHeader);
/** Client of the exchange's main back end. */
export const apiZelto = createClient(send);
/** Client of the authentication service. */
export const apiPelna = createClient(send);
