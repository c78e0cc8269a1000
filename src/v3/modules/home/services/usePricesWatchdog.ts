import { useFocusEffect } from '@react-navigation/native';
import { useDispatch, useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { refreshHome } from './refreshHome';

const ASK_AGAIN_AFTER = 50_000;
const GIVE_UP_AFTER = 90_000;

/** Prices that don't arrive are asked for once more. Without any, the application is of no use. */
export function usePricesWatchdog(): void {
  const dispatch = useDispatch<AppDispatch>();
  const hasPrices = useSelector(({ rates }: RootState) => rates.fetched || Boolean(rates.data?.length));
  useFocusEffect(() => {
    if (hasPrices) return;
    const askAgain = setTimeout(() => dispatch(refreshHome()), ASK_AGAIN_AFTER);
    const giveUp = setTimeout(
      () =>
        navigationService.navigate('StorageBrokenModal', {
          track: false,
          disassociate: false,
          removeZeltoCode: false,
        }),
      GIVE_UP_AFTER,
    );
    return () => {
      clearTimeout(askAgain);
      clearTimeout(giveUp);
    };
  });
}
