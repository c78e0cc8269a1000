import { useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface ShutterButtonProps {
  onPress?: () => void;
  /** Greys out the button but doesn't disable it: `onPress` itself ignores a press while it is busy. */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function ShutterButton({ onPress, loading = false, style }: ShutterButtonProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const backgroundColor = loading ? theme.gray[400] : theme.gray[50];
  return (
    <Pressable
      role="button"
      aria-label={t('camera_take_photo')}
      aria-busy={loading}
      onPress={() => {
        onPress?.();
      }}
      style={({ pressed }) => [styles.disc, { backgroundColor }, pressed && styles.pressed, style]}
    >
      <View style={[styles.inner, { backgroundColor }]} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', width: 54, height: 54, borderRadius: 27 },
  pressed: { transform: [{ scale: 0.94 }] },
  inner: { width: 46, height: 46, borderRadius: 23, borderWidth: 6, borderColor: 'rgba(0, 0, 0, 0.6)' },
});
