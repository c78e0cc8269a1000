import {
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { NorvelaIconsList } from './NorvelaIconsList';

interface NorvelaCircularButtonProps {
  text: string;
  /** As the server names it; an unknown one draws nothing. */
  iconName?: string;
  /** Address of an icon that the application doesn't hold. */
  iconUrl?: string;
  iconSize?: number;
  /** Height of the tile. */
  size?: number;
  testId?: string;
  containerButtonStyle?: StyleProp<ViewStyle>;
  onHandlePress: () => void;
}

/** A shortcut: an icon on a round tile over its name. Four of them fill a row. */
export function NorvelaCircularButton({
  text,
  iconName = '',
  iconUrl,
  iconSize = 24,
  size = 50,
  testId,
  containerButtonStyle,
  onHandlePress,
}: NorvelaCircularButtonProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useDispatch();
  const press = () => {
    // An operation that asks for no currency begins with the stable token.
    dispatch(setData({ ticker: 'ZQD', name: 'ZQD' }));
    onHandlePress();
  };
  return (
    <Pressable role="button" testID={testId} onPress={press} style={[styles.button, containerButtonStyle]}>
      <View style={[styles.tile, { height: size }]}>
        {NorvelaIconsList[iconName]?.render(theme, iconSize) ?? (
          <NorvelaSvg
            // A name outside the set draws nothing.
            name={iconName as NorvelaSvgName}
            uri={iconUrl}
            width={iconSize}
            height={iconSize}
            color={{ fill: theme.textColor.primary }}
          />
        )}
      </View>
      <TextView fontSize="BodyS" fontType="Medium" textAlign="Center" nativeProps={{ numberOfLines: 2 }}>
        {text}
      </TextView>
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    button: { width: '25%', alignItems: 'center', gap: Spacing.space8V, paddingHorizontal: Spacing.space4H },
    tile: {
      width: 50,
      borderRadius: 21,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLightest,
    },
  });
