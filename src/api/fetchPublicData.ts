import { withTimeLimit } from './timeLimit';

/**
 * Sends a request for public data, without the customer's session. `body` is undefined if the response isn't
 * JSON.
 */
export const fetchPublicData = (address: string, { signal, ...request }: RequestInit = {}) =>
  withTimeLimit(
    async (limited) => {
      const response = await fetch(address, { ...request, signal: limited });
      const body: unknown = await response.json().catch(() => undefined);
      return { ok: response.ok, status: response.status, body };
    },
    { signal },
  );
