import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { loadMissingPromotions, loadPromotions } from './cardPromotions';

const promotionsSelector = ({ card }: RootState) => card.promotions;

/** The promotions that run now, read anew for each screen that lists them. */
export function useCardPromotions() {
  const dispatch = useDispatch<AppDispatch>();
  const { data = [], isLoading, fetched, error } = useSelector(promotionsSelector);
  useEffect(() => {
    dispatch(loadPromotions());
  }, [dispatch]);
  // The card's tab stays mounted.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) dispatch(loadMissingPromotions());
  }, [dispatch, isFocused]);
  return {
    data,
    /** A list that is there already stays while it is read anew. */
    isLoading: isLoading && data.length === 0,
    isError: Boolean(error),
    isFetching: fetched,
    retry: () => dispatch(loadPromotions()),
    onRefresh: () => dispatch(loadPromotions(true)),
  };
}

/** One promotion. A link can ask for it before any has been loaded, and gives its id as text. */
export function useCardPromotionsDetail(id: number | string | undefined) {
  const dispatch = useDispatch<AppDispatch>();
  const { data = [] } = useSelector(promotionsSelector);
  const promotion = data.find((candidate) => String(candidate.id) === String(id));
  // A push can tell of one that is newer than the list.
  const [isLoading, setLoading] = useState(!promotion);
  useEffect(() => {
    if (isLoading) dispatch(loadPromotions()).finally(() => setLoading(false));
  }, [dispatch, isLoading]);
  return { data: promotion ?? null, isLoading, error: !promotion, refetch: () => setLoading(true) };
}
