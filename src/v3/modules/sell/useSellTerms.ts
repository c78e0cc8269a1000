import { useSelector } from 'react-redux';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { feesOfPair, findGatewayAction } from '@/money/gateways/gatewayActions';
import { findLimit } from '@/money/limits/limitsModel';
import { useRate } from '@/money/prices/usePrice';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';

/** Under which conditions this customer sells a coin. */
export function useSellTerms(ticker: string) {
  const money = useSelector(accountCurrencySelector) ?? '';
  // Abroad the money leaves for the customer's bank.
  const isGlobal = useSelector((state: RootState) => state.account.isGlobal);
  const gateway = isGlobal ? 'bank-transfer' : 'balance';
  const action = useSelector((state: RootState) =>
    findGatewayAction(state.gateways.allGatewaysData, gateway, 'SELL'),
  );
  const limit = useSelector((state: RootState) => findLimit(state.limits.data, gateway, 'SELL'));
  const pair = `${ticker}_${money}`;
  const rate = useRate(ticker, money)?.sell_rate;
  const balanceOf = useBalanceOf();
  return {
    money,
    gateway,
    pair,
    limit,
    /** The coin that can pay the fee. */
    rewardTicker: action?.alt_fee_currency ?? undefined,
    ...feesOfPair(action, pair),
    rate,
    balanceOf,
  };
}
