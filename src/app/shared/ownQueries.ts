import { useState } from 'react';
import { currentUserEpoch } from '@/api/userEpoch';

/** The key of an answer that the next customer must never see. It doesn't wait for the account to tell who this one is. */
export const ownQueryKey = (name: string, customer = currentUserEpoch()): readonly unknown[] => [
  name,
  customer,
];

/** The same for as long as a component stands: it belongs to whoever was logged in when that appeared. */
export function useOwnQueryKey(name: string): readonly unknown[] {
  const [customer] = useState(currentUserEpoch);
  return ownQueryKey(name, customer);
}
