import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { getMovementsPaginatedList, resetMovements } from '@/money/yields/defiActions';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { DEFI_TYPES_TRX } from './movements';

/** Loads the DeFi transactions of one investment, or of all investments, page by page. */
export function useGetDeFiOperations(investmentId?: number) {
  const dispatch = useAppDispatch();
  const operations = useSelector(({ defiOperations }: RootState) => defiOperations);
  const { data, error } = operations;
  // The list renders once before the first request starts, so missing data also counts as loading.
  const isLoading = operations.isLoading || (!data && !error);
  /** Whether the customer has ticked the box that hides the yields. */
  const [isChecked, setChecked] = useState(false);
  /** Number of loaded pages. After a failure, the same page is requested again. */
  const loadedPages = useRef(0);

  const load = async () => {
    const { status } = await dispatch(getMovementsPaginatedList(loadedPages.current + 1, investmentId));
    if (status === 'done') loadedPages.current += 1;
  };
  useEffect(() => {
    loadedPages.current = 0;
    const loadFirstPage = async () => {
      const { status } = await dispatch(getMovementsPaginatedList(1, investmentId));
      if (status === 'done') loadedPages.current = 1;
    };
    loadFirstPage();
    return () => {
      dispatch(resetMovements());
    };
  }, [dispatch, investmentId]);

  const allMovements = data?.results ?? [];
  const movements = isChecked
    ? allMovements.filter(({ type }) => type !== DEFI_TYPES_TRX.PROFIT)
    : allMovements;
  const canLoadNextPage = Boolean(data?.next) && !isLoading && !error;
  // An empty list never reports that its end was reached, so the next page is loaded here: it may hold
  // entries that the filter lets through.
  const shouldLoadMore = movements.length === 0 && canLoadNextPage;
  const pageToLoad = shouldLoadMore ? data?.next : undefined;
  const loadMore = useEffectEvent(load);
  useEffect(() => {
    if (pageToLoad) loadMore();
  }, [pageToLoad]);

  return {
    movements,
    isLoading: isLoading || shouldLoadMore,
    isError: Boolean(error) && !isLoading,
    isChecked,
    retry: load,
    getNextPage: () => {
      if (canLoadNextPage) load();
    },
    onPressCheck: () => setChecked(!isChecked),
  };
}
