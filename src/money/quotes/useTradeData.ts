import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getBalances } from '@/api/actions/balanceActions';
import { getLimits } from '@/api/actions/limitsActions';
import { getRates } from '@/api/actions/ratesActions';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { useGatewayList } from '../gateways/useGateways';

/** A list that was read once stays known when it can't be read again. */
const isKnown = ({ fetched, data }: { fetched: boolean; data: readonly unknown[] }) =>
  fetched || data.length > 0;

/**
 * What an amount to trade is held against: balances, limits, prices and fees. They are read anew when the screen opens, and
 * what was typed outlives a reading that fails.
 */
export function useTradeData(): { isReady: boolean; hasFailed: boolean; load: () => Promise<void> } {
  const dispatch = useDispatch<AppDispatch>();
  const [hasEnded, setEnded] = useState(false);
  const gateways = useGatewayList();
  const areKnown = useSelector(({ balance, limits, rates }: RootState) =>
    [balance, limits, rates].every(isKnown),
  );
  const areLoading = useSelector(
    ({ balance, limits, rates }: RootState) => balance.isLoading || limits.fetching || rates.isLoading,
  );
  const load = async () => {
    setEnded(false);
    await Promise.all([
      dispatch(getLimits()),
      dispatch(getBalances()),
      dispatch(getRates()),
      gateways.hasFailed && gateways.load(),
    ]);
    setEnded(true);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each screen
  useEffect(() => {
    load();
  }, []);
  return {
    isReady: areKnown && gateways.isKnown,
    hasFailed: gateways.hasFailed || (hasEnded && !areKnown && !areLoading),
    load,
  };
}
