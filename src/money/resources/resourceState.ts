/** The state of data from the exchange. Unless it is `success`, empty data doesn't mean that there is none. */
export type ResourceState = 'loading' | 'error' | 'success';

/** Returns the state of several resources together: `error` if one has failed, else `loading` if one is. */
export const combineStates = (states: readonly ResourceState[]): ResourceState =>
  (['error', 'loading'] as const).find((state) => states.includes(state)) ?? 'success';

/** Returns the state of a query. While a query that has data is repeated, the state stays `success`. */
export const getQueryState = ({
  data,
  isFetching,
}: {
  data: unknown;
  isFetching: boolean;
}): ResourceState => {
  if (data !== undefined) return 'success';
  return isFetching ? 'loading' : 'error';
};
