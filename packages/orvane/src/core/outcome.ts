import { RequestFailure } from './clients';

/** Certain: nothing has happened. Everything else may have been carried out although its answer was lost. */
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
