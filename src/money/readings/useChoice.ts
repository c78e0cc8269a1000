import { useState } from 'react';

/**
 * A choice that begins with a proposal. What has once stood on the screen stays: only the customer replaces it, and no list that
 * is read again.
 */
export function useChoice<Value>(proposal: Value | undefined) {
  const [chosen, choose] = useState(proposal);
  if (chosen === undefined && proposal !== undefined) choose(proposal);
  return [chosen ?? proposal, choose] as const;
}
