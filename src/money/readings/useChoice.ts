import { useState } from 'react';

/**
 * State for a choice that starts with a proposal. Once a value has been shown, only the customer can replace
 * it, not a list that is read again.
 */
export function useChoice<Value>(proposal: Value | undefined) {
  const [chosen, choose] = useState(proposal);
  if (chosen === undefined && proposal !== undefined) choose(proposal);
  return [chosen ?? proposal, choose] as const;
}
