import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { actionTypesToast } from '@/store/constants/actionTypesToast';

/** For a screen that stays after a refusal: what it says is about this screen, and leaves with it. */
export function useOwnRefusals(): void {
  const dispatch = useDispatch();
  useEffect(
    () => () => {
      dispatch({ type: actionTypesToast.HIDE_TOAST_NORVELA, payload: { showToast: false } });
    },
    [dispatch],
  );
}
