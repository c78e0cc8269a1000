import { useQuery, useQueryClient } from '@tanstack/react-query';
import { host } from '../host';

/**
 * Remembers, until a logout, that the customer has closed a prompt for good. `isSet` is undefined until
 * storage has been read.
 */
export function useDismissal(key: string, value = 'true') {
  const cache = useQueryClient();
  const queryKey = ['mark', key];
  const { data: storedValue, isError } = useQuery({
    queryKey,
    queryFn: () => host.storage.getItem(key),
    staleTime: Number.POSITIVE_INFINITY,
  });
  const isStored = storedValue === undefined ? undefined : storedValue === value;
  return {
    isSet: isError ? false : isStored,
    set: () => {
      cache.setQueryData(queryKey, value);
      // If this can't be stored, the prompt is shown once more next time.
      host.storage.setItem(key, value).catch(() => undefined);
    },
  };
}
