import { useState } from 'react';
import { currentUserEpoch } from '@/api/userEpoch';
import { appQueryClient } from './queryClient';

const HOME = 'home';

/**
 * The key of an answer that the home shows. It belongs to whoever was logged in when the widget appeared, and doesn't
 * wait for the account to tell who that is.
 */
export function useHomeQueryKey(name: string): readonly unknown[] {
  const [epoch] = useState(currentUserEpoch);
  return [HOME, name, epoch];
}

/** Asks again for what the home shows: for all of it, or only for what has aged. What is under way isn't asked twice. */
export const refreshHomeQueries = (onlyStale = false): Promise<void> =>
  appQueryClient.refetchQueries(
    { queryKey: [HOME], type: 'active', ...(onlyStale && { stale: true }) },
    { cancelRefetch: false },
  );
