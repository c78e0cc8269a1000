import { type TextColorKey, type Theme, useTheme } from '@zelto/norvela';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SingleLineText } from '../SingleLineText';

interface BadgeProps {
  text: string;
  error: boolean;
  /** Neutral: neither success nor error. */
  empty: boolean;
  style?: StyleProp<ViewStyle>;
}

function getColors({ error, empty }: BadgeProps, { bg }: Theme): { background: string; text: TextColorKey } {
  if (empty) return { background: bg.primaryLight, text: 'primary' };
  return error
    ? { background: bg.errorLighter, text: 'error' }
    : { background: bg.successLight, text: 'successDark' };
}

/** Pill-shaped label with a status. */
export function Badge(props: BadgeProps) {
  const { theme } = useTheme();
  const colors = getColors(props, theme);
  return (
    <View style={[styles.pill, { backgroundColor: colors.background }, props.style]}>
      <SingleLineText fontSize="BodyS" fontType="Bold" textColor={colors.text}>
        {props.text}
      </SingleLineText>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    height: 25,
    paddingHorizontal: 12,
    borderRadius: 20,
  },
});
