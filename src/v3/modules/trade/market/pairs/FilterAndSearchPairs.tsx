import { FlashList } from '@shopify/flash-list';
import { renderAllRowsProps, Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SearchField } from '@/components/inputs/SearchField';
import { LoadError } from '@/components/LoadError';
import type { LoadingOrErrorProps } from '@/components/LoadingOrError';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { SkeletonRows } from '@/components/SkeletonRows';
import { StaleMarketNotice } from '@/components/StaleMarketNotice';
import { haveCategories } from '@/money/market/market';
import { usePairFavorite, usePairsSummary, usePromotionalPairs } from '@/money/market/useMarket';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { NoPairs } from './NoPairs';
import { OrderCategoriesList } from './OrderCategoriesList';
import { CRIPTOCURRENCY_CODE, FAVORITE_CODE, getVisiblePairs, PROMOTIONAL_CODE } from './pairsModel';
import { RowCryptoCoins } from './RowCryptoCoins';
import { useLivePrices } from './useLivePrices';

interface FilterAndSearchPairsProps {
  handleSelectPair: (entry: PairSummary) => void;
}

/** List of all pairs with live prices, a search field and categories. */
export function FilterAndSearchPairs({ handleSelectPair }: FilterAndSearchPairsProps) {
  const { t } = useTranslation();
  const { pairSummary, loadedAt, loading, fetchPairsSummary } = usePairsSummary();
  const favorites = usePairFavorite();
  const promotions = usePromotionalPairs();
  const [search, setSearch] = useState('');
  const [category, setCategory] = useState(CRIPTOCURRENCY_CODE);
  const [isRefreshing, setRefreshing] = useState(false);
  const getPrice = useLivePrices(pairSummary, loadedAt);

  if (!pairSummary) {
    if (loading) return <FilterAndSearchPairsSkeleton />;
    return (
      <View style={styles.unloaded}>
        <LoadError onRetry={fetchPairsSummary} />
      </View>
    );
  }
  const filter = {
    category,
    search,
    favorites: favorites.favoritePairs,
    promotions: promotions.promotionalPairs,
  };
  const loadStates: Partial<Record<string, Pick<LoadingOrErrorProps, 'state' | 'retry'>>> = {
    [FAVORITE_CODE]: favorites,
    [PROMOTIONAL_CODE]: promotions,
  };
  return (
    <View style={styles.whole}>
      <View style={styles.search}>
        <SearchField value={search} onChange={setSearch} placeholder={t('zeltotrade_order_book_search')} />
      </View>
      <OrderCategoriesList
        filter={category}
        handleFilter={setCategory}
        hasCategories={haveCategories(pairSummary.map(({ pair }) => pair.base))}
      />
      <StaleMarketNotice style={styles.old} />
      <FlashList
        {...renderAllRowsProps}
        data={getVisiblePairs(pairSummary, filter)}
        extraData={getPrice}
        keyExtractor={({ pair }) => pair.code}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        refreshControl={
          <PullToRefresh
            refreshing={isRefreshing}
            onRefresh={() => {
              setRefreshing(true);
              fetchPairsSummary().finally(() => setRefreshing(false));
            }}
          />
        }
        ListEmptyComponent={<NoPairs {...loadStates[category]} />}
        renderItem={({ item }) => (
          <RowCryptoCoins item={item} price={getPrice(item)} handleSelectPair={handleSelectPair} />
        )}
      />
    </View>
  );
}

const FilterAndSearchPairsSkeleton = () => (
  <SkeletonRows heights={[44, ...Array(10).fill(48)]} gap={16} borderRadius={12} style={styles.skeleton} />
);

const styles = StyleSheet.create({
  whole: { flex: 1 },
  unloaded: { flex: 1, paddingHorizontal: Spacing.space20H },
  search: { paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space12V },
  old: { marginHorizontal: Spacing.space20H, marginTop: Spacing.space12V },
  list: { paddingHorizontal: Spacing.space20H, paddingVertical: Spacing.space12V },
  skeleton: { paddingHorizontal: Spacing.space20H },
});
