import { useState } from 'react';
import { getUserEpoch } from '@/api/userEpoch';

/**
 * Returns the key of a query whose data the next customer must never see. The key contains a counter and not
 * the customer's id, which may not be loaded yet.
 */
export const customerQueryKey = (name: string, userEpoch = getUserEpoch()): readonly unknown[] => [
  name,
  userEpoch,
];

/** The `customerQueryKey` of the customer who was logged in when the component mounted. */
export function useCustomerQueryKey(name: string): readonly unknown[] {
  const [userEpoch] = useState(getUserEpoch);
  return customerQueryKey(name, userEpoch);
}
