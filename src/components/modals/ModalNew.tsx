import { BaseModal, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ComponentProps, ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

interface ModalNewProps extends Partial<Omit<ComponentProps<typeof BaseModal>, 'visible' | 'placement'>> {
  isVisible?: boolean;
  /** Called when the backdrop or the back key is pressed. */
  onPress?: () => void;
  topImage?: ImageSourcePropType;
  /** Style of the card. */
  viewStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Dialog in the form of a card, with the caller's content. */
export function ModalNew({
  isVisible = false,
  onPress,
  topImage,
  viewStyle,
  children,
  ...modalProps
}: ModalNewProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <BaseModal visible={isVisible} onClose={() => onPress?.()} backdropOpacity={0.8} {...modalProps}>
      {/* Scrolls on small screens and with large type: some cards can be closed only by their button. */}
      <ScrollView
        style={styles.card}
        contentContainerStyle={[styles.content, viewStyle]}
        alwaysBounceVertical={false}
        keyboardShouldPersistTaps="handled"
      >
        {topImage && <Image source={topImage} resizeMode="contain" alt="" style={styles.image} />}
        {children}
      </ScrollView>
    </BaseModal>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      flexGrow: 0,
      maxHeight: '90%',
      borderRadius: 20,
      backgroundColor: theme.bg.neutralLightest,
    },
    content: { alignItems: 'center', paddingVertical: 40, paddingHorizontal: 20 },
    image: { width: '60%', height: 160, marginBottom: 20 },
  });
