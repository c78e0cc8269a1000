import { TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useGetAccount } from '../core/account';
import { useUser } from '../core/user';

/** The wallet's panel. */
export default function HomeScreen() {
  const styles = useThemeAwareObject(createStyles);
  const { address } = useGetAccount();
  const { selectedChain } = useUser();
  return (
    <SafeAreaView style={styles.screen}>
      <TextView fontType="Bold">{selectedChain.name}</TextView>
      <TextView fontSize="BodyM">{address}</TextView>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: theme.bg.base } });
