import { useState } from 'react';

/**
 * State for a choice that starts with a proposed value. Once a value is shown, only the customer can change
 * it: a new proposal from a list that was loaded again is ignored.
 */
export function useChoice<Value>(proposal: Value | undefined) {
  const [selected, choose] = useState(proposal);
  if (selected === undefined && proposal !== undefined) choose(proposal);
  return [selected ?? proposal, choose] as const;
}
