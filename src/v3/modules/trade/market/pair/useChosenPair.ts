import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { setCurrentPair } from '@/money/market/tradeActions';
import { usePairsSummary } from '@/money/market/useMarket';
import { useCurrentPair } from '../useCurrentPair';

/**
 * Returns the pair to trade: the one named by a link, else the one chosen before. Without either, the trading
 * home opens, where the customer chooses one.
 */
export function useChosenPair() {
  const dispatch = useDispatch();
  const params = useRouteParams('ZeltoTradeCurrencyResume');
  const currentPair = useCurrentPair();
  const { pairSummary, error, fetchPairsSummary } = usePairsSummary();
  const wanted = params?.pair_code;
  // Each link is followed only once, so that the customer can switch to another pair afterwards.
  const [followed, setFollowed] = useState<typeof params>();
  const isThere = currentPair?.pair.code === wanted;
  const isWaiting = wanted ? params !== followed && !isThere : !currentPair;
  if (wanted && isThere && params !== followed) setFollowed(params);

  useEffect(() => {
    if (!isWaiting || (wanted && !pairSummary)) return;
    const linked = pairSummary?.find(({ pair }) => pair.code === wanted);
    if (linked) dispatch(setCurrentPair(linked));
    else navigationService.replace('ZeltoTradeOrderBook');
  }, [dispatch, isWaiting, wanted, pairSummary]);

  return {
    currentPair: isWaiting ? null : currentPair,
    hasFailed: isWaiting && Boolean(error) && !pairSummary,
    retry: fetchPairsSummary,
  };
}
