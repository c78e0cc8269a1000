import { FontType, useTheme } from '@zelto/norvela';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Close } from '@/assets/drawings/controls';
import { Button } from '../buttons/Button';

interface FilterButtonProps {
  text: string;
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
}

/** Chip for an active filter. A press removes the filter. */
export function FilterButton({ text, onPress, containerStyle, buttonStyle }: FilterButtonProps) {
  const { theme } = useTheme();
  const color = theme.textColor.primary;
  return (
    <View style={[styles.row, containerStyle]}>
      <Button
        id={`btn-filter-${text}`}
        small
        lilaBackground
        onPress={onPress}
        style={[styles.chip, { borderColor: color }, buttonStyle]}
      >
        <Text allowFontScaling={false} style={[styles.text, { color }]}>
          {text}
        </Text>
        <Close width={16} height={16} stroke={color} />
      </Button>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', alignItems: 'flex-start' },
  chip: { alignSelf: 'flex-start', borderWidth: 1 },
  text: { fontFamily: FontType.Regular, fontSize: 14 },
});
