import { HeaderButton, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Platform, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { playHaptic } from '@/platform/haptics';

interface HeaderControlProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

const withHaptic = (onPress: () => void) => () => {
  onPress();
  if (Platform.OS === 'ios') playHaptic('selection');
};

export function BackwardChevron({ onPress, style }: HeaderControlProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <HeaderButton
      name="ChevronLeft"
      fill={theme.textColor.neutralDarker}
      aria-label={t('back')}
      testID="btn-back-chevron"
      onPress={withHaptic(onPress)}
      style={style}
    />
  );
}

interface BackXProps extends HeaderControlProps {
  /** Makes the cross light, for dark and photo backgrounds. */
  opposite?: boolean;
}

/** Close button. It stands at the right end of its row, unless `style` overrides that. */
export function BackX({ opposite = false, onPress, style }: BackXProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <HeaderButton
      name="CloseCross"
      fill={opposite ? theme.gray[50] : theme.textColor.neutralDarker}
      aria-label={t('close')}
      testID="btn-back"
      onPress={withHaptic(onPress)}
      style={[styles.atEnd, style]}
    />
  );
}

const styles = StyleSheet.create({ atEnd: { marginLeft: 'auto' } });
