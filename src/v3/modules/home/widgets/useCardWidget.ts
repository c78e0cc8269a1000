import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { cardActions } from '@/money/card/cardActions';
import { isCardKnownSelector, useCardBalances } from '@/money/card/cardData';
import { useCardActive } from '@/money/card/cardQueries';
import { useCashbackPolicy } from '@/money/card/useCashbackPolicy';
import { accountCountrySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import type { ModuleItemError } from '../frame/ModuleItem';
import { ModuleErrorTypes, ModuleName, type WidgetProps } from '../layout/moduleNames';

/** Loads what the card's widgets show. Later loads renew it without a skeleton. */
export function useCardWidget({ refreshData, position, size }: WidgetProps) {
  const { data, isPending, refetch } = useCardActive();
  const dispatch = useDispatch<AppDispatch>();
  const { readBalances } = useCardBalances();
  const { fetchCashbackPolicy } = useCashbackPolicy();
  const country = useSelector(accountCountrySelector);
  const isCardKnown = useSelector(isCardKnownSelector);
  const { language } = useTranslation().i18n;
  const [isOpening, setOpening] = useState(true);
  const hasCard = Boolean(data?.has_zelto_card);

  const load = async () => {
    if (!hasCard) return;
    // Only the card's basic info tells that it is frozen.
    await Promise.all([dispatch(cardActions.loadCard()), readBalances(), fetchCashbackPolicy()]);
    setOpening(false);
  };
  const askAgain = () => {
    refetch();
    load();
  };
  const open = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them asks for a new load.
  useEffect(() => {
    open();
  }, [hasCard, country, language]);
  const refresh = useEffectEvent(askAgain);
  useEffect(() => {
    if (refreshData) refresh();
  }, [refreshData]);

  const error: ModuleItemError = {
    // Nobody who has a card is offered one because it couldn't be read.
    showError: !data || (hasCard && !isCardKnown),
    onPressRetrieve: () => {
      setOpening(true);
      askAgain();
    },
    eventParams: { position, size, moduleName: ModuleName.Card, errorType: ModuleErrorTypes.Backend },
  };
  return { isLoading: isPending || (hasCard && isOpening), hasCard, error };
}
