import { getWhiteTextColor, PlatformModal, Spacing, TextView, useTheme } from '@zelto/norvela';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

interface CameraLoadingModalProps {
  title?: string;
  isVisible?: boolean;
}

export function CameraLoadingModal({ title = '', isVisible = false }: CameraLoadingModalProps) {
  const white = getWhiteTextColor(useTheme().themeType);
  return (
    <PlatformModal
      transparent
      visible={isVisible}
      animationType="fade"
      statusBarTranslucent
      accessibilityLabel={title}
    >
      <View style={styles.cover} role="progressbar" aria-busy>
        <ActivityIndicator size="large" color="white" />
        <TextView fontSize="SubheadlineM" textColor={white}>
          {title}
        </TextView>
      </View>
    </PlatformModal>
  );
}

const styles = StyleSheet.create({
  cover: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space16V,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
});
