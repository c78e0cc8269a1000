import { useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { FlashlightOff, FlashlightOn } from '@/assets/drawings/camera';

interface FlashlightButtonProps {
  onPress?: () => void;
  on?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function FlashlightButton({ onPress, on = false, style }: FlashlightButtonProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const Drawing = on ? FlashlightOn : FlashlightOff;
  return (
    <Pressable
      role="switch"
      aria-label={t('camera_flashlight')}
      aria-checked={on}
      hitSlop={7}
      onPress={onPress}
      style={({ pressed }) => [
        styles.disc,
        { backgroundColor: theme.gray[900] },
        pressed && styles.pressed,
        style,
      ]}
    >
      <Drawing width={25} height={25} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', width: 30, height: 30, borderRadius: 15 },
  pressed: { opacity: 0.6 },
});
