import { useFocusEffect } from '@react-navigation/native';
import { Loader, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { prepareHome, resetToHome } from '@/app/navigation/home';
import { navigationService, whenRegistered } from '@/app/shared/navigation';
import { checkBiometry } from '@/app/shared/unlock';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';

/** Sends whoever has passed a gate to the right screen. It decides anew whenever it gains focus. */
export default function HomeLoader() {
  const styles = useThemeAwareObject(createStyles);
  const logged = useSelector((state: RootState) => state.app.logged);

  useFocusEffect(() => {
    let focused = true;
    const open = async (route: 'LoginPIN' | 'Onboarding' | 'Pin') => {
      await whenRegistered(route);
      if (focused) navigationService.navigateAndReset(route);
    };
    const openHome = async () => {
      if ((await prepareHome()) && focused) resetToHome();
    };
    const hasPin = store.dispatch(checkBiometry());
    if (!logged) open(hasPin ? 'LoginPIN' : 'Onboarding');
    else if (hasPin) openHome();
    else open('Pin');
    return () => {
      focused = false;
    };
  });

  return (
    <View style={styles.screen}>
      <Loader width={100} height={100} />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: theme.bg.base },
  });
