import { useFocusEffect } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { readings } from '@/money/readings/readings';
import { readAgain } from '@/money/readings/refresh';
import type { RootState } from '@/store/rootReducer';
import { isAccountKnownSelector } from '@/store/selectors';

const ASK_AGAIN_AFTER = 50_000;
const GIVE_UP_AFTER = 90_000;

/**
 * Prices that don't arrive are asked for once more. Where the account doesn't either, the stored login opens nothing any
 * more; where it does, prices alone are missing, and a new login would bring none.
 */
export function usePricesWatchdog(): void {
  const areFresh = useSelector(({ rates }: RootState) => rates.fetched);
  const isLoginOfUse = useSelector(
    (state: RootState) => Boolean(state.rates.data?.length) || isAccountKnownSelector(state),
  );
  useFocusEffect(() => {
    if (areFresh) return;
    const askAgain = setTimeout(() => readAgain(readings.rates, { isOutdated: true }), ASK_AGAIN_AFTER);
    const giveUp = setTimeout(() => {
      if (isLoginOfUse) return;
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
