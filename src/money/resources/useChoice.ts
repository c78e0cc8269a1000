import { useState } from 'react';

/**
 * State for a choice that starts with a proposed value. Once there is a value, only the customer can change
 * it: a new proposal, from a list that was loaded again, is ignored.
 */
export function useChoice<Value>(proposal: Value | undefined) {
  const [selected, setSelected] = useState(proposal);
  if (selected === undefined && proposal !== undefined) setSelected(proposal);
  return [selected ?? proposal, setSelected] as const;
}
