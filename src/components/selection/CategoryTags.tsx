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
  chosen: string;
  onChoose: (code: string) => void;
  /** Prefix of the test IDs: each tag appends a hyphen and its code. */
  testID: string;
}

/** Filter above a list of prices: a star for the customer's favorites, then a tag for each category. */
export function CategoryTags({ favorites, tags, chosen, onChoose, testID }: CategoryTagsProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const isMarked = chosen === favorites;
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
        testID={`${testID}-${favorites}`}
        onPress={() => onChoose(favorites)}
        style={[styles.favorites, isMarked && styles.chosen]}
      >
        <NorvelaSvg
          name={isMarked ? 'FavoriteCircle' : 'Favorite'}
          width={18}
          height={18}
          color={{ fill: isMarked ? theme.textColor.primaryDark : theme.textColor.neutralLight }}
        />
      </Pressable>
      {tags.map(({ code, text }) => (
        <NorvelaTag
          key={code}
          type="Default"
          testID={`${testID}-${code}`}
          text={text}
          status={code === chosen}
          onPress={() => onChoose(code)}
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
    chosen: { borderColor: theme.transparent, backgroundColor: theme.bg.primaryLightest },
  });
