import { DialogsAllowed } from '@zelto/norvela';
import { use, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { tellIfMoneyIsInDoubt } from '@/api/change';
import type { RootState } from '@/store/rootReducer';
import { balanceDataSelector } from '@/store/selectors';
import type { BalanceEntry } from '@/store/slices/balance';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';

const amountOfCurrency = (balances: readonly BalanceEntry[], ticker: string | undefined): string =>
  balances.find(({ currency }) => currency === ticker)?.amount ?? '0';

/**
 * Tells what the customer can use of a currency. Of one that the list lacks there is nothing. While the balances aren't known
 * it is an empty text, which is written as a dash.
 */
export function useBalanceOf() {
  const { state } = useReadings(readings.balances);
  const balances = useSelector(balanceDataSelector);
  return (ticker: string | undefined): string =>
    state === 'known' ? amountOfCurrency(balances, ticker) : '';
}

/** The same of one currency, for screens that money leaves from: a balance that isn't known yet is not 0. */
export function useKnownBalance(ticker: string | undefined) {
  const { state, retry } = useReadings(readings.balances);
  const isWaiting = state === 'loading';
  // Who comes back from the lock has read nothing of it.
  const isInFront = use(DialogsAllowed);
  useEffect(() => {
    if (isWaiting && isInFront) tellIfMoneyIsInDoubt();
  }, [isWaiting, isInFront]);
  const amount = useSelector((root: RootState) => amountOfCurrency(balanceDataSelector(root), ticker));
  return { balance: state === 'known' ? amount : undefined, state, retry };
}
