import { FlashList } from '@shopify/flash-list';
import { CheckBox, NorvelaSegmentedButton, NorvelaSkeleton, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { useInfoHeader } from '@/app/shared/screens/useInfoHeader';
import { EmptyStateWallet } from '@/assets/drawings/emptyStates';
import { SearchField } from '@/components/inputs/SearchField';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { StaleMarketNotice } from '@/components/StaleMarketNotice';
import { getPrecision } from '@/lib/core/amountField';
import { useRedirectIfPresentationShown } from '../../market/home/useRedirectIfPresentationShown';
import { trackTrade, trackTradeView } from '../tradeAccountEvents';
import { BalanceCard } from './BalanceCard';
import { BalanceItem } from './BalanceItem';
import { BottomSheetBalanceInfo } from './BottomSheetBalanceInfo';
import { useZeltoTradeBalances } from './useZeltoTradeBalances';

/** Screen with the balances of the trading account. */
export default function ZeltoTradeBalances() {
  const { t } = useTranslation();
  const [isInfoVisible, setInfoVisible] = useState(false);
  useInfoHeader({
    title: t('zeltotrade_navigation_my_balance_title'),
    label: t('zeltotrade_dashboard_bottomsheet_title'),
    onPress: () => {
      trackTrade('select_zeltotrade_balance_info');
      setInfoVisible(true);
    },
  });
  useEffect(() => trackTradeView('view_zeltotrade_balance'), []);
  const { shouldShowPresentationModule } = useRedirectIfPresentationShown();
  useEffect(() => {
    if (shouldShowPresentationModule) navigationService.navigate('ZeltoTradePresentationTrade');
  }, [shouldShowPresentationModule]);
  const account = useZeltoTradeBalances();
  const { currencies, reference, tab, setTab, filteredCurrencies } = account;

  if (account.state === 'loading') return <BalancesSkeleton />;
  if (account.state === 'error') {
    return (
      <Page>
        <LoadError onRetry={account.retry} />
      </Page>
    );
  }

  const getDecimals = (currency = '') => currencies?.[currency]?.decimal_places ?? getPrecision(currency);
  return (
    <Page hasNoMargins>
      <BottomSheetBalanceInfo
        informativeModal={isInfoVisible}
        handlePressCloseInformativeModal={() => setInfoVisible(false)}
      />
      <FlashList
        data={filteredCurrencies}
        extraData={[tab, reference, currencies]}
        keyExtractor={({ currency_code }) => currency_code}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        refreshControl={<PullToRefresh refreshing={account.refreshing} onRefresh={account.onRefresh} />}
        ListHeaderComponent={
          <View style={styles.head}>
            <StaleMarketNotice titleKey="zeltotrade_balance_is_old" isError={account.isError} />
            <BalanceCard {...account} decimals={getDecimals(reference)} />
            <Tabs tab={tab} setTab={setTab} />
            <SearchField
              value={account.search}
              onChange={account.setSearch}
              placeholder={t('zeltotrade_order_book_search')}
            />
            {tab === 'available' && (
              <CheckBox
                defaultValue={account.shouldHideEmpty}
                onPress={account.setShouldHideEmpty}
                text={t('zeltotrade_balances_hide_empty_balances')}
              />
            )}
          </View>
        }
        ListEmptyComponent={
          <View style={styles.empty}>
            <EmptyStateWallet />
            <TextView fontSize="SubheadlineM" textColor="neutralLight">
              {t('zeltotrade_balances_empty_balances')}
            </TextView>
          </View>
        }
        renderItem={({ item }) => (
          <BalanceItem
            item={item}
            tab={tab}
            decimals={getDecimals(item.currency_code)}
            reference={reference}
            referenceDecimals={getDecimals(reference)}
          />
        )}
      />
    </Page>
  );
}

type Account = ReturnType<typeof useZeltoTradeBalances>;

function Tabs({ tab, setTab }: Pick<Account, 'tab' | 'setTab'>) {
  const { t } = useTranslation();
  return (
    <NorvelaSegmentedButton
      size="Small"
      testID="balance-segmented-button"
      data={[
        {
          title: t('zeltotrade_sell_available'),
          onFocus: tab === 'available',
          onPress: () => setTab('available'),
        },
        {
          title: t('zeltotrade_balance_use_balance'),
          onFocus: tab === 'inUse',
          onPress: () => setTab('inUse'),
        },
      ]}
    />
  );
}

function BalancesSkeleton() {
  return (
    <Page>
      <NorvelaSkeleton>
        <View style={[styles.block, { height: 132 }]} />
        <View style={[styles.block, { height: 44 }]} />
        {['a', 'b', 'c', 'd', 'e', 'f'].map((row) => (
          <View key={row} style={[styles.block, { height: 56 }]} />
        ))}
      </NorvelaSkeleton>
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space24V },
  head: { gap: Spacing.space16V, marginBottom: Spacing.space8V },
  empty: { alignItems: 'center', gap: Spacing.space12V, paddingTop: Spacing.space24V },
  block: { borderRadius: 12, marginTop: Spacing.space12V },
});
