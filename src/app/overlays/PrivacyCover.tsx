import { type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
// biome-ignore lint/plugin: this modal covers the screens until the lock does.
import { Modal, Platform, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { useIsPrivacyCoverShown } from '@/app/lock/appLock';
import { MenuLogo } from '@/assets/drawings/menuIcons';

/**
 * Hides the screens from the moment the customer leaves the application until it is known whether the PIN is
 * needed.
 */
export function PrivacyCover() {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  if (!useIsPrivacyCoverShown()) return null;
  const cover = (
    <View style={styles.cover} testID="privacy-cover">
      <MenuLogo width={96} height={96} fill={theme.textColor.primary} />
    </View>
  );
  // Modal screens of iOS and open dialogs lie above the application's own views.
  if (Platform.OS === 'ios') return <FullWindowOverlay>{cover}</FullWindowOverlay>;
  return (
    <Modal animationType="none" statusBarTranslucent navigationBarTranslucent>
      {cover}
    </Modal>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    cover: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.base,
    },
  });
