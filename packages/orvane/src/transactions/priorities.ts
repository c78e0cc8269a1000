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

/** With which priority a transaction begins. */
export const firstPriority = (chainId: string): Priority => (ONE_PRICE.includes(chainId) ? '1' : '2');

/** The customer's choice for one transaction. Fees that they have just set by hand are chosen with that. */
export function usePriority() {
  const { id } = useUser().selectedChain;
  const { customGasFees, useCustomGasFees } = useDataContext();
  const own = useCustomGasFees && id === ApiChainIds.EthereumMainnet ? customGasFees : null;
  const [choice, setChoice] = useState({ priority: own ? '4' : firstPriority(id), own, id });
  if (choice.own !== own || choice.id !== id) setChoice({ priority: own ? '4' : firstPriority(id), own, id });
  return {
    priority: choice.priority as Priority,
    setPriority: (priority: Priority) => setChoice({ ...choice, priority }),
  };
}
