import { useState } from 'react';
import { currentUserEpoch } from '@/api/userEpoch';

const HOME = 'home';

export const homeQueryKey = (name: string, customer = currentUserEpoch()): readonly unknown[] => [
  HOME,
  name,
  customer,
];

/**
 * The key of an answer that the home shows. It belongs to whoever was logged in when the widget appeared, and doesn't
 * wait for the account to tell who that is.
 */
export function useHomeQueryKey(name: string): readonly unknown[] {
  const [epoch] = useState(currentUserEpoch);
  return homeQueryKey(name, epoch);
}
