import { DialogsAllowedContext } from '@zelto/norvela';
import { use, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { warnIfPaymentUnresolved } from '@/api/change';
import type { RootState } from '@/store/rootReducer';
import { balanceDataSelector } from '@/store/selectors';
import type { BalanceEntry } from '@/store/slices/balance';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';

const findAmount = (balances: readonly BalanceEntry[], ticker: string | undefined): string =>
  balances.find(({ currency }) => currency === ticker)?.amount ?? '0';

/**
 * Returns a function that gives the available balance of a currency. The balance is "0" if the currency isn't
 * in the list, and an empty string, shown as a dash, while the balances aren't known.
 */
export function useBalanceOf() {
  const { state } = useResources(resources.balances);
  const balances = useSelector(balanceDataSelector);
  return (ticker: string | undefined): string => (state === 'success' ? findAmount(balances, ticker) : '');
}

/** The available balance of one currency, for screens that send money; undefined, not 0, while unknown. */
export function useAvailableBalance(ticker: string | undefined) {
  const { state, retry } = useResources(resources.balances);
  const isLoading = state === 'loading';
  // The message isn't shown over the lock screen, so it is repeated when the customer comes back.
  const canShowDialogs = use(DialogsAllowedContext);
  useEffect(() => {
    if (isLoading && canShowDialogs) warnIfPaymentUnresolved();
  }, [isLoading, canShowDialogs]);
  const amount = useSelector((root: RootState) => findAmount(balanceDataSelector(root), ticker));
  return { balance: state === 'success' ? amount : undefined, state, retry };
}
