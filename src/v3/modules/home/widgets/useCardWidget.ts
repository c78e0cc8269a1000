import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { cardActions } from '@/money/card/cardActions';
import { useCardBalances } from '@/money/card/cardData';
import { useCardActive } from '@/money/card/cardQueries';
import { useCashbackPolicy } from '@/money/card/useCashbackPolicy';
import { accountCountrySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';

/** Loads what the card's widgets show. Later loads renew it without a skeleton. */
export function useCardWidget(refreshData: boolean) {
  const { data, isSuccess, isFetched } = useCardActive();
  const dispatch = useDispatch<AppDispatch>();
  const { readBalances } = useCardBalances();
  const { fetchCashbackPolicy } = useCashbackPolicy();
  const country = useSelector(accountCountrySelector);
  const { language } = useTranslation().i18n;
  const [isLoading, setLoading] = useState(true);
  const hasCard = isSuccess && Boolean(data?.has_zelto_card);

  const load = useEffectEvent(async () => {
    if (!isFetched) return;
    // Only the card's basic info tells that it is frozen.
    if (hasCard) await Promise.all([dispatch(cardActions.loadCard()), readBalances(), fetchCashbackPolicy()]);
    setLoading(false);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them asks for a new load.
  useEffect(() => {
    load();
  }, [data, isSuccess, isFetched, country, language]);
  useEffect(() => {
    if (refreshData) load();
  }, [refreshData]);

  return { isLoading, hasCard };
}
