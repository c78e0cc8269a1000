import { host } from '../host';
import { RequestFailure } from './clients';

/** Whether a failure proves that the request wasn't carried out. After any other failure it may have been. */
export const wasRefused = (failure: unknown): boolean => {
  const status = failure instanceof RequestFailure ? failure.response?.status : undefined;
  if (status === undefined) return false;
  const isClientError = status >= 400 && status < 500;
  const isTimeout = status === 408;
  return isClientError && !isTimeout;
};

/** Returns the back end's message about a refused request. */
export function getErrorDetail(failure: unknown): string | undefined {
  const data = failure instanceof RequestFailure ? failure.response?.data : undefined;
  if (typeof data !== 'object' || !data || !('detail' in data)) return undefined;
  return typeof data.detail === 'string' ? data.detail : undefined;
}

/**
 * The outcome of a request that moves coins. After "unknown" the request must not be repeated before it is
 * clear whether it was carried out.
 */
export type Outcome<Data> =
  { status: 'done'; data: Data } | { status: 'refused'; detail?: string } | { status: 'unknown' };

/** Sends a request that moves coins, and returns its outcome instead of rejecting. */
export async function attempt<Data>(send: () => Promise<{ data: Data }>): Promise<Outcome<Data>> {
  try {
    const { data } = await send();
    // An empty response comes from a proxy, not from the back end.
    return data ? { status: 'done', data } : { status: 'unknown' };
  } catch (failure) {
    // The clients reject only with a `RequestFailure`, so anything else is a mistake of ours.
    if (!(failure instanceof RequestFailure)) {
      const name = failure instanceof Error ? failure.name : typeof failure;
      host.report(`A request failed by itself: ${name}`, 'wallet request');
    }
    return wasRefused(failure)
      ? { status: 'refused', detail: getErrorDetail(failure) }
      : { status: 'unknown' };
  }
}
