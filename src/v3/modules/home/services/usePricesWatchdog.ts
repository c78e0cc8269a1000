import { useFocusEffect } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { readings } from '@/money/readings/readings';
import { readAgain } from '@/money/readings/refresh';
import type { RootState } from '@/store/rootReducer';

const ASK_AGAIN_AFTER = 50_000;
const GIVE_UP_AFTER = 90_000;

/** Prices that don't arrive are asked for once more. Without any, old ones included, the application is of no use. */
export function usePricesWatchdog(): void {
  const areFresh = useSelector(({ rates }: RootState) => rates.fetched);
  const hasAny = useSelector(({ rates }: RootState) => Boolean(rates.data?.length));
  useFocusEffect(() => {
    if (areFresh) return;
    const askAgain = setTimeout(() => readAgain(readings.rates, { isOutdated: true }), ASK_AGAIN_AFTER);
    const giveUp = setTimeout(() => {
      if (hasAny) return;
      navigationService.navigate('StorageBrokenModal', {
        track: false,
        disassociate: false,
        removeZeltoCode: false,
      });
    }, GIVE_UP_AFTER);
    return () => {
      clearTimeout(askAgain);
      clearTimeout(giveUp);
    };
  });
}
