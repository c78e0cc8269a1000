import { FlashList } from '@shopify/flash-list';
import {
  NorvelaSkeleton,
  NorvelaSvg,
  NorvelaTag,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { SearchField } from '@/components/inputs/SearchField';
import { PagedListFooter } from '@/components/PagedListFooter';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { cardBasicInfoSelector } from '@/money/card/cardData';
import { CardLoadError } from '../components/CardLoadError';
import { CardMovementsDetailBottomSheet } from './CardMovementsDetailBottomSheet';
import { CardMovementsFilters } from './CardMovementsFilters';
import { CardMovementsRow } from './CardMovementsRow';
import { MovementsSkeleton } from './MovementsSkeleton';
import { getCardMovementKey } from './movement';
import {
  CARD_MOVEMENTS_DATA_DEFAULT_FILTERS,
  type FilterSelection,
  filterMovements,
  getActiveTags,
} from './movementFilters';
import { selectWithoutCashback, useCardTransactions } from './useCardTransactions';
import { useFilteredPaging } from './useFilteredPaging';
import { useMovementSheets } from './useMovementSheets';

/** Screen that lists the card's transactions, with a search and filters. */
export default function CardMovementsList() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  useScreenTitle(t('zelto_card_movements_title'));

  const query = useCardTransactions({ select: selectWithoutCashback });
  const sheets = useMovementSheets(useRouteParams('ZeltoCardMovements'));
  const physicalDigits = useSelector(cardBasicInfoSelector).card_request?.card?.last_four_digits;

  const [search, setSearch] = useState('');
  const [filters, setFilters] = useState(CARD_MOVEMENTS_DATA_DEFAULT_FILTERS);
  const [isFilterDialogOpen, setFilterDialogOpen] = useState(false);

  const filteredMovements = filterMovements(query.data.pages, {
    search,
    filters,
    physicalDigits,
    now: new Date(),
  });
  const paging = useFilteredPaging(query, filteredMovements);

  if (query.isLoading) return <CardMovementsListSkeleton />;
  if (query.isError) {
    return <CardLoadError text={t('couldnt_load_content')} onRetry={query.refetch} />;
  }

  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <SearchField
          value={search}
          onChange={setSearch}
          placeholder={t('zelto_card_movements_search_placeholder')}
        />
        <FilterButton
          isActive={getActiveTags(filters).length > 0}
          onPress={() => setFilterDialogOpen(true)}
        />
      </View>
      <AppliedFilters filters={filters} onChange={setFilters} />
      <FlashList
        testID="card-movements"
        // By default the visible rows stay in place when new transactions are inserted above them, and the
        // customer wouldn't see these.
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
        data={filteredMovements}
        keyExtractor={getCardMovementKey}
        renderItem={({ item }) => <CardMovementsRow hasLine movements={item} onPress={sheets.openMovement} />}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        refreshControl={
          <PullToRefresh
            refreshing={query.isRefetching && !query.isFetchingNextPage}
            onRefresh={() => query.refetch()}
          />
        }
        ListEmptyComponent={query.hasNextPage ? null : <NoMovements />}
        ListFooterComponent={<PagedListFooter page={paging.page} />}
        onEndReachedThreshold={0.2}
        {...paging.scrolling}
      />
      <CardMovementsFilters
        showFilters={isFilterDialogOpen}
        handleOnPressFilter={() => setFilterDialogOpen(false)}
        setMovementsFilters={setFilters}
      />
      <CardMovementsDetailBottomSheet {...sheets} />
    </View>
  );
}

function CardMovementsListSkeleton() {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.page}>
      <MovementsSkeleton>
        <NorvelaSkeleton>
          <View style={layout.searchSkeleton}>
            <View style={[layout.block, { flex: 1 }]} />
            <View style={[layout.block, { width: 44 }]} />
          </View>
        </NorvelaSkeleton>
      </MovementsSkeleton>
    </View>
  );
}

function FilterButton({ isActive, onPress }: { isActive: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('filter_by')}
      onPress={onPress}
      style={({ pressed }) => [
        layout.filterButton,
        isActive && { backgroundColor: theme.bg.primaryLighter },
        pressed && layout.pressed,
      ]}
    >
      <NorvelaSvg
        name="PageInfo"
        width={24}
        height={24}
        color={{ fill: theme.textColor[isActive ? 'primary' : 'neutralLight'] }}
      />
    </Pressable>
  );
}

interface AppliedFiltersProps {
  filters: FilterSelection;
  onChange: (filters: FilterSelection) => void;
}

/** The active filters. A press on a filter removes it. */
function AppliedFilters({ filters, onChange }: AppliedFiltersProps) {
  const { t } = useTranslation();
  const appliedTags = getActiveTags(filters);
  if (appliedTags.length === 0) return null;

  return (
    <View>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={layout.strip}
      >
        {appliedTags.map(({ tagId, titleKey }) => (
          <NorvelaTag
            key={tagId}
            type="MultipleSelection"
            status
            text={t(titleKey)}
            onPress={() => onChange(filters.filter((id) => id !== tagId))}
          />
        ))}
      </ScrollView>
    </View>
  );
}

function NoMovements() {
  const { t } = useTranslation();
  return (
    <View style={layout.empty}>
      <NorvelaSvg name="IllustrationEmptyStateMovements" width={160} height={160} />
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('zelto_card_movements_filter_empty_title')}
      </TextView>
    </View>
  );
}

const layout = StyleSheet.create({
  searchSkeleton: { flexDirection: 'row', gap: Spacing.space8H, marginBottom: Spacing.space12V },
  block: { height: 44, borderRadius: 12 },
  filterButton: {
    width: 44,
    height: 44,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.6 },
  strip: { gap: Spacing.space8H, paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space8V },
  empty: { alignItems: 'center', gap: Spacing.space12V, paddingTop: Spacing.space52V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: theme.bg.base },
    header: {
      height: 60,
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space8H,
      paddingLeft: Spacing.space24H,
      paddingRight: Spacing.space16H,
    },
    list: { paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
  });
