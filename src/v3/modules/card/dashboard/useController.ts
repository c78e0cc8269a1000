import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { appQueryClient, readChanged } from '@/app/shared/queryClient';
import { cardBalancesSelector } from '@/money/card/cardData';
import { useCardActive } from '@/money/card/cardQueries';
import { cardReadings } from '@/money/card/cardReadings';
import { readAgain } from '@/money/readings/refresh';
import { useReadings } from '@/money/readings/useReadings';
import { cardConstants } from '@/store/constants/cardConstants';
import type { RootState } from '@/store/rootReducer';

/** Queries of the dashboard besides the card itself. Other screens may have loaded their data earlier. */
const SHOWN_QUERIES = [
  cardConstants.GET_TRANSACTIONS_CARD,
  cardConstants.GET_CASHBACK_TRANSACTIONS_CARD,
  cardConstants.GET_SHIPMENT_TRACKING,
];

/** Reads the queries again. `isOutdated` also repeats running requests, which may lack a new payment. */
const readQueriesAgain = ({ isOutdated = false } = {}) =>
  Promise.all(
    SHOWN_QUERIES.map((key) =>
      isOutdated
        ? readChanged([key])
        : appQueryClient.invalidateQueries({ queryKey: [key] }, { cancelRefetch: false }),
    ),
  );

/** Returns all balances of the card as one string, which changes when money has moved. */
const spendableSelector = (state: RootState): string =>
  cardBalancesSelector(state)
    .map(({ currency, amount }) => `${amount} ${currency}`)
    .join();

/** Keeps the dashboard's data current, so that a new payment never appears above the old balance. */
export function useController() {
  const membership = useCardActive();
  const isPausing = useSelector(({ card }: RootState) => card.pauseCard.isLoading);
  const card = useReadings(cardReadings.card);
  const balances = useReadings(cardReadings.balances);
  const spendable = useSelector(spendableSelector);
  const [isFetching, setFetching] = useState(false);

  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    for (const reading of Object.values(cardReadings)) readAgain(reading, { patience: 0 });
  }, [isFocused]);
  const shownSpendable = useRef(spendable);
  useEffect(() => {
    if (!isFocused) return;
    const before = shownSpendable.current;
    shownSpendable.current = spendable;
    // A changed balance means that there is a new transaction.
    readQueriesAgain({ isOutdated: before !== '' && before !== spendable });
  }, [isFocused, spendable]);

  const refetchData = async () => {
    setFetching(true);
    await Promise.all([card.retry(), balances.retry(), readQueriesAgain()]);
    setFetching(false);
  };
  return {
    /** Whether the skeleton is shown instead of the whole screen. */
    shouldRender: membership.state === 'loading' || isPausing || card.state === 'loading',
    /** Whether the card couldn't be loaded. */
    hasFailed: card.state === 'failed',
    isFetching,
    refetchData,
  };
}
