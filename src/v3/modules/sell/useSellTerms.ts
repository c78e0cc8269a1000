import { useSelector } from 'react-redux';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { useFees } from '@/money/gateways/useGateways';
import { findLimit } from '@/money/limits/limitsModel';
import { useRate } from '@/money/prices/usePrice';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';

/**
 * The gateway of sales whose money stays in the customer's balance. Accounts with `isGlobal` have no money
 * balance and sell on screens of their own.
 */
export const SELL_GATEWAY = 'balance';

/** Returns the limit, fees, price and balances that apply when this customer sells a coin. */
export function useSellTerms(ticker: string) {
  const money = useSelector(accountCurrencySelector) ?? '';
  const limit = useSelector((state: RootState) => findLimit(state.limits.data, SELL_GATEWAY, 'SELL'));
  const pair = `${ticker}_${money}`;
  const { value: fees, loadState } = useFees({ gateway: SELL_GATEWAY, action: 'SELL', pair });
  const rate = useRate(ticker, money)?.sell_rate;
  const balanceOf = useBalanceOf();
  return { money, limit, fees, loadState, rate, balanceOf };
}
