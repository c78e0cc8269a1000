import { Spacing, TextView, useTheme } from '@zelto/norvela';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { Image, ScrollView, StyleSheet } from 'react-native';
import { pnlGraph } from '@/assets/bitmaps/landings';
import { normalizeVertical } from '@/styles/scaling';

/** Screen that announces charts of the customer's profits and losses, which aren't available yet. */
export default function PnlPreview() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { base, primaryLightest, primaryLighter, primary } = theme.bg;
  return (
    <ScrollView style={{ backgroundColor: base }} contentContainerStyle={styles.page}>
      <LinearGradient colors={[base, primaryLightest, primaryLighter, primary]} style={styles.picture}>
        <Image source={pnlGraph} resizeMode="contain" style={styles.image} />
      </LinearGradient>
      <TextView fontSize="HeadelineM" fontType="Bold" style={styles.text} isHeading>
        {t('pnl_preview_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left" style={styles.text}>
        {t('pnl_preview_description')}
      </TextView>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: Spacing.space24V },
  picture: {
    height: normalizeVertical(420),
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: 32,
    borderBottomRightRadius: 32,
  },
  image: { width: '100%', height: '100%' },
  text: { marginTop: Spacing.space24V, marginHorizontal: Spacing.space24H },
});
