import { useFocusEffect } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { consumePendingLink } from '@/app/links/pendingLink';
import { prepareHome, resetToHome } from '@/app/navigation/home';
import { navigationService, waitForRoute } from '@/app/shared/navigation';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { checkBiometry } from '@/app/shared/unlock';
import { chooseFirstRoute } from '@/app/startup/firstRoute';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';

/** Loading screen after a login or an unlock. Chooses the next screen whenever it gains focus. */
export default function HomeLoader() {
  const logged = useSelector((state: RootState) => state.app.logged);

  useFocusEffect(() => {
    let isFocused = true;
    const openFirstRoute = async () => {
      const route = store.dispatch(chooseFirstRoute());
      await waitForRoute(route);
      if (isFocused) navigationService.navigateAndReset(route);
    };
    const openHome = async () => {
      const isSignedIn = await prepareHome();
      if (isSignedIn && isFocused) resetToHome(consumePendingLink());
    };
    if (logged && store.dispatch(checkBiometry())) openHome();
    else openFirstRoute();
    return () => {
      isFocused = false;
    };
  });

  return <LoadingScreen />;
}
