import { useState } from 'react';

/**
 * State for a choice that starts with a proposed value. Once a value is shown, only the customer can change
 * it: a new proposal from a list that was loaded again is ignored.
 */
export function useChoice<Value>(proposal: Value | undefined) {
  const [chosen, choose] = useState(proposal);
  if (chosen === undefined && proposal !== undefined) choose(proposal);
  return [chosen ?? proposal, choose] as const;
}
