import { useEffect, useState } from 'react';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { setCurrentPair } from '@/money/market/tradeActions';
import { usePairsSummary } from '@/money/market/useMarket';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useCurrentPair } from '../useCurrentPair';

/**
 * Returns the pair to trade: the one named by a link, else the one chosen before. Without either, the trading
 * home opens, where the customer chooses one.
 */
export function useLinkedOrCurrentPair() {
  const dispatch = useAppDispatch();
  const params = useRouteParams('ZeltoTradeCurrencyResume');
  const currentPair = useCurrentPair();
  const { pairSummary, error, fetchPairsSummary } = usePairsSummary();
  const linkedPairCode = params?.pair_code;
  // Each link selects its pair only once, so that the customer can switch to another pair afterwards.
  const [handledParams, setHandledParams] = useState<typeof params>();
  const isNewLink = params !== handledParams;
  const isLinkedPairCurrent = currentPair?.pair.code === linkedPairCode;
  const isWaiting = linkedPairCode ? isNewLink && !isLinkedPairCurrent : !currentPair;
  if (linkedPairCode && isLinkedPairCurrent && isNewLink) setHandledParams(params);

  useEffect(() => {
    if (!isWaiting || (linkedPairCode && !pairSummary)) return;
    const linkedPair = pairSummary?.find(({ pair }) => pair.code === linkedPairCode);
    if (linkedPair) dispatch(setCurrentPair(linkedPair));
    else navigationService.replace('ZeltoTradeOrderBook');
  }, [dispatch, isWaiting, linkedPairCode, pairSummary]);

  return {
    currentPair: isWaiting ? null : currentPair,
    isError: isWaiting && Boolean(error) && !pairSummary,
    retry: fetchPairsSummary,
  };
}
