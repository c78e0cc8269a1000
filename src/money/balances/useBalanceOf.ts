import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { balanceDataSelector } from '@/store/selectors';

/** Tells what the customer can use of a currency. Of one that the list lacks there is nothing. */
export function useBalanceOf() {
  const balances = useSelector(balanceDataSelector);
  return (ticker: string | undefined): string =>
    balances.find(({ currency }) => currency === ticker)?.amount ?? '0';
}

/** The same of one currency, and nothing while nobody knows: then an amount is left to the back end to judge. */
export function useKnownBalance(ticker: string | undefined): string | undefined {
  const balance = useBalanceOf()(ticker);
  const isKnown = useSelector((state: RootState) => state.balance.fetched || state.balance.data.length > 0);
  return isKnown ? balance : undefined;
}
