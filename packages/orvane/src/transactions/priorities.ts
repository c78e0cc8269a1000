import { useState } from 'react';
import { ApiChainIds } from '../core/constants';
import { useDataContext } from '../core/data';
import { useUser } from '../core/user';
import type { Priority } from './gasModel';

export const PRIORITY_KEYS: Readonly<Record<Priority, string>> = {
  1: 'orvane_mobile_wc_priority_low',
  2: 'orvane_mobile_wc_priority_normal',
  3: 'orvane_mobile_wc_priority_high',
  4: 'orvane_mobile_advanced_fees',
};

const ONE_PRICE: readonly string[] = [ApiChainIds.BscMainnet, ApiChainIds.ZurChainMainnet];

/** Returns the priority that is selected at first. */
export const firstPriority = (chainId: string): Priority => (ONE_PRICE.includes(chainId) ? '1' : '2');

/**
 * The priority that the customer chooses for one transaction. Setting fees by hand selects them. With
 * `keepsOwnFees`, those set for an earlier transaction are selected from the beginning.
 */
export function usePriority({ keepsOwnFees }: { keepsOwnFees: boolean }) {
  const { id } = useUser().selectedChain;
  const { customGasFees, useCustomGasFees } = useDataContext();
  const own = useCustomGasFees && id === ApiChainIds.EthereumMainnet ? customGasFees : null;
  const begin = (counts: boolean) => ({ priority: counts && own ? '4' : firstPriority(id), own, id });
  const [choice, setChoice] = useState(() => begin(keepsOwnFees));
  if (choice.id !== id) setChoice(begin(keepsOwnFees));
  else if (choice.own !== own) setChoice(begin(true));
  return {
    priority: choice.priority as Priority,
    setPriority: (priority: Priority) => setChoice({ ...choice, priority }),
  };
}
