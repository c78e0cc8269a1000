interface OpenRequest {
  method?: 'POST';
  headers?: Record<string, string>;
  body?: string;
  signal?: AbortSignal;
}

/**
 * Sends what is open to everybody, so that nothing of the customer's session goes along. Rejects when no answer came
 * within the application's time limit.
 */
export type Ask = (
  address: string,
  request?: OpenRequest,
) => Promise<{ ok: boolean; status: number; body: unknown }>;

/** Ids of the profiles that the exchange has chosen, as its list tells them. */
export const curatedProfilesAt = (address: string, ask: Ask) => async (signal?: AbortSignal) => {
  const { ok, body } = await ask(address, { signal });
  const { code, data } = (body ?? {}) as { code?: string; data?: string[] };
  if (!ok || code !== '0000' || !data) throw new Error('The list of profiles is missing.');
  return data;
};
