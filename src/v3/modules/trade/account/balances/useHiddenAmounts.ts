import { useDispatch, useSelector } from 'react-redux';
import { balanceVisible } from '@/api/actions/balanceActions';
import { UNKNOWN } from '@/money/amounts';
import { formatTruncated } from '@/money/market/formats';
import { balanceVisibleSelector } from '@/store/selectors';

const HIDDEN = '****';

/** Formats amounts of the trading account, or masks them if the customer hides their balances. */
export function useHiddenAmounts() {
  const dispatch = useDispatch();
  const isVisible = useSelector(balanceVisibleSelector);
  return {
    isVisible,
    toggle: () => dispatch(balanceVisible(!isVisible)),
    write: (...amount: Parameters<typeof formatTruncated>) => {
      if (amount[0] === undefined) return UNKNOWN;
      return isVisible ? formatTruncated(...amount) : HIDDEN;
    },
  };
}
