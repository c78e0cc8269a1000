import { useSelector } from 'react-redux';
import { balanceVisible } from '@/api/actions/balanceActions';
import { UNKNOWN } from '@/money/amounts';
import { formatTruncated } from '@/money/market/formats';
import { balanceVisibleSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';

const HIDDEN = '****';

/** Formats amounts of the trading account, or masks them if the customer hides their balances. */
export function useHiddenAmounts() {
  const dispatch = useAppDispatch();
  const isVisible = useSelector(balanceVisibleSelector);
  return {
    isVisible,
    toggle: () => dispatch(balanceVisible(!isVisible)),
    formatAmount: (amount: number | string | undefined, decimals?: number, currency?: string) => {
      if (amount === undefined) return UNKNOWN;
      return isVisible ? formatTruncated(amount, decimals, currency) : HIDDEN;
    },
  };
}
