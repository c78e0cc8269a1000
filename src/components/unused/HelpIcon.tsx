import { useTranslation } from 'react-i18next';
import { Image, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { helpImg } from '@/assets/bitmaps/icons';

interface HelpIconProps {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The question mark at the right end of a header. New screens use `useInfoHeader`. */
export function HelpIcon({ onPress, style }: HelpIconProps) {
  const { t } = useTranslation();
  return (
    <Pressable
      role="button"
      aria-label={t('help')}
      android_ripple={{ borderless: true, radius: 20 }}
      onPress={() => onPress?.()}
      style={({ pressed }) => [styles.area, pressed && styles.pressed, style]}
    >
      <Image source={helpImg} resizeMode="contain" alt="" style={styles.image} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  area: { width: 44, height: 44, marginLeft: 'auto', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  image: { width: 25, height: 25 },
});
