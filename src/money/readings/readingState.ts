/** What can be said of something that is read from the exchange. Only what is known can be nothing. */
export type ReadingState = 'loading' | 'failed' | 'known';

/** One that has failed is missing for good; else the slowest decides. */
export const stateOfAll = (states: readonly ReadingState[]): ReadingState =>
  (['failed', 'loading'] as const).find((state) => states.includes(state)) ?? 'known';

/** The same of a query, whose answer stays while it is read again. */
export const stateOfQuery = ({ data, isFetching }: { data: unknown; isFetching: boolean }): ReadingState => {
  if (data !== undefined) return 'known';
  return isFetching ? 'loading' : 'failed';
};
