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
export function useLinkedOrCurrentPair() {
  const dispatch = useDispatch();
  const params = useRouteParams('ZeltoTradeCurrencyResume');
  const currentPair = useCurrentPair();
  const { pairSummary, error, fetchPairsSummary } = usePairsSummary();
  const linkedPairCode = params?.pair_code;
  // Each link is followed only once, so that the customer can switch to another pair afterwards.
  const [followed, setFollowed] = useState<typeof params>();
  const isAlreadyCurrent = currentPair?.pair.code === linkedPairCode;
  const isWaiting = linkedPairCode ? params !== followed && !isAlreadyCurrent : !currentPair;
  if (linkedPairCode && isAlreadyCurrent && params !== followed) setFollowed(params);

  useEffect(() => {
    if (!isWaiting || (linkedPairCode && !pairSummary)) return;
    const linked = pairSummary?.find(({ pair }) => pair.code === linkedPairCode);
    if (linked) dispatch(setCurrentPair(linked));
    else navigationService.replace('ZeltoTradeOrderBook');
  }, [dispatch, isWaiting, linkedPairCode, pairSummary]);

  return {
    currentPair: isWaiting ? null : currentPair,
    isError: isWaiting && Boolean(error) && !pairSummary,
    retry: fetchPairsSummary,
  };
}
