import { NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { LoadError } from '@/components/LoadError';
import type { LoadingOrErrorProps } from '@/components/LoadingOrError';
import { SkeletonRows } from '@/components/SkeletonRows';

/** Shown instead of an empty list: no pair matches, or the pairs of the category aren't loaded. */
export function NoPairs({ state = 'success', retry }: Partial<LoadingOrErrorProps>) {
  const { t } = useTranslation();
  if (state === 'loading') return <SkeletonRows heights={[48, 48, 48]} gap={16} />;
  if (state === 'error' && retry) return <LoadError onRetry={retry} />;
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
