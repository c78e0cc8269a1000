import { FlashList } from '@shopify/flash-list';
import { Spacing, TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { EmptyState } from '../ui/EmptyState';
import { SEGMENT_EVENTS } from '../ui/events';
import { GridSkeleton } from './GridSkeleton';
import { NFTsItem } from './NFTsItem';
import { getPoapRows, type PoapEntry, type PoapRow, useGetAllPoaps } from './poaps';

/** The badges that the customer has collected, year by year. */
export function PoapsHome() {
  const { address } = useGetAccount();
  const { poaps, error, triggerPoaps } = useGetAllPoaps(address);
  const yearCount = new Set(poaps?.map(({ event }) => event.year)).size;
  useEffect(() => {
    const hasPoaps = yearCount > 0;
    host.screen(hasPoaps ? SEGMENT_EVENTS.VIEW_ORVANE_POAPS : SEGMENT_EVENTS.VIEW_ORVANE_POAPS_EMPTY);
  }, [yearCount]);

  if (!poaps)
    return (
      <View style={[styles.content, styles.fill]}>
        {error ? <host.LoadError onRetry={triggerPoaps} /> : <GridSkeleton />}
      </View>
    );
  return (
    <FlashList
      data={getPoapRows(poaps)}
      keyExtractor={(_, index) => String(index)}
      getItemType={(row) => ('year' in row ? 'year' : 'badges')}
      renderItem={({ item }) => <Row row={item} />}
      contentContainerStyle={styles.content}
      ListEmptyComponent={NoPoaps}
      refreshControl={<host.PullToRefresh onRefresh={triggerPoaps} />}
    />
  );
}

function Row({ row }: { row: PoapRow }) {
  if ('year' in row)
    return (
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.year} isHeading>
        {row.year}
      </TextView>
    );
  return (
    <View style={styles.row}>
      {row.badges.map((badge) => (
        <Badge key={badge.token_id} badge={badge} />
      ))}
      {row.badges.length === 1 && <View style={styles.emptyColumn} />}
    </View>
  );
}

function Badge({ badge: { token_id: id, event } }: { badge: PoapEntry }) {
  const openDetail = () => walletNavigation.open(SCREENS.POAP_DETAIL, { id });
  return (
    <NFTsItem
      name={event.name}
      picture={event.image_url}
      isBadge
      onPress={isScreenAvailable(SCREENS.POAP_DETAIL) ? openDetail : undefined}
    />
  );
}

function NoPoaps() {
  const { t } = useTranslation();
  return (
    <EmptyState
      icon="EmptyPoap"
      title={t('empty_poap_screen_title')}
      subtitle={t('empty_poap_screen_subtitle')}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: Spacing.space8H, paddingVertical: Spacing.space16V },
  year: { marginHorizontal: Spacing.space8H, marginBottom: Spacing.space12V },
  row: { flexDirection: 'row' },
  emptyColumn: { flex: 1, marginHorizontal: Spacing.space8H },
});
