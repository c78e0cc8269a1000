import { useQuery, useQueryClient } from '@tanstack/react-query';
import { host } from '../host';

/** What the customer has closed for good, until a logout. `isSet` is absent until storage has told. */
export function useMark(key: string, value = 'true') {
  const cache = useQueryClient();
  const queryKey = ['mark', key];
  const { data, isError } = useQuery({
    queryKey,
    queryFn: () => host.storage.getItem(key),
    staleTime: Number.POSITIVE_INFINITY,
  });
  return {
    isSet: isError ? false : data === undefined ? undefined : data === value,
    set: () => {
      cache.setQueryData(queryKey, value);
      // If it can't be stored, the prompt just shows once more next time.
      host.storage.setItem(key, value).catch(() => undefined);
    },
  };
}
