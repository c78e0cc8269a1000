import { useFocusEffect } from '@react-navigation/native';
import { useDispatch, useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { refreshHome } from './refreshHome';

const ASK_AGAIN_AFTER = 50_000;
const GIVE_UP_AFTER = 90_000;

/** Prices that don't arrive are asked for once more. Without any, old ones included, the application is of no use. */
export function usePricesWatchdog(): void {
  const dispatch = useDispatch<AppDispatch>();
  const areFresh = useSelector(({ rates }: RootState) => rates.fetched);
  const hasAny = useSelector(({ rates }: RootState) => Boolean(rates.data?.length));
  useFocusEffect(() => {
    if (areFresh) return;
    const askAgain = setTimeout(() => dispatch(refreshHome()), ASK_AGAIN_AFTER);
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
