import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CircleSucces } from '@/assets/drawings/landings';

interface IndicatorsProps {
  data: readonly { text: string; description?: string; showImageIndicator?: boolean }[];
  itemContainerStyle?: StyleProp<ViewStyle>;
}

/** List of an offer's benefits. Lines with `showImageIndicator` have a tick. */
export function Indicators({ data, itemContainerStyle }: IndicatorsProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.list}>
      {data.map(({ text, description, showImageIndicator }) => (
        <View key={text} style={[styles.row, itemContainerStyle]}>
          <View style={[styles.marker, !showImageIndicator && styles.empty]}>
            {showImageIndicator && <CircleSucces width={30} height={30} />}
          </View>
          <View style={styles.texts}>
            <TextView fontSize="SubheadlineM" textAlign="Left">
              {text}
            </TextView>
            {description ? (
              <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
                {description}
              </TextView>
            ) : null}
          </View>
        </View>
      ))}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    list: { alignSelf: 'stretch' },
    row: { flexDirection: 'row', gap: Spacing.space12H, minHeight: 70 },
    marker: { width: 40, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
    empty: { backgroundColor: theme.bg.primaryLightest },
    texts: { flex: 1, gap: Spacing.space4V, paddingTop: Spacing.space8V, paddingBottom: Spacing.space12V },
  });
