import { useSelector } from 'react-redux';
import { balanceDataSelector } from '@/store/selectors';

/** Tells what the customer can use of a currency. Of one that the list lacks there is nothing. */
export function useBalanceOf() {
  const balances = useSelector(balanceDataSelector);
  return (ticker: string | undefined): string =>
    balances.find(({ currency }) => currency === ticker)?.amount ?? '0';
}
