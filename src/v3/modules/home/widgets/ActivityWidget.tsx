import { NorvelaSkeleton, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { ApiFailure } from '@/api/request/answer';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { TransactionItem } from '@/components/movements/TransactionItem';
import { SectionTitle } from '@/components/SectionTitle';
import { SeeAll } from '@/components/SeeAll';
import { useLastMovements } from '@/money/transactions/lastMovements';
import { ModuleItem, type ModuleItemError } from '../frame/ModuleItem';
import { ModuleErrorTypes, ModuleName, type WidgetProps } from '../layout/moduleNames';

const ALL_MOVEMENTS = 'ActivityClass';

/** Widget with the customer's last transactions. */
export function ActivityWidgetAdapted({ position, size }: WidgetProps) {
  const { t } = useTranslation();
  const { data, isPending, isFetching, error, refetch } = useLastMovements();
  // After a lost connection, the last transactions stay, and so do the details that a customer is reading. A
  // 401 usually means that the session's renewal was lost.
  const isRefused = error instanceof ApiFailure && error.status !== undefined && error.status !== 401;
  const isError = !data || isRefused;

  const place = { position, size };
  const eventParams = { ...place, moduleName: ModuleName.Activity, errorType: ModuleErrorTypes.Backend };
  /** Replaces the error message if the customer has no transactions yet. */
  const empty: Partial<ModuleItemError> = {
    nameIcon: 'IllustrationEmptyStateMovements',
    title: t('module_activity_title'),
    buttonText: t('module_activity_text_button'),
    onPressRetrieve: isScreenAvailable('Rates') ? () => openRoute({ name: 'Rates' }) : undefined,
  };

  return (
    <ModuleItem
      type="Adapted"
      loaderProps={{ isLoading: isPending || (isError && isFetching), view: <ActivitySkeleton /> }}
      error={{
        showError: isError || !data?.length,
        eventParams,
        onPressRetrieve: () => refetch(),
        ...(!isError && empty),
      }}
    >
      <SectionTitle style={styles.title}>{t('home_widget_movements_title')}</SectionTitle>
      {data?.map((transaction) => (
        <TransactionItem
          key={transaction.id}
          transactionItem={transaction}
          hideStatus
          hideIconStatus
          onPressListener={() => {
            const { id: txn_id, txn_type, currency: currency_selected } = transaction;
            logEvent(
              actionEvent('select_module_movements', { txn_id, txn_type, currency_selected, ...place }),
            );
          }}
        />
      ))}
      {isScreenAvailable(ALL_MOVEMENTS) && (
        <SeeAll
          onPress={() => {
            logEvent(actionEvent('select_module_movements_all', place));
            openRoute({ name: ALL_MOVEMENTS });
          }}
        />
      )}
    </ModuleItem>
  );
}

/** Placeholder that is as high as the loaded list. */
function ActivitySkeleton() {
  return (
    <NorvelaSkeleton>
      <View style={styles.titleSkeleton} />
      <View style={styles.rowSkeleton} />
      <View style={styles.rowSkeleton} />
      <View style={styles.rowSkeleton} />
      {isScreenAvailable(ALL_MOVEMENTS) && <View style={styles.seeAllSkeleton} />}
    </NorvelaSkeleton>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: Spacing.space8V },
  titleSkeleton: { width: 120, height: 22, borderRadius: 6, marginBottom: Spacing.space8V },
  rowSkeleton: { height: 40, borderRadius: 10, marginVertical: 4 },
  seeAllSkeleton: { width: 56, height: 18, borderRadius: 6, marginTop: 14 },
});
