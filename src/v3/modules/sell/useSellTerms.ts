import { useSelector } from 'react-redux';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { feesOfPair, findGatewayAction } from '@/money/gateways/gatewayActions';
import { findLimit } from '@/money/limits/limitsModel';
import { useRate } from '@/money/prices/usePrice';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';

/** The money stays at the exchange. Accounts abroad hold none, and sell on screens of their own. */
const GATEWAY = 'balance';

/** Under which conditions this customer sells a coin. */
export function useSellTerms(ticker: string) {
  const money = useSelector(accountCurrencySelector) ?? '';
  const action = useSelector((state: RootState) =>
    findGatewayAction(state.gateways.allGatewaysData, GATEWAY, 'SELL'),
  );
  const limit = useSelector((state: RootState) => findLimit(state.limits.data, GATEWAY, 'SELL'));
  const pair = `${ticker}_${money}`;
  const rate = useRate(ticker, money)?.sell_rate;
  const balanceOf = useBalanceOf();
  return {
    money,
    gateway: GATEWAY,
    pair,
    limit,
    /** The coin that can pay the fee. */
    rewardTicker: action?.alt_fee_currency ?? undefined,
    ...feesOfPair(action, pair),
    rate,
    balanceOf,
  };
}
