import { useEffect } from 'react';
import { hideToastNorvela } from '@/app/shared/toast';
import { useAppDispatch } from '@/store/useAppDispatch';

/**
 * Hides the toast when the customer leaves the screen. For screens that stay open after a refused request,
 * since the error message is about that screen only.
 */
export function useHideToastOnUnmount(): void {
  const dispatch = useAppDispatch();
  useEffect(
    () => () => {
      dispatch(hideToastNorvela());
    },
    [dispatch],
  );
}
