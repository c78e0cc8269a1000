import { NorvelaSvg, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Platform, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { playHaptic } from '@/platform/haptics';

interface HeaderControlProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

interface IconControlProps extends HeaderControlProps {
  icon: 'ChevronLeft' | 'CloseCross';
  size: number;
  color: string;
  label: string;
  testID: string;
}

function IconControl({ icon, size, color, label, testID, onPress, style }: IconControlProps) {
  const press = () => {
    onPress();
    if (Platform.OS === 'ios') playHaptic('selection');
  };
  return (
    <Pressable testID={testID} role="button" aria-label={label} onPress={press} style={[styles.area, style]}>
      <NorvelaSvg name={icon} width={size} height={size} color={{ fill: color }} />
    </Pressable>
  );
}

export function BackwardChevron(props: HeaderControlProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <IconControl
      {...props}
      icon="ChevronLeft"
      size={16}
      color={theme.textColor.neutralDarker}
      label={t('back')}
      testID="btn-back-chevron"
    />
  );
}

interface BackXProps extends HeaderControlProps {
  /** Light, for dark and photo backgrounds. */
  opposite?: boolean;
}

/** It stands at the right end of its row, unless `style` says otherwise. */
export function BackX({ opposite = false, style, ...props }: BackXProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <IconControl
      {...props}
      icon="CloseCross"
      size={17}
      color={opposite ? theme.gray[50] : theme.textColor.neutralDarker}
      label={t('close')}
      testID="btn-back"
      style={[styles.atEnd, style]}
    />
  );
}

const styles = StyleSheet.create({
  area: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  atEnd: { marginLeft: 'auto' },
});
