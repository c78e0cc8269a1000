import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { appQueryClient } from '@/app/shared/queryClient';
import { cardActions } from '@/money/card/cardActions';
import { isCardKnownSelector, useCardState } from '@/money/card/cardData';
import { useCardActive } from '@/money/card/cardQueries';
import { cardConstants } from '@/store/constants/cardConstants';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';

/** What the dashboard shows beside the card itself, and others may have loaded. */
const SHOWN_QUERIES = [
  cardConstants.GET_TRANSACTIONS_CARD,
  cardConstants.GET_CASHBACK_TRANSACTIONS_CARD,
  cardConstants.GET_SHIPMENT_TRACKING,
];

/** What is on its way already isn't asked for twice. */
const readQueriesAgain = () =>
  Promise.all(
    SHOWN_QUERIES.map((key) =>
      appQueryClient.invalidateQueries({ queryKey: [key] }, { cancelRefetch: false }),
    ),
  );

/** Loads what the dashboard shows: whenever it opens, when the customer pulls, and when money has moved. */
export function useController() {
  const dispatch = useDispatch<AppDispatch>();
  const { isLoading: isUserLoading } = useCardActive();
  const isPausing = useSelector(({ card }: RootState) => card.pauseCard.isLoading);
  const balances = useSelector(({ balanceWallet }: RootState) => balanceWallet.data);
  const isCardKnown = useSelector(isCardKnownSelector);
  const { mainCardState } = useCardState();
  const [isOpening, setOpening] = useState(true);
  const [isFetching, setFetching] = useState(false);

  const load = async () => {
    const hasCard = mainCardState !== 'NOT_CREATED' && mainCardState !== 'DELETED';
    await Promise.all([hasCard && dispatch(cardActions.loadCard()), dispatch(cardActions.readBalances())]);
  };
  const open = useEffectEvent(() => {
    load().finally(() => setOpening(false));
  });
  useEffect(() => open(), []);

  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) readQueriesAgain();
  }, [isFocused]);

  const [seenBalances, setSeenBalances] = useState(balances);
  useEffect(() => {
    if (balances === seenBalances) return;
    setSeenBalances(balances);
    dispatch(cardActions.readBalances());
    readQueriesAgain();
  }, [dispatch, balances, seenBalances]);

  const refetchData = async () => {
    setFetching(true);
    await Promise.all([load(), readQueriesAgain()]);
    setFetching(false);
  };
  return {
    /** The skeleton stands for the whole screen. */
    shouldRender: isUserLoading || isPausing || isOpening,
    /** Nobody can say whether there is a card. */
    hasFailed: !isCardKnown,
    isFetching,
    refetchData,
  };
}
