import { useSelector } from 'react-redux';
import { appQueryClient } from '@/app/shared/queryClient';
import type { RootState } from '@/store/rootReducer';

/** So long the widgets of the home share an answer, and coming back to it asks for no new one. */
export const FRESH_FOR_MS = 30_000;

const HOME = 'home';

/** The key of an answer that the home shows. It belongs to this customer. */
export function useHomeQueryKey(name: string): readonly unknown[] {
  const user = useSelector(({ account }: RootState) => account.data?.username);
  return [HOME, name, user];
}

/** Asks again for what the home shows: for all of it, or only for what has aged. What is under way isn't asked twice. */
export const refreshHomeQueries = (onlyStale = false): Promise<void> =>
  appQueryClient.refetchQueries(
    { queryKey: [HOME], type: 'active', ...(onlyStale && { stale: true }) },
    { cancelRefetch: false },
  );
