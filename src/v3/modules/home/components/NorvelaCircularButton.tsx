import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { MenuIcon } from '@/components/MenuIcon';

const ICON_SIZE = 24;

interface NorvelaCircularButtonProps {
  text: string;
  iconName?: string;
  iconUrl?: string;
  iconSize?: number;
  testId?: string;
  containerButtonStyle?: StyleProp<ViewStyle>;
  onHandlePress: () => void;
}

/** A way into an operation: an icon over its name, four to a row. */
export function NorvelaCircularButton({
  text,
  iconName,
  iconUrl,
  iconSize = ICON_SIZE,
  testId,
  containerButtonStyle,
  onHandlePress,
}: NorvelaCircularButtonProps) {
  const dispatch = useDispatch();
  const styles = useThemeAwareObject(createStyles);
  const press = () => {
    // Operations begin with the stable token until the customer chooses another currency.
    dispatch(setData({ ticker: SpecialCoins.ZQD, name: SpecialCoins.ZQD }));
    onHandlePress();
  };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={text}
      testID={testId}
      onPress={press}
      style={({ pressed }) => [styles.button, containerButtonStyle, pressed && styles.pressed]}
    >
      <View style={styles.tile}>
        <MenuIcon name={iconName} uri={iconUrl} size={iconSize} />
      </View>
      <TextView fontSize="BodyS" fontType="Medium" textColor="neutralDark" nativeProps={{ numberOfLines: 2 }}>
        {text}
      </TextView>
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    button: { width: '25%', alignItems: 'center', gap: Spacing.space8V, paddingHorizontal: 2 },
    pressed: { opacity: 0.6 },
    tile: {
      width: 50,
      height: 50,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 21,
      backgroundColor: theme.bg.primaryLighter,
    },
  });
