import { FlashList } from '@shopify/flash-list';
import { NorvelaButton, NorvelaSvg, renderAllRowsProps, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { useRegisterLoadError } from '@/app/shared/shownLoadErrors';
import { Empty } from '@/assets/drawings/emptyStates';
import { SearchField } from '@/components/inputs/SearchField';
import { Page } from '@/components/Page';
import { RatesItem } from '@/components/prices/RatesItem';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { SkeletonRows } from '@/components/SkeletonRows';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { pricedCurrenciesSelector, usePricesLoad } from '@/money/prices/usePrice';
import { Tags } from '../components/Tags';
import { currencyAppliedForFilters, SpecialRateTags } from '../ratesFilter';

/** Screen with the prices of all currencies and their change over the last day. */
export default function Rates() {
  const [search, setSearch] = useState('');
  const [selectedTag, setSelectedTag] = useState<string>(SpecialRateTags.ALL);
  useNavigationHeaderTitle('quotations');
  useEffect(() => logEvent(viewEvent('view_prices')), []);
  return (
    <Page hasNoMargins>
      <View style={styles.search}>
        <SearchField value={search} onChange={setSearch} />
      </View>
      <Tags selectedTag={selectedTag} setSelectedTag={setSelectedTag} />
      <Currencies filters={{ selectedTag, search }} />
    </Page>
  );
}

const openCurrency = (currency: string) => {
  logEvent(actionEvent('select_prices_crypto', { crypto_currency: currency }));
  openRoute({ name: 'CryptoDetail', params: { currency } });
};

function Currencies({ filters }: { filters: { selectedTag: string; search: string } }) {
  const { state, retry } = usePricesLoad({ withCharts: true });
  const currencies = useSelector(pricedCurrenciesSelector);
  const [isRefreshing, setRefreshing] = useState(false);

  if (state === 'loading') return <CurrenciesSkeleton />;
  if (state === 'error') return <CurrenciesNotLoaded onRetry={retry} />;

  const visibleCurrencies = currencies.filter((currency) => currencyAppliedForFilters(currency, filters));
  const refresh = () => {
    setRefreshing(true);
    retry().finally(() => setRefreshing(false));
  };
  return (
    <FlashList
      {...renderAllRowsProps}
      data={visibleCurrencies}
      keyExtractor={({ ticker }) => ticker}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
      refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
      ListEmptyComponent={<EmptyList selectedTag={filters.selectedTag} />}
      renderItem={({ item }) => (
        <RatesItem ticker={item.ticker} onPress={openCurrency} hasChart showFavoriteIcon />
      )}
    />
  );
}

function CurrenciesNotLoaded({ onRetry }: { onRetry: () => unknown }) {
  const { t } = useTranslation();
  useRegisterLoadError();
  return (
    <View style={styles.unloaded}>
      <NorvelaSvg name="IllustrationWarning" width={132} height={132} />
      <TextView fontSize="SubheadlineM" fontType="Bold" nativeProps={{ role: 'alert' }}>
        {t('modular_home_module_error_text')}
      </TextView>
      <NorvelaButton buttonType="SECONDARY" buttonSize="LARGE" text={t('retry')} onPress={onRetry} />
    </View>
  );
}

const CurrenciesSkeleton = () => (
  <SkeletonRows heights={Array(10).fill(48)} borderRadius={12} style={styles.skeleton} />
);

function EmptyList({ selectedTag }: { selectedTag: string }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const isFavorites = selectedTag === SpecialRateTags.FAVORITES;
  return (
    <View style={styles.empty}>
      {isFavorites ? (
        <View style={[styles.favorites, { backgroundColor: theme.bg.primaryLightest }]}>
          <NorvelaSvg
            name="FavoriteCircle"
            width={50}
            height={50}
            color={{ fill: theme.textColor.primary }}
          />
        </View>
      ) : (
        <Empty />
      )}
      <TextView fontSize="SubheadlineL" fontType="Bold">
        {t(isFavorites ? 'quotations_favorites' : 'rates_empty_title')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('rates_empty_subtitle')}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  unloaded: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space16V,
    paddingHorizontal: Spacing.space20H,
  },
  search: { paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space12V },
  list: { paddingHorizontal: Spacing.space20H, paddingVertical: Spacing.space12V },
  skeleton: { padding: Spacing.space20H },
  empty: { alignItems: 'center', gap: 12, paddingTop: Spacing.space40V },
  favorites: { width: 96, height: 96, alignItems: 'center', justifyContent: 'center', borderRadius: 48 },
});
