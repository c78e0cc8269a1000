import { NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useIsMarketStale } from '@/money/market/useLiveTopics';

interface StaleMarketNoticeProps {
  /** Translation key of the notice. The default text is about prices. */
  titleKey?: string;
  /** Whether refreshing the shown data has failed. */
  isError?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Notice that the shown market data isn't live. It disappears once the data is live again. */
export function StaleMarketNotice({
  titleKey = 'zeltotrade_prices_are_old',
  isError = false,
  style,
}: StaleMarketNoticeProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const isStale = useIsMarketStale();
  if (!isStale && !isError) return null;
  return (
    <View style={[styles.line, style]}>
      <NorvelaSvg name="Error" width={14} height={14} color={{ fill: theme.textColor.warningDark }} />
      <TextView
        fontSize="BodyS"
        textColor="warningDark"
        textAlign="Left"
        style={styles.text}
        nativeProps={{ accessibilityLiveRegion: 'polite' }}
      >
        {t(titleKey)}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1 },
});
