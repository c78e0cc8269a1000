import {
  NorvelaSkeleton,
  NorvelaSvg,
  NorvelaTag,
  Spacing,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { getRatesCategories } from '@/api/actions/ratesCategoriesActions';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { SpecialRateTags } from '../ratesFilter';

interface TagsProps {
  selectedTag: string;
  setSelectedTag: (tag: string) => void;
}

/** What the customer follows, everything, and the server's own categories. */
export function Tags({ selectedTag, setSelectedTag }: TagsProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useDispatch<AppDispatch>();
  const { data, isLoading } = useSelector((state: RootState) => state.ratesCategories);
  useEffect(() => {
    dispatch(getRatesCategories());
  }, [dispatch]);

  const categories = data ?? [];
  const choose = (tag: string) => {
    logEvent(actionEvent('select_prices_filter', { option: tag }));
    setSelectedTag(tag);
  };
  if (isLoading && !categories.length) return <TagsSkeleton />;
  const isFollowed = selectedTag === SpecialRateTags.FAVORITES;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.bar}
      contentContainerStyle={styles.tags}
    >
      <Pressable
        role="button"
        aria-label={t('quotations_favorites')}
        aria-selected={isFollowed}
        testID="rates-tag-FAVORITES"
        onPress={() => choose(SpecialRateTags.FAVORITES)}
        style={[styles.favorites, isFollowed && styles.chosen]}
      >
        <NorvelaSvg
          name={isFollowed ? 'FavoriteCircle' : 'Favorite'}
          width={20}
          height={20}
          color={{ fill: isFollowed ? theme.textColor.primaryDark : theme.textColor.neutralLight }}
        />
      </Pressable>
      {[SpecialRateTags.ALL, ...categories].map((tag) => (
        <NorvelaTag
          key={tag}
          type="Default"
          testID={`rates-tag-${tag}`}
          text={t(tag)}
          status={tag === selectedTag}
          onPress={() => choose(tag)}
        />
      ))}
    </ScrollView>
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

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    bar: { flexGrow: 0 },
    tags: { alignItems: 'center', gap: 8, minHeight: 44, paddingHorizontal: Spacing.space20H },
    favorites: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 22,
      borderColor: theme.stroke.neutralLighter,
    },
    chosen: { borderColor: theme.stroke.primary, backgroundColor: theme.bg.primaryLightest },
  });
