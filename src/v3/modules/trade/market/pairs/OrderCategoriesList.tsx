import { useQuery } from '@tanstack/react-query';
import { NorvelaSvg, NorvelaTag, Spacing, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { fetchCategories } from '@/money/market/market';
import { CRIPTOCURRENCY_CODE, FAVORITE_CODE, PROMOTIONAL_CODE } from './pairsModel';

interface OrderCategoriesListProps {
  /** The chosen category. */
  filter: string;
  handleFilter: (code: string) => void;
}

/** What narrows the pairs. Without the market's own categories the others stay. */
export function OrderCategoriesList({ filter, handleFilter }: OrderCategoriesListProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { data: categories = [] } = useQuery({ queryKey: ['tradeCategories'], queryFn: fetchCategories });
  const [first, ...others] = categories;
  const tags = [
    { code: CRIPTOCURRENCY_CODE, name: t('all') },
    ...(first ? [first] : []),
    { code: PROMOTIONAL_CODE, name: t('zeltotrade_pairs_promotional') },
    ...others,
  ];
  const isMarked = filter === FAVORITE_CODE;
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
        aria-label={t('favorites')}
        aria-pressed={isMarked}
        testID="trade-category-favorites"
        onPress={() => handleFilter(FAVORITE_CODE)}
        style={[styles.favorites, isMarked && styles.chosen]}
      >
        <NorvelaSvg
          name={isMarked ? 'FavoriteCircle' : 'Favorite'}
          width={18}
          height={18}
          color={{ fill: isMarked ? theme.textColor.primaryDark : theme.textColor.neutralLight }}
        />
      </Pressable>
      {tags.map(({ code, name }) => (
        <NorvelaTag
          key={code}
          type="Default"
          testID={`trade-category-${code}`}
          text={name}
          status={code === filter}
          onPress={() => handleFilter(code)}
        />
      ))}
    </ScrollView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    bar: { flexGrow: 0 },
    tags: { alignItems: 'center', gap: 8, minHeight: 44, paddingHorizontal: Spacing.space20H },
    favorites: {
      width: 44,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: theme.stroke.neutralLighter,
      backgroundColor: theme.bg.neutralLightest,
    },
    chosen: { borderColor: theme.transparent, backgroundColor: theme.bg.primaryLightest },
  });
