import { FlashList } from '@shopify/flash-list';
import { NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { PagedListFooter } from '@/components/PagedListFooter';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { SkeletonRows } from '@/components/SkeletonRows';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { trackTradeView } from '../tradeAccountEvents';
import { CardOrder } from './CardOrder';
import { OrderFilterTags } from './OrderFilterTags';
import { useZeltoTradeOrders } from './useZeltoTradeOrders';

/** Screen with every order that the customer has placed on the trading market. */
export default function ZeltoTradeOrders() {
  useNavigationHeaderTitle('zeltotrade_orders_title');
  useEffect(() => trackTradeView('view_zeltotrade_orders'), []);
  return (
    <Page hasNoMargins>
      <OrderFilterTags />
      <History />
    </Page>
  );
}

function History() {
  const orders = useZeltoTradeOrders();
  if (orders.isLoading) return <OrdersSkeleton />;
  if (orders.isError) {
    return (
      <View style={styles.unloaded}>
        <LoadError onRetry={orders.retry} />
      </View>
    );
  }
  return (
    <FlashList
      testID="trade-orders"
      data={orders.data}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <CardOrder order={item} handleOnPress={orders.handleOnPress} />}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
      refreshControl={<PullToRefresh refreshing={orders.refreshing} onRefresh={orders.onRefresh} />}
      onEndReachedThreshold={0.2}
      onEndReached={orders.nextPage.load}
      ListEmptyComponent={orders.nextPage.hasMore ? null : <NoOrders />}
      ListFooterComponent={<PagedListFooter page={orders.nextPage} />}
    />
  );
}

/** Fills the screen if there are no orders. */
export function NoOrders() {
  const { t } = useTranslation();
  return (
    <View style={styles.empty}>
      <NorvelaSvg name="IllustrationEmptyStateMovements" width={180} height={180} />
      <TextView fontSize="SubheadlineM" textColor="neutralLight">
        {t('zeltotrade_orders_empty_state')}
      </TextView>
    </View>
  );
}

const OrdersSkeleton = () => (
  <View style={[styles.list, styles.skeleton]}>
    <SkeletonRows heights={Array(5).fill(168)} gap={Spacing.space12V} borderRadius={12} />
  </View>
);

const styles = StyleSheet.create({
  list: { paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space24V },
  skeleton: { flex: 1, overflow: 'hidden' },
  unloaded: { flex: 1, paddingHorizontal: Spacing.space20H },
  empty: { alignItems: 'center', gap: Spacing.space12V, paddingTop: Spacing.space52V },
});
