import { FlashList } from '@shopify/flash-list';
import {
  Loader,
  NorvelaButton,
  NorvelaSkeleton,
  NorvelaSvg,
  NorvelaTag,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '@/app/shared/navigation';
import { TransactionItem } from '@/components/movements/TransactionItem';
import { TransactionItemDetail } from '@/components/movements/TransactionItemDetail';
import { Page } from '@/components/Page';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { Unloaded } from '@/components/Unloaded';
import type { Transaction } from '@/store/slices/transactions';
import { actionLabelKeys } from '../actionLabels';
import { ModalFilter } from '../components/ModalFilter';
import { useActivityTransactions } from '../useActivityTransactions';

/** All movements of the customer, by currency and by type. */
export default function ActivityClass() {
  const { currency, id } = useRouteParams('ActivityClass') ?? {};
  // The open screen may be led to another currency or movement: the list begins anew, without its filters.
  return <Activity key={`${currency} ${id}`} />;
}

function Activity() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const params = useRouteParams('ActivityClass');
  const activity = useActivityTransactions(params?.currency);
  const { filters, setFilters, transactions } = activity;
  const [isFiltering, setFiltering] = useState(false);
  const linked = activity.firstTransactions.find(({ id }) => String(id) === String(params?.id));

  if (activity.isLoadingFirstTransactions) return <ActivitySkeleton />;
  if (activity.hasFailed) {
    return (
      <Page>
        <Unloaded onRetry={activity.getFirstTransactions} />
      </Page>
    );
  }
  return (
    <Page isFlush>
      <FlashList
        data={transactions}
        keyExtractor={({ id }) => String(id)}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        onEndReached={activity.getMoreTransactions}
        refreshControl={<PullToRefresh refreshing={false} onRefresh={activity.getFirstTransactions} />}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <TransactionItem transactionItem={item} />
          </View>
        )}
        ListHeaderComponent={
          <View style={styles.header}>
            <View style={styles.title}>
              <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
                {[t('my_movements'), params?.currency].filter(Boolean).join(' ')}
              </TextView>
              <NorvelaButton
                buttonType="TERTIARY"
                buttonSize="SMALL"
                iconOnly
                accessibilityLabel={t('filters')}
                icon={(_size, fill) => <NorvelaSvg name="PageInfo" width={24} height={24} color={{ fill }} />}
                onPress={() => setFiltering(true)}
              />
            </View>
            <View style={styles.tags}>
              {filters.currency && !params?.currency && (
                <NorvelaTag
                  type="Input"
                  status
                  text={filters.currency}
                  onPress={() => setFilters({ ...filters, currency: undefined })}
                />
              )}
              {filters.action && (
                <NorvelaTag
                  type="Input"
                  status
                  text={t(actionLabelKeys[filters.action] ?? '').toUpperCase()}
                  onPress={() => setFilters({ ...filters, action: undefined })}
                />
              )}
            </View>
          </View>
        }
        ListEmptyComponent={
          <View style={styles.empty}>
            <NorvelaSvg name="IllustrationEmptyStateMovements" width={148} height={148} />
            <TextView fontSize="SubheadlineM">{t('no_movements')}</TextView>
          </View>
        }
        ListFooterComponent={
          transactions.length > 0 ? (
            <View style={styles.footer}>
              {activity.isLoadingMore && <Loader width={40} height={40} />}
              {activity.hasMoreFailed && !activity.isLoadingMore && (
                <NorvelaButton
                  buttonType="TEXT_LINK"
                  buttonSize="LARGE"
                  text={t('retry')}
                  onPress={activity.getMoreTransactions}
                />
              )}
              {activity.isEnd && (
                <TextView fontSize="BodyS" textColor="neutralLight">
                  {t('activity_there_are_no_more_transactions')}
                </TextView>
              )}
            </View>
          ) : null
        }
      />
      {linked && <LinkedMovement key={linked.id} transaction={linked} />}
      <ModalFilter
        visible={isFiltering}
        filters={filters}
        canChangeCurrency={!params?.currency}
        setFilters={setFilters}
        onClose={() => setFiltering(false)}
      />
    </Page>
  );
}

/** The movement for which the customer has come, wherever it stands in the list. */
function LinkedMovement({ transaction }: { transaction: Transaction }) {
  const [isOpen, setOpen] = useState(true);
  return <TransactionItemDetail show={isOpen} onClose={() => setOpen(false)} transactionItem={transaction} />;
}

const ROWS = Array.from({ length: 10 }, (_, index) => index);

function ActivitySkeleton() {
  return (
    <Page>
      <NorvelaSkeleton>
        <View style={skeleton.title} />
        {ROWS.map((row) => (
          <View key={row} style={skeleton.row} />
        ))}
      </NorvelaSkeleton>
    </Page>
  );
}

const skeleton = StyleSheet.create({
  title: { width: 140, height: 28, borderRadius: 8, marginBottom: Spacing.space16V },
  row: { height: 48, borderRadius: 12, marginBottom: 12 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    list: { paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space24V },
    header: { gap: 8, paddingBottom: 8 },
    title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    row: { paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: theme.stroke.neutralLighter },
    empty: { alignItems: 'center', gap: 16, padding: Spacing.space24V },
    footer: { height: 50, alignItems: 'center', justifyContent: 'center' },
  });
