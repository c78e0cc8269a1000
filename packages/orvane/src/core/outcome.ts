import { RequestFailure } from './clients';

/** Whether it is certain that nothing has happened. After any other failure the request may have been carried out. */
export const wasRefused = (failure: unknown): boolean => {
  const status = failure instanceof RequestFailure ? failure.response?.status : undefined;
  return status !== undefined && status >= 400 && status < 500 && status !== 408;
};

/** The back end's own words about a refusal. */
export function detailOf(failure: unknown): string | undefined {
  const data = failure instanceof RequestFailure ? failure.response?.data : undefined;
  if (typeof data !== 'object' || !data || !('detail' in data)) return undefined;
  return typeof data.detail === 'string' ? data.detail : undefined;
}

/** How something that moves coins has ended. Nothing may be done again after "unknown" before the truth is known. */
export type Execution<Answer> =
  { ended: 'done'; data: Answer } | { ended: 'refused'; detail?: string } | { ended: 'unknown' };

export async function attempt<Answer>(send: () => Promise<{ data: Answer }>): Promise<Execution<Answer>> {
  try {
    const { data } = await send();
    // An empty answer comes from somebody in between.
    return data ? { ended: 'done', data } : { ended: 'unknown' };
  } catch (failure) {
    return wasRefused(failure) ? { ended: 'refused', detail: detailOf(failure) } : { ended: 'unknown' };
  }
}
