import { ModalHost, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ComponentProps, ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

interface ModalNewProps extends Partial<Omit<ComponentProps<typeof ModalHost>, 'visible' | 'placement'>> {
  isVisible?: boolean;
  /** The backdrop or the back key was pressed. */
  onPress?: () => void;
  topImage?: ImageSourcePropType;
  /** Style of the card. */
  viewStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A card over the screen, for its caller to fill. */
export function ModalNew({
  isVisible = false,
  onPress,
  topImage,
  viewStyle,
  children,
  ...host
}: ModalNewProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <ModalHost visible={isVisible} onClose={() => onPress?.()} backdropOpacity={0.8} {...host}>
      <View style={[styles.card, viewStyle]}>
        {topImage && <Image source={topImage} resizeMode="contain" alt="" style={styles.image} />}
        {children}
      </View>
    </ModalHost>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      alignItems: 'center',
      maxHeight: '100%',
      paddingVertical: 40,
      paddingHorizontal: 20,
      borderRadius: 20,
      backgroundColor: theme.bg.neutralLightest,
    },
    image: { width: '60%', height: 160, marginBottom: 20 },
  });
