import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { cardActions } from '@/money/card/cardActions';
import { isCardKnownSelector } from '@/money/card/cardData';
import type { AppDispatch } from '@/store/store';

/** For screens that a link can open before the dashboard has loaded the card. */
export function useLoadedCard() {
  const dispatch = useDispatch<AppDispatch>();
  const isKnown = useSelector(isCardKnownSelector);
  const [isLoading, setLoading] = useState(!isKnown);
  const load = () => {
    setLoading(true);
    const loads = [dispatch(cardActions.loadCard()), dispatch(cardActions.readBalances())];
    Promise.all(loads).finally(() => setLoading(false));
  };
  const open = useEffectEvent(() => {
    if (!isKnown) load();
  });
  useEffect(() => open(), []);
  return {
    isLoading,
    /** Asks again, when nobody can say whether there is a card. */
    retry: isKnown || isLoading ? undefined : load,
  };
}
