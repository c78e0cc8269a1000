import { ApiFailure } from './request/answer';
import { withTimeLimit } from './timeLimit';

/**
 * Sends a request for public data, without the customer's session. `body` is undefined if the response isn't
 * JSON.
 */
export const fetchPublicData = (url: string, { signal, ...options }: RequestInit = {}) =>
  withTimeLimit(
    async (timeoutSignal) => {
      const response = await fetch(url, { ...options, signal: timeoutSignal }).catch(() => {
        throw new ApiFailure();
      });
      const body: unknown = await response.json().catch(() => undefined);
      return { ok: response.ok, status: response.status, body };
    },
    { signal },
  );
