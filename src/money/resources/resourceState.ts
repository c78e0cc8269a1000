/** The state of data from the exchange. Unless it is `known`, empty data doesn't mean that there is none. */
export type ResourceState = 'loading' | 'failed' | 'known';

/** Returns the state of several resources together: `failed` if one is, else `loading` if one is. */
export const stateOfAll = (states: readonly ResourceState[]): ResourceState =>
  (['failed', 'loading'] as const).find((state) => states.includes(state)) ?? 'known';

/** Returns the state of a query. Its last response is kept, so it stays `known` while it is read again. */
export const stateOfQuery = ({ data, isFetching }: { data: unknown; isFetching: boolean }): ResourceState => {
  if (data !== undefined) return 'known';
  return isFetching ? 'loading' : 'failed';
};
