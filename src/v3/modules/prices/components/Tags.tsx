import { NorvelaSkeleton, Spacing } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getRatesCategories } from '@/api/actions/ratesCategoriesActions';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { CategoryTags } from '@/components/selection/CategoryTags';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SpecialRateTags } from '../ratesFilter';

interface TagsProps {
  selectedTag: string;
  setSelectedTag: (tag: string) => void;
}

/** Filter tags of the price list: favourites, all, and the server's categories. */
export function Tags({ selectedTag, setSelectedTag }: TagsProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { data, isLoading } = useSelector((state: RootState) => state.ratesCategories);
  useEffect(() => {
    dispatch(getRatesCategories());
  }, [dispatch]);

  const categories = data ?? [];
  if (isLoading && !categories.length) return <TagsSkeleton />;

  const handleSelect = (tag: string) => {
    logEvent(actionEvent('select_prices_filter', { option: tag }));
    setSelectedTag(tag);
  };
  return (
    <CategoryTags
      testID="rates-tag"
      favorites={SpecialRateTags.FAVORITES}
      tags={[SpecialRateTags.ALL, ...categories].map((tag) => ({ code: tag, text: t(tag) }))}
      selected={selectedTag}
      onSelect={handleSelect}
    />
  );
}

const TagsSkeleton = () => (
  <NorvelaSkeleton>
    <View style={skeleton.row}>
      {[44, 72, 96, 84].map((width) => (
        <View key={width} style={[skeleton.tag, { width }]} />
      ))}
    </View>
  </NorvelaSkeleton>
);

const skeleton = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, height: 44, paddingHorizontal: Spacing.space20H },
  tag: { height: 36, borderRadius: 18 },
});
