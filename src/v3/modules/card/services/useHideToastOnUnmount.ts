import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { hideToastNorvela } from '@/app/shared/toast';

/**
 * Hides the toast when the screen is left. For screens that stay open after a refused request, whose message
 * is about that screen only.
 */
export function useHideToastOnUnmount(): void {
  const dispatch = useDispatch();
  useEffect(
    () => () => {
      dispatch(hideToastNorvela());
    },
    [dispatch],
  );
}
