import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { hideToastNorvela } from '@/app/shared/toast';

/** For a screen that stays after a refusal: what it says is about this screen, and leaves with it. */
export function useOwnRefusals(): void {
  const dispatch = useDispatch();
  useEffect(
    () => () => {
      dispatch(hideToastNorvela());
    },
    [dispatch],
  );
}
