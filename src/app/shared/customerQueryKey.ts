import { useState } from 'react';
import { getUserEpoch } from '@/api/userEpoch';

/**
 * Returns the key of a query whose data the next customer must never see. It contains a counter and not the
 * customer's id, which may not be loaded yet.
 */
export const customerQueryKey = (name: string, customer = getUserEpoch()): readonly unknown[] => [
  name,
  customer,
];

/** The `customerQueryKey` of the customer who was logged in when the component mounted. */
export function useCustomerQueryKey(name: string): readonly unknown[] {
  const [customer] = useState(getUserEpoch);
  return customerQueryKey(name, customer);
}
