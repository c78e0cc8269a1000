import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { loadPromotions, reloadStalePromotions } from './cardPromotions';

const promotionsSelector = ({ card }: RootState) => card.promotions;

/** Returns the current promotions, and loads them again for each screen that lists them. */
export function useCardPromotions() {
  const dispatch = useAppDispatch();
  const { data = [], isLoading, fetched, error } = useSelector(promotionsSelector);

  useEffect(() => {
    dispatch(loadPromotions());
  }, [dispatch]);
  // The card's tab stays mounted, so the effect above doesn't run again when the customer returns to it.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) dispatch(reloadStalePromotions());
  }, [dispatch, isFocused]);

  return {
    data,
    /** False while a loaded list is refreshed, so that the list stays visible. */
    isLoading: isLoading && data.length === 0,
    isError: Boolean(error),
    isFetching: fetched,
    retry: () => dispatch(loadPromotions()),
    onRefresh: () => dispatch(loadPromotions({ isRefresh: true })),
  };
}

/** Returns one promotion. Links pass its id as a string, and can open it before the list is loaded. */
export function useCardPromotionsDetail(id: number | string | undefined) {
  const dispatch = useAppDispatch();
  const { data = [], error } = useSelector(promotionsSelector);
  const promotion = data.find((candidate) => String(candidate.id) === String(id));

  // A push notification can open a promotion that is newer than the loaded list.
  const [isLoading, setLoading] = useState(!promotion);
  useEffect(() => {
    if (isLoading) dispatch(loadPromotions()).finally(() => setLoading(false));
  }, [dispatch, isLoading]);

  return {
    data: promotion ?? null,
    isLoading,
    /** The promotions were loaded, and this one isn't among them any more. */
    hasEnded: !promotion && !error,
    refetch: () => setLoading(true),
  };
}
