import { useNavigation } from '@react-navigation/native';
import { FlashList } from '@shopify/flash-list';
import {
  HeaderButton,
  Loader,
  type NextPage,
  NorvelaButton,
  NorvelaSkeleton,
  NorvelaSvg,
  NorvelaTag,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useLayoutEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '@/app/shared/navigation';
import { customHeader } from '@/app/shared/screens/headers';
import { LoadError } from '@/components/LoadError';
import { TransactionItem } from '@/components/movements/TransactionItem';
import { TransactionItemDetail } from '@/components/movements/TransactionItemDetail';
import { Page } from '@/components/Page';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import type { Transaction } from '@/store/slices/transactions';
import { actionLabelKeys } from '../actionLabels';
import { ModalFilter } from '../components/ModalFilter';
import { useActivityTransactions } from '../useActivityTransactions';

/** Screen with the customer's transactions, which can be filtered by currency and type. */
export default function ActivityClass() {
  const { currency, id } = useRouteParams('ActivityClass') ?? {};
  // A link can open this screen with another currency or transaction while it is shown. The new key then
  // resets the list and its filters.
  return <Activity key={`${currency} ${id}`} />;
}

function Activity() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const navigation = useNavigation();
  const params = useRouteParams('ActivityClass');
  const activity = useActivityTransactions(params?.currency);
  const { filters, setFilters, transactions, nextPage } = activity;
  const [isFilterOpen, setFilterOpen] = useState(false);

  const linkedTransaction = activity.firstTransactions.find(({ id }) => String(id) === String(params?.id));
  const canChangeCurrency = !params?.currency;
  const hasList = !activity.isLoadingFirstTransactions && !activity.isError;
  const title = [t('my_movements'), params?.currency].filter(Boolean).join(' ');

  useLayoutEffect(() => {
    const headerRightComponent = () =>
      hasList && (
        <HeaderButton
          name="PageInfo"
          fill={theme.textColor.primary}
          aria-label={t('filters')}
          onPress={() => setFilterOpen(true)}
        />
      );
    navigation.setOptions(customHeader({ title, headerRightComponent }));
  }, [navigation, title, hasList, theme, t]);

  if (activity.isLoadingFirstTransactions) return <ActivitySkeleton />;
  if (activity.isError) {
    return (
      <Page>
        <LoadError onRetry={activity.getFirstTransactions} />
      </Page>
    );
  }
  return (
    <Page hasNoMargins>
      <FlashList
        data={transactions}
        keyExtractor={({ id }) => String(id)}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        onEndReached={nextPage.load}
        // Never `refreshing`, because the skeleton replaces the list while the transactions are reloaded.
        refreshControl={<PullToRefresh onRefresh={activity.getFirstTransactions} />}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <TransactionItem transactionItem={item} />
          </View>
        )}
        ListHeaderComponent={
          <View style={styles.tags}>
            {filters.currency && canChangeCurrency && (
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
        }
        ListEmptyComponent={
          nextPage.hasMore ? null : (
            <View style={styles.empty}>
              <NorvelaSvg name="IllustrationEmptyStateMovements" width={148} height={148} />
              <TextView fontSize="SubheadlineM">{t('no_movements')}</TextView>
            </View>
          )
        }
        ListFooterComponent={
          transactions.length > 0 || nextPage.hasMore ? <ListFooter nextPage={nextPage} /> : null
        }
      />
      {linkedTransaction && <LinkedTransaction key={linkedTransaction.id} transaction={linkedTransaction} />}
      <ModalFilter
        visible={isFilterOpen}
        filters={filters}
        canChangeCurrency={canChangeCurrency}
        setFilters={setFilters}
        onClose={() => setFilterOpen(false)}
      />
    </Page>
  );
}

/** The state of the next page: a loader, a button to retry, or a text at the end of the list. */
function ListFooter({ nextPage }: { nextPage: NextPage }) {
  const { t } = useTranslation();
  return (
    <View style={layout.footer}>
      {nextPage.isLoading && <Loader width={40} height={40} />}
      {nextPage.isError && !nextPage.isLoading && (
        <NorvelaButton buttonType="TEXT_LINK" buttonSize="LARGE" text={t('retry')} onPress={nextPage.load} />
      )}
      {!nextPage.hasMore && (
        <TextView fontSize="BodyS" textColor="neutralLight">
          {t('activity_there_are_no_more_transactions')}
        </TextView>
      )}
    </View>
  );
}

/**
 * Opens the details of the transaction whose id is in the route's parameters. The details open only if the
 * transaction is on the first page of the list.
 */
function LinkedTransaction({ transaction }: { transaction: Transaction }) {
  const [isOpen, setOpen] = useState(true);
  return <TransactionItemDetail show={isOpen} onClose={() => setOpen(false)} transactionItem={transaction} />;
}

const SKELETON_ROWS = Array.from({ length: 10 }, (_, index) => index);

function ActivitySkeleton() {
  return (
    <Page>
      <NorvelaSkeleton>
        {SKELETON_ROWS.map((row) => (
          <View key={row} style={layout.skeletonRow} />
        ))}
      </NorvelaSkeleton>
    </Page>
  );
}

const layout = StyleSheet.create({
  footer: { height: 50, alignItems: 'center', justifyContent: 'center' },
  skeletonRow: { height: 48, borderRadius: 12, marginBottom: 12 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    list: { paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space24V },
    tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingBottom: 8 },
    row: { paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: theme.stroke.neutralLighter },
    empty: { alignItems: 'center', gap: 16, padding: Spacing.space24V },
  });
