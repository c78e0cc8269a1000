import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { attempt } from '@/api/outcome';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { failureTextOf } from './failures';
import { currentFeeLevel } from './feeLevels';
import { fetchProgressiveFees } from './market';
import { setProgressiveFees } from './tradeActions';

/** The levels of trading fees and the one that the customer has reached. Loaded once, for all screens. */
export function useProgressiveFees() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const fees = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.feeInfo);
  const [error, setError] = useState<string | null>(null);
  const load = async () => {
    setError(null);
    const outcome = await attempt(fetchProgressiveFees);
    if (outcome.ended === 'done') dispatch(setProgressiveFees(outcome.data));
    else if (outcome.ended !== 'skipped') setError(failureTextOf(outcome.failure));
  };
  const isMissing = !fees;
  const loadMissing = useEffectEvent(() => {
    load();
  });
  useEffect(() => {
    if (isMissing) loadMissing();
  }, [isMissing]);

  const level = fees && currentFeeLevel(fees);
  const nameOf = (number: number) => t('zeltotrade_progressive_fees_accordion_level', { level: number });
  return {
    fees,
    loadingFee: !fees && !error,
    error,
    retry: load,
    currentFeeInfo: level && {
      ...level,
      currentLevel: nameOf(level.number),
      nextLevel: nameOf(level.number + 1),
    },
  };
}
