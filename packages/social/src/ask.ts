interface PublicRequest {
  method?: 'POST';
  headers?: Record<string, string>;
  body?: string;
  signal?: AbortSignal;
}

/**
 * Sends a request for public data, without anything of the customer's session. Rejects if there is no
 * response within the application's time limit.
 */
export type Ask = (
  url: string,
  request?: PublicRequest,
) => Promise<{ ok: boolean; status: number; body: unknown }>;

const SUCCESS_CODE = '0000';

/** Means that the exchange's list of profiles couldn't be loaded. */
export class MissingProfilesError extends Error {}

/** Returns a function that loads the ids of the profiles that the exchange has chosen. */
export const createCuratedProfilesLoader = (url: string, ask: Ask) => async (signal?: AbortSignal) => {
  const response = await ask(url, { signal }).catch(() => undefined);
  const { code, data } = (response?.body ?? {}) as { code?: string; data?: string[] };
  if (!response?.ok || code !== SUCCESS_CODE || !data) throw new MissingProfilesError();
  return data;
};
