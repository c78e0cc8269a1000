import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLabel } from '../../labels';
import type { Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { IconButton } from '../IconButton';
import { Loader } from '../Loader/Loader';
import { BaseModal, type BaseModalProps } from '../ModalHost/BaseModal';
import { useStateFromProp } from '../useStateFromProp';

const LOADER_SIZE = 100;

export interface ModalProps extends Partial<Omit<BaseModalProps, 'visible' | 'style'>> {
  /** The dialog opens and closes when this changes. The customer can also close it while this stays true. */
  show?: boolean;
  /** Called after the customer has closed the dialog by its close button, its backdrop or the back button. */
  onClose?: () => void;
  showLoading?: boolean;
  /** Style of the content. */
  style?: StyleProp<ViewStyle>;
}

export function Modal({
  show = false,
  onClose,
  showLoading = false,
  children,
  style,
  backdropColor,
  ...rest
}: ModalProps) {
  const { theme } = useTheme();
  const getLabel = useLabel();
  const styles = useThemeAwareObject(createStyles);
  const [isVisible, setVisible] = useStateFromProp(show);
  const [isLoading, setLoading] = useStateFromProp(showLoading);

  const close = () => {
    setVisible(false);
    setLoading(false);
    onClose?.();
  };

  return (
    <BaseModal
      visible={isVisible}
      onClose={close}
      backdropColor={backdropColor ?? theme.bg.overlay}
      backdropOpacity={1}
      {...rest}
    >
      <View style={styles.card}>
        <View style={styles.closeRow}>
          <IconButton
            name="CloseCross"
            size={15}
            fill={theme.textColor.neutralDarker}
            aria-label={getLabel('close')}
            onPress={close}
          />
        </View>
        <View style={[styles.content, style]}>{children}</View>
        {isLoading && <Loader width={LOADER_SIZE} height={LOADER_SIZE} backgroundColor={theme.transparent} />}
      </View>
    </BaseModal>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      minHeight: 370,
      borderRadius: 22,
      backgroundColor: theme.bg.neutralLightest,
    },
    closeRow: {
      height: 30,
      marginHorizontal: Spacing.space20H,
      paddingTop: Spacing.space20V,
      alignItems: 'flex-start',
    },
    content: { marginTop: 10, alignItems: 'center' },
  });
