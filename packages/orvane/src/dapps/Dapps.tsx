import { FlashList } from '@shopify/flash-list';
import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { host } from '../host';
import { SEGMENT_EVENTS } from '../ui/events';
import { ListSkeleton } from '../ui/ListSkeleton';
import { PagedListFooter } from '../ui/PagedListFooter';
import { CategoryTags } from './CategoryTags';
import { DappRow } from './DappRow';
import { type DappCategory, useGetDapps } from './directory';

const PAGE_SIZE = 20;

/** Screen with the whole directory of applications, by category. */
export default function Dapps() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const [category, setCategory] = useState<DappCategory>('ALL');
  /** Key of the list, so that selecting the same category again also starts the list from the top. */
  const [selectionCount, setSelectionCount] = useState(0);
  const { dapps, error, hasMore, nextPage, refresh } = useGetDapps({ category, limit: PAGE_SIZE });

  const handleSelect = (selected: DappCategory) => {
    if (selected === category) refresh();
    setCategory(selected);
    setSelectionCount(selectionCount + 1);
  };
  const handleEndReached = () => {
    if (hasMore) host.track(SEGMENT_EVENTS.SELECT_DAPP_PAGINATION, { category });
    nextPage.load();
  };

  return (
    <View style={styles.screen}>
      <CategoryTags selected={category} onSelect={handleSelect} />
      {!dapps && (error ? <host.LoadError onRetry={refresh} /> : <ListSkeleton rows={8} />)}
      {dapps && (
        <FlashList
          key={selectionCount}
          data={dapps}
          keyExtractor={({ name, website }, index) => `${name} ${website} ${index}`}
          showsVerticalScrollIndicator={false}
          renderItem={({ item }) => <DappRow dapp={item} category={category} style={styles.row} />}
          ListEmptyComponent={
            <TextView fontSize="BodyM" textColor="neutralLight">
              {t('orvane_mobile_there_is_no_information_available')}
            </TextView>
          }
          ListFooterComponent={<PagedListFooter page={nextPage} skeleton={<ListSkeleton rows={2} />} />}
          onEndReached={handleEndReached}
          onEndReachedThreshold={0.7}
        />
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space24H,
      paddingTop: Spacing.space8V,
      backgroundColor: theme.bg.base,
    },
    row: { marginBottom: Spacing.space8V },
  });
