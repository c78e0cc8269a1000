import { NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

/** Nothing that the customer has looked for. */
export function NoPairs() {
  const { t } = useTranslation();
  return (
    <View style={styles.empty}>
      <NorvelaSvg name="IllustrationEmptyStateQuotes" width={140} height={140} />
      <TextView fontSize="SubheadlineM" textColor="neutralLight">
        {t('zeltotrade_order_book_empty_state')}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: Spacing.space12V, paddingTop: Spacing.space24V },
});
