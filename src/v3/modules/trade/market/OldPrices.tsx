import { NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useIsMarketOld } from '@/money/market/useLiveTopics';

/** Says that what is shown is no longer live, until it is again. */
export function OldPrices({ style }: { style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  if (!useIsMarketOld()) return null;
  return (
    <View role="status" style={[styles.line, style]}>
      <NorvelaSvg name="Error" width={14} height={14} color={{ fill: theme.textColor.warningDark }} />
      <TextView fontSize="BodyS" textColor="warningDark" textAlign="Left" style={styles.text}>
        {t('zeltotrade_prices_are_old')}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1 },
});
