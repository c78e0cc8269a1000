import { withTimeLimit } from './timeLimit';

/** Asks what is open to everybody: nothing of the session goes along. An answer that is no JSON has no `body`. */
export const askOpenly = (address: string, { signal, ...request }: RequestInit = {}) =>
  withTimeLimit(
    async (limited) => {
      const response = await fetch(address, { ...request, signal: limited });
      const body: unknown = await response.json().catch(() => undefined);
      return { ok: response.ok, status: response.status, body };
    },
    { signal },
  );
