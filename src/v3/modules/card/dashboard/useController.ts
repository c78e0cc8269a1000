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

/** What the dashboard shows beside the card itself, and others may have loaded. */
const SHOWN_QUERIES = [
  cardConstants.GET_TRANSACTIONS_CARD,
  cardConstants.GET_CASHBACK_TRANSACTIONS_CARD,
  cardConstants.GET_SHIPMENT_TRACKING,
];

/** What is on its way already isn't asked for twice, unless it may come from before a payment, which it would lack. */
const readQueriesAgain = ({ isOutdated = false } = {}) =>
  Promise.all(
    SHOWN_QUERIES.map((key) =>
      isOutdated
        ? readChanged([key])
        : appQueryClient.invalidateQueries({ queryKey: [key] }, { cancelRefetch: false }),
    ),
  );

/** What can be spent, as one text: another one means that money has moved. */
const spendableSelector = (state: RootState): string =>
  cardBalancesSelector(state)
    .map(({ currency, amount }) => `${amount} ${currency}`)
    .join();

/** Keeps what the dashboard shows current: a payment never stands over the balance from before it. */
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
    // Whatever has changed the balances is among the movements.
    readQueriesAgain({ isOutdated: before !== '' && before !== spendable });
  }, [isFocused, spendable]);

  const refetchData = async () => {
    setFetching(true);
    await Promise.all([card.retry(), balances.retry(), readQueriesAgain()]);
    setFetching(false);
  };
  return {
    /** The skeleton stands for the whole screen. */
    shouldRender: membership.state === 'loading' || isPausing || card.state === 'loading',
    /** Nobody can say whether there is a card. */
    hasFailed: card.state === 'failed',
    isFetching,
    refetchData,
  };
}
