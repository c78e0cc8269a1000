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

/** Networks on which all transactions have the same priority. */
const SINGLE_PRICE_CHAINS: readonly string[] = [ApiChainIds.BscMainnet, ApiChainIds.ZurChainMainnet];

/** Returns the default priority of the wallet's own transactions. For those of sites it is "1". */
export const getDefaultPriority = (chainId: string): Priority =>
  SINGLE_PRICE_CHAINS.includes(chainId) ? '1' : '2';

/**
 * Returns the selected priority of a transaction and a function that changes it. When the customer sets fees
 * by hand, priority "4" is selected. If `keepsOwnFees` is true, fees set by hand for an earlier transaction
 * are selected from the beginning.
 */
export function usePriority({ keepsOwnFees }: { keepsOwnFees: boolean }) {
  const { id } = useUser().selectedChain;
  const { customGasFees, useCustomGasFees } = useDataContext();
  const ownFees = useCustomGasFees && id === ApiChainIds.EthereumMainnet ? customGasFees : null;
  const createChoice = (shouldUseOwnFees: boolean) => ({
    priority: shouldUseOwnFees && ownFees ? '4' : getDefaultPriority(id),
    ownFees,
    id,
  });
  const [choice, setChoice] = useState(() => createChoice(keepsOwnFees));
  if (choice.id !== id) setChoice(createChoice(keepsOwnFees));
  else if (choice.ownFees !== ownFees) setChoice(createChoice(true));
  return {
    priority: choice.priority as Priority,
    setPriority: (priority: Priority) => setChoice({ ...choice, priority }),
  };
}
