import { useState } from 'react';
import { useStore } from 'react-redux';
import { cardActions } from '@/money/card/cardActions';
import { cardDashboardSelector } from '@/money/card/cardData';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useZeltoCardCurrency } from '../currency/useZeltoCardCurrency';

/** Creates the virtual card, which can be used at once and pays with `currency`. */
export function useCreateVirtualCard() {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  const { currency } = useZeltoCardCurrency();
  const [isCreating, setCreating] = useState(false);
  const [isError, setError] = useState(false);

  const create = async () => {
    setCreating(true);
    await dispatch(cardActions.createVirtualCard(currency));
    setCreating(false);

    // The card can exist even if the response was lost, so the reloaded dashboard decides.
    setError(!cardDashboardSelector(store.getState()).main_card?.id);
  };

  return { currency, isCreating, isError, create };
}
