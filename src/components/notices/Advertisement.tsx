import { TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { transactionLooks } from '@/store/constants/transactionStates';
import { CloseIconButton } from './CloseIconButton';

interface AdvertisementProps {
  advertisementText: string;
  advertisementTextTwo?: string;
  /** In smaller type. */
  advertisementSubText?: string;
  isVisible?: boolean;
  onPress?: () => void;
  /** `transactionLooks.YELLOW_COLOR` makes the notice a warning. */
  color?: string;
  exitCross?: boolean;
  exitOnPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Notice within the content of a screen. */
export function Advertisement({
  advertisementText,
  advertisementTextTwo,
  advertisementSubText,
  isVisible = true,
  onPress,
  color,
  exitCross = false,
  exitOnPress,
  style,
}: AdvertisementProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  if (!isVisible) return null;

  const isWarning = color === transactionLooks.YELLOW_COLOR;
  const crossColor = isWarning ? theme.stroke.warning : theme.stroke.primaryLight;
  return (
    <View style={styles.place}>
      <Pressable
        testID="advert"
        role={onPress ? 'button' : undefined}
        disabled={!onPress}
        onPress={() => onPress?.()}
        style={({ pressed }) => [
          styles.strip,
          exitCross && styles.besideCross,
          style,
          isWarning ? styles.warning : styles.notice,
          pressed && styles.pressed,
        ]}
      >
        {advertisementText ? (
          <TextView fontSize="BodyM" textColor="neutralDark" textAlign="Left">
            {advertisementText}
          </TextView>
        ) : null}
        {advertisementTextTwo ? (
          <TextView fontSize="BodyM" textColor="primary" textAlign="Left">
            {advertisementTextTwo}
          </TextView>
        ) : null}
        {advertisementSubText ? (
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {advertisementSubText}
          </TextView>
        ) : null}
      </Pressable>
      {exitCross && <CloseIconButton color={crossColor} onPress={() => exitOnPress?.()} />}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    place: { width: '100%' },
    strip: { gap: 4, padding: 14, borderWidth: 1, borderRadius: 12 },
    besideCross: { paddingRight: 44 },
    notice: { borderColor: theme.stroke.primaryLight, backgroundColor: theme.bg.primaryLightest },
    warning: { borderColor: theme.stroke.warning, backgroundColor: theme.bg.warningLight },
    pressed: { opacity: 0.7 },
  });
