import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Image, Platform, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { useCovered } from '@/app/lock/appLock';
import { zeltoLogo } from '@/assets/bitmaps/brand';

/** Hides the screens from the moment somebody leaves until it is clear whether he must unlock them. */
export function PrivacyCover() {
  const styles = useThemeAwareObject(createStyles);
  if (!useCovered()) return null;
  const cover = (
    <View style={styles.cover} testID="privacy-cover">
      <Image source={zeltoLogo} style={styles.logo} resizeMode="contain" />
    </View>
  );
  // Modal screens of iOS lie above the application's own views.
  return Platform.OS === 'ios' ? <FullWindowOverlay>{cover}</FullWindowOverlay> : cover;
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    cover: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.base,
    },
    logo: { width: 120, height: 120 },
  });
