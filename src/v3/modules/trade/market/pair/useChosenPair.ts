import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { setCurrentPair } from '@/money/market/tradeActions';
import { usePairsSummary } from '@/money/market/useMarket';
import { useCurrentPair } from '../useCurrentPair';

/**
 * The pair to trade: the one that was chosen before, or the one that a link names. Without any the customer chooses one on the
 * trading home.
 */
export function useChosenPair() {
  const dispatch = useDispatch();
  const params = useRouteParams('ZeltoTradeCurrencyResume');
  const currentPair = useCurrentPair();
  const { pairSummary, error, fetchPairsSummary } = usePairsSummary();
  const wanted = params?.pair_code;
  // Each link counts once: from then on the customer may go on to other pairs.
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
