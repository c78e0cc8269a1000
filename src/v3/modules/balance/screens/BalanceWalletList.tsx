import { FlashList } from '@shopify/flash-list';
import { Spacing } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useGetBalancesWallet } from '@/money/balances/useGetBalancesWallet';
import { BalanceWalletSkeleton } from '../components/BalanceWalletSkeleton';
import { getBalanceRowKey } from '../components/list/BalanceRowView';
import { WalletListRowView } from '../components/list/WalletListRowView';
import { getWalletListRows } from '../walletList';

/** Screen that lists the currencies of the wallet and the investments in DeFi. */
export default function BalanceWalletList() {
  const { data: balances, state, retry, isFetching, fetchBalancesWallet } = useGetBalancesWallet();
  const [isExpanded, setExpanded] = useState(false);
  useNavigationHeaderTitle('wallet_tab_bar');
  useEffect(() => logEvent(viewEvent('view_balance_wallet')), []);

  if (state === 'error') return <LoadingOrError state={state} retry={retry} />;
  if (state === 'loading') {
    return (
      <Page>
        <BalanceWalletSkeleton />
      </Page>
    );
  }
  return (
    <Page hasNoMargins>
      <FlashList
        data={getWalletListRows(balances, isExpanded)}
        keyExtractor={getBalanceRowKey}
        getItemType={({ kind }) => kind}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={<PullToRefresh refreshing={isFetching} onRefresh={fetchBalancesWallet} />}
        renderItem={({ item }) => <WalletListRowView row={item} onToggle={() => setExpanded(!isExpanded)} />}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
});
