import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getCurrencies } from '@/api/actions/currenciesActions';
import { filterLimitsSection, getLimits, type LimitsSection } from '@/api/actions/limitsActions';
import { getPairs } from '@/api/actions/pairsActions';
import { useRouteParams } from '@/app/shared/navigation';
import { useCurrencies, usePairs } from '@/money/currencies/useCurrencies';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { limitedOperations } from './limitsModel';

/** One section for each operation that is open to the customer; at most one of them is open. */
export function useLimits() {
  const dispatch = useDispatch<AppDispatch>();
  const params = useRouteParams('Limits');
  // Ask for what is offered when nobody has done so yet.
  useCurrencies();
  usePairs();
  const currencies = useSelector(currenciesSelector);
  const pairs = useSelector((state: RootState) => state.pairs.data);
  const limits = useSelector((state: RootState) => state.limits);
  const country = useSelector((state: RootState) => state.user.data?.country);
  const [sections, setSections] = useState<LimitsSection[]>();
  const [hasAsked, setAsked] = useState(false);
  const operations = limitedOperations(...currencies, ...pairs);
  const areOffersComing = useSelector(
    (state: RootState) => state.currencies.isLoading || state.pairs.fetching,
  );
  const [opened, setOpened] = useState<number | undefined>(params && (Number(params.item?.id) || 0));

  const load = useEffectEvent(async () => {
    await dispatch(getLimits());
    setAsked(true);
  });
  useEffect(() => {
    load();
  }, []);

  useEffect(() => {
    let isCurrent = true;
    const open = limitedOperations(...currencies, ...pairs);
    // Half of what is offered would show half of the sections, and then move them.
    if (!country || limits.data.length === 0 || open.length === 0 || areOffersComing) return;
    filterLimitsSection('global', open).then(
      (filtered) => isCurrent && setSections(filtered),
      () => undefined,
    );
    return () => {
      isCurrent = false;
    };
  }, [limits.data, country, currencies, pairs, areOffersComing]);

  return {
    sections,
    /** Nothing is known, and nothing is on its way. */
    hasFailed:
      hasAsked &&
      !limits.fetching &&
      !areOffersComing &&
      (limits.data.length === 0 || operations.length === 0),
    retry: () => {
      if (operations.length === 0) {
        dispatch(getCurrencies());
        dispatch(getPairs());
      }
      load();
    },
    open: opened,
    toggle: (index: number) => setOpened(opened === index ? undefined : index),
  };
}
