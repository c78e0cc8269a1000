import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { cardActions } from '@/money/card/cardActions';
import { isCardKnownSelector } from '@/money/card/cardData';
import type { AppDispatch } from '@/store/store';

/** For screens that a link can open before the dashboard has loaded the card. Tells whether it is still on its way. */
export function useLoadedCard(): { isLoading: boolean } {
  const dispatch = useDispatch<AppDispatch>();
  const isKnown = useSelector(isCardKnownSelector);
  const [isLoading, setLoading] = useState(!isKnown);
  const load = useEffectEvent(() => {
    if (isKnown) return;
    const loads = [dispatch(cardActions.loadCard()), dispatch(cardActions.readBalances())];
    Promise.all(loads).finally(() => setLoading(false));
  });
  useEffect(() => load(), []);
  return { isLoading };
}
