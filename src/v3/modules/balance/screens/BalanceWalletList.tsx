import { FlashList } from '@shopify/flash-list';
import { Spacing } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { isOffered } from '@/app/shared/offeredRoutes';
import { Page } from '@/components/Page';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { EnumBalanceViews } from '@/money/balances/balanceViews';
import { useGetBalancesWallet } from '@/money/balances/useGetBalancesWallet';
import { balanceRows } from '../balanceRows';
import { BalanceWalletSkeleton } from '../components/BalanceWalletSkeleton';
import { BalanceRowView, keyOf } from '../components/list/BalanceRowView';

/** What can be traded, and what is invested, currency by currency. */
export default function BalanceWalletList() {
  const { data, isLoading, isFetching, fetchBalancesWallet } = useGetBalancesWallet();
  const [isExpanded, setExpanded] = useState(false);
  useNavigationHeaderTitle('wallet_tab_bar');
  useEffect(() => logEvent(viewEvent('view_balance_wallet')), []);
  if (isLoading) {
    return (
      <Page>
        <BalanceWalletSkeleton />
      </Page>
    );
  }
  const rows = balanceRows(data, {
    view: EnumBalanceViews.Wallet,
    isExpanded,
    hasDefiScreen: isOffered('Defi'),
  });
  return (
    <Page isFlush>
      <FlashList
        data={rows}
        keyExtractor={keyOf}
        getItemType={({ kind }) => kind}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={<PullToRefresh refreshing={isFetching} onRefresh={fetchBalancesWallet} />}
        renderItem={({ item }) => (
          <BalanceRowView row={item} currency={data.requestedIn} onToggle={() => setExpanded(!isExpanded)} />
        )}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
});
