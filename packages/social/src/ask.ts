interface OpenRequest {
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
  address: string,
  request?: OpenRequest,
) => Promise<{ ok: boolean; status: number; body: unknown }>;

/** Returns a function that loads the ids of the profiles that the exchange has chosen. */
export const curatedProfilesAt = (address: string, ask: Ask) => async (signal?: AbortSignal) => {
  const { ok, body } = await ask(address, { signal });
  const { code, data } = (body ?? {}) as { code?: string; data?: string[] };
  if (!ok || code !== '0000' || !data) throw new Error('The list of profiles is missing.');
  return data;
};
