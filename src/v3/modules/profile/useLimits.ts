import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { filterLimitsSection, getLimits, type LimitsSection } from '@/api/actions/limitsActions';
import { useRouteParams } from '@/app/shared/navigation';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { limitedOperations } from './limitsModel';

/** One section for each operation that is open to the customer; at most one of them is open. */
export function useLimits() {
  const dispatch = useDispatch<AppDispatch>();
  const params = useRouteParams('Limits');
  // Asks for the currencies when nobody has done so yet.
  useCurrencies();
  const currencies = useSelector(currenciesSelector);
  const pairs = useSelector((state: RootState) => state.pairs.data);
  const limits = useSelector((state: RootState) => state.limits);
  const country = useSelector((state: RootState) => state.user.data?.country);
  const [sections, setSections] = useState<LimitsSection[]>();
  const [hasAsked, setAsked] = useState(false);
  const [open, setOpen] = useState<number | undefined>(params && (Number(params.item?.id) || 0));

  const load = useEffectEvent(async () => {
    await dispatch(getLimits());
    setAsked(true);
  });
  useEffect(() => {
    load();
  }, []);

  useEffect(() => {
    let isCurrent = true;
    const operations = limitedOperations(...currencies, ...pairs);
    if (!country || limits.data.length === 0 || operations.length === 0) return;
    filterLimitsSection('global', operations).then(
      (filtered) => isCurrent && setSections(filtered),
      () => undefined,
    );
    return () => {
      isCurrent = false;
    };
  }, [limits.data, country, currencies, pairs]);

  return {
    sections,
    /** Nothing is known, and nothing is on its way. */
    hasFailed: !sections && hasAsked && !limits.fetching,
    retry: () => {
      setAsked(false);
      load();
    },
    open,
    toggle: (index: number) => setOpen(open === index ? undefined : index),
  };
}
