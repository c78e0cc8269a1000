import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { appQueryClient, refetchQuery } from '@/app/shared/queryClient';
import { cardBalancesSelector } from '@/money/card/cardData';
import { useCardActive } from '@/money/card/cardQueries';
import { cardResources } from '@/money/card/cardResources';
import { loadIfStale } from '@/money/resources/refresh';
import { useResources } from '@/money/resources/useResources';
import { cardConstants } from '@/store/constants/cardConstants';
import type { RootState } from '@/store/rootReducer';

/**
 * Keys of the dashboard's queries. These are refetched at each visit, since other screens may have loaded the
 * data long ago.
 */
const DASHBOARD_QUERY_KEYS = [
  cardConstants.GET_TRANSACTIONS_CARD,
  cardConstants.GET_CASHBACK_TRANSACTIONS_CARD,
  cardConstants.GET_SHIPMENT_TRACKING,
];

/**
 * Refetches the dashboard's queries. With `isOutdated`, running requests are restarted, since their responses
 * may lack a new payment.
 */
const refetchDashboard = ({ isOutdated = false } = {}) =>
  Promise.all(
    DASHBOARD_QUERY_KEYS.map((key) =>
      isOutdated
        ? refetchQuery([key])
        : appQueryClient.invalidateQueries({ queryKey: [key] }, { cancelRefetch: false }),
    ),
  );

/** Returns all balances of the card as one string, which changes whenever money is spent or received. */
const balancesKeySelector = (state: RootState): string =>
  cardBalancesSelector(state)
    .map(({ currency, amount }) => `${amount} ${currency}`)
    .join();

/** Keeps the dashboard's data fresh, so that a new payment isn't shown together with an outdated balance. */
export function useController() {
  const membership = useCardActive();
  const isPausing = useSelector(({ card }: RootState) => card.pauseCard.isLoading);
  const card = useResources(cardResources.card);
  const balances = useResources(cardResources.balances);
  const balancesKey = useSelector(balancesKeySelector);
  const [isFetching, setFetching] = useState(false);

  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    for (const resource of Object.values(cardResources)) loadIfStale(resource, { maxAgeMs: 0 });
  }, [isFocused]);

  const shownBalancesKey = useRef(balancesKey);
  useEffect(() => {
    if (!isFocused) return;
    const previousKey = shownBalancesKey.current;
    shownBalancesKey.current = balancesKey;
    // A changed balance means that there is a new transaction. Until the balances are loaded, the key is
    // empty.
    const hasNewTransaction = previousKey !== '' && previousKey !== balancesKey;
    refetchDashboard({ isOutdated: hasNewTransaction });
  }, [isFocused, balancesKey]);

  const refetchData = async () => {
    setFetching(true);
    await Promise.all([card.retry(), balances.retry(), refetchDashboard()]);
    setFetching(false);
  };

  return {
    /** Whether the skeleton is shown instead of the whole screen. */
    shouldRender: membership.state === 'loading' || isPausing || card.state === 'loading',
    isError: card.state === 'error',
    isFetching,
    refetchData,
  };
}
