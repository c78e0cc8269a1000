import { useFocusEffect } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { consumePendingLink } from '@/app/links/pendingLink';
import { prepareHome, resetToHome } from '@/app/navigation/home';
import { navigationService, waitForRoute } from '@/app/shared/navigation';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { checkBiometry } from '@/app/shared/unlock';
import { firstRoute } from '@/app/startup/firstRoute';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';

/** Loading screen after a login or an unlock. Chooses the next screen whenever it gains focus. */
export default function HomeLoader() {
  const logged = useSelector((state: RootState) => state.app.logged);

  useFocusEffect(() => {
    let focused = true;
    const open = async (route: 'LoginPIN' | 'Onboarding' | 'Pin') => {
      await waitForRoute(route);
      if (focused) navigationService.navigateAndReset(route);
    };
    const openHome = async () => {
      if ((await prepareHome()) && focused) resetToHome(consumePendingLink());
    };
    if (logged && store.dispatch(checkBiometry())) openHome();
    else open(store.dispatch(firstRoute()));
    return () => {
      focused = false;
    };
  });

  return <LoadingScreen />;
}
