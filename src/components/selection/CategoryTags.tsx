import { NorvelaSvg, NorvelaTag, Spacing, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet } from 'react-native';

interface CategoryTag {
  code: string;
  text: string;
}

interface CategoryTagsProps {
  /** Code of the star, which is the first tag. */
  favorites: string;
  tags: readonly CategoryTag[];
  /** Code of the chosen tag: `favorites` or one of `tags`. */
  selected: string;
  onSelect: (code: string) => void;
  /** Prefix of the test IDs: each tag appends a hyphen and its code. */
  testID: string;
}

/** Filter above a list of prices: a star for the customer's favorites, then a tag for each category. */
export function CategoryTags({ favorites, tags, selected, onSelect, testID }: CategoryTagsProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const isFavoritesSelected = selected === favorites;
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
        // Phones read the first of these, browsers the second.
        accessibilityState={{ selected: isFavoritesSelected }}
        aria-pressed={isFavoritesSelected}
        testID={`${testID}-${favorites}`}
        onPress={() => onSelect(favorites)}
        style={[styles.favorites, isFavoritesSelected && styles.selected]}
      >
        <NorvelaSvg
          name={isFavoritesSelected ? 'FavoriteCircle' : 'Favorite'}
          width={18}
          height={18}
          color={{ fill: isFavoritesSelected ? theme.textColor.primaryDark : theme.textColor.neutralLight }}
        />
      </Pressable>
      {tags.map(({ code, text }) => (
        <NorvelaTag
          key={code}
          type="Default"
          testID={`${testID}-${code}`}
          text={text}
          status={code === selected}
          onPress={() => onSelect(code)}
        />
      ))}
    </ScrollView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    bar: { flexGrow: 0, flexShrink: 0 },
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
    selected: { borderColor: theme.transparent, backgroundColor: theme.bg.primaryLightest },
  });
