import { Spacing, TextView } from '@zelto/norvela';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SingleLineText } from '@/components/SingleLineText';
import { withPercentSign } from '@/lib/core/numberFormats';
import { useChangeColors } from '@/styles/useChangeColors';

interface DescriptionRowProps {
  title: string;
  description: string | { text: string; trailingVariation: number | string };
  /** Whether the description is bold and coloured: green for a purchase, red for a sale. */
  isOperation?: boolean | null;
  isBuy?: boolean | null;
  style?: StyleProp<ViewStyle>;
}

/** Row with one detail of an order: its name and its value. */
export function DescriptionRow({
  title,
  description,
  isBuy = null,
  isOperation = null,
  style,
}: DescriptionRowProps) {
  const text =
    typeof description === 'string'
      ? description
      : `${description.text} (${withPercentSign(String(description.trailingVariation))})`;
  const changeColors = useChangeColors();
  const sideColor = isBuy ? changeColors.gain : changeColors.loss;
  return (
    <View style={[styles.row, style]}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.title}>
        {title}
      </TextView>
      <SingleLineText
        fontSize="BodyM"
        fontType={isOperation ? 'Bold' : 'Regular'}
        textColor={isOperation ? sideColor : 'neutralDark'}
        textAlign="Right"
        style={styles.description}
      >
        {text}
      </SingleLineText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H, minHeight: 24 },
  title: { flexShrink: 1, minWidth: '30%' },
  description: { flex: 1 },
});
