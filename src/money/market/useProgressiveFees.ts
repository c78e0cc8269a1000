import { useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useCustomerQueryKey } from '@/app/shared/customerQueryKey';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SHORT_STALE_TIME } from '../resources/resources';
import { getCurrentFeeLevel } from './feeLevels';
import { fetchProgressiveFees } from './market';
import { setProgressiveFees } from './tradeActions';

/**
 * Loads the levels of trading fees and the one that the customer has reached. The market updates the
 * customer's trading volume once a night.
 */
export function useProgressiveFees() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const fees = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.feeInfo);
  const query = useQuery({
    queryKey: useCustomerQueryKey('progressiveFees'),
    staleTime: SHORT_STALE_TIME,
    queryFn: async () => dispatch(setProgressiveFees(await fetchProgressiveFees())),
  });
  const isError = query.isError && !query.isFetching;

  const level = fees && getCurrentFeeLevel(fees);
  const formatLevel = (number: number) => t('zeltotrade_progressive_fees_accordion_level', { level: number });
  return {
    fees,
    loadingFee: !fees && !isError,
    isError,
    retry: () => query.refetch(),
    currentFeeInfo: level && {
      ...level,
      currentLevel: formatLevel(level.number),
      nextLevel: formatLevel(level.number + 1),
    },
  };
}
