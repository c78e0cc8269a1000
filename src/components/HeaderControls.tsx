import { NorvelaSvg, type TextColorKey, useTheme } from '@zelto/norvela';
import { Platform, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { i18n } from '@/i18n/i18n';
import { playHaptic } from '@/platform/haptics';

interface HeaderControlProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

interface IconControlProps extends HeaderControlProps {
  icon: 'ChevronLeft' | 'CloseCross';
  size: number;
  color: TextColorKey;
  label: string;
  testID: string;
}

function IconControl({ icon, size, color, label, testID, onPress, style }: IconControlProps) {
  const { theme } = useTheme();
  const press = () => {
    onPress();
    if (Platform.OS === 'ios') playHaptic('selection');
  };
  return (
    <Pressable testID={testID} role="button" aria-label={label} onPress={press} style={[styles.area, style]}>
      <NorvelaSvg name={icon} width={size} height={size} color={{ fill: theme.textColor[color] }} />
    </Pressable>
  );
}

export function BackwardChevron(props: HeaderControlProps) {
  return (
    <IconControl
      {...props}
      icon="ChevronLeft"
      size={16}
      color="neutralDarker"
      label={i18n.t('back')}
      testID="btn-back-chevron"
    />
  );
}

/** `opposite` is for dark and photo backgrounds. */
export function BackX({ opposite = false, ...props }: HeaderControlProps & { opposite?: boolean }) {
  return (
    <IconControl
      {...props}
      icon="CloseCross"
      size={17}
      color={opposite ? 'neutralLighter' : 'neutralDarker'}
      label={i18n.t('close')}
      testID="btn-back"
    />
  );
}

const styles = StyleSheet.create({
  area: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
