import {
  BaseModal,
  NorvelaButton,
  NorvelaTag,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { BackX } from '@/components/HeaderControls';
import {
  CARD_MOVEMENTS_DATA_DEFAULT_FILTERS as ALL,
  CARD_MOVEMENTS_DATA_FILTERS,
  type FilterSelection,
  isDefaultSelection,
  toggleTag,
} from './movementFilters';

interface CardMovementsFiltersProps {
  showFilters: boolean;
  handleOnPressFilter: () => void;
  setMovementsFilters: (selection: FilterSelection) => void;
}

/**
 * Full-screen dialog for choosing filters. It keeps its selection after it is closed, even if the customer
 * then removes some of the filters on the screen behind it.
 */
export function CardMovementsFilters({
  showFilters,
  handleOnPressFilter,
  setMovementsFilters,
}: CardMovementsFiltersProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const [selection, setSelection] = useState(ALL);
  const isDefault = isDefaultSelection(selection);

  const handleRestore = () => {
    setSelection(ALL);
    setMovementsFilters(ALL);
  };
  const handleClose = () => {
    // The button that applies filters is disabled for the default selection, so closing applies it.
    if (isDefault) handleRestore();
    handleOnPressFilter();
  };
  const handleShowResults = () => {
    setMovementsFilters(selection);
    handleOnPressFilter();
  };

  return (
    <BaseModal
      visible={showFilters}
      // The back button and Escape don't close this dialog.
      onClose={() => undefined}
      placement="screen"
      accessibilityLabel={t('filter_by')}
    >
      <SafeAreaView style={styles.page}>
        <View style={styles.header}>
          <View style={styles.side} />
          <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
            {t('filter_by')}
          </TextView>
          <BackX onPress={handleClose} style={styles.cross} />
        </View>
        <ScrollView contentContainerStyle={styles.body}>
          {CARD_MOVEMENTS_DATA_FILTERS.map((category) => (
            <View key={category.id} style={styles.category}>
              <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
                {t(category.titleKey)}
              </TextView>
              <View style={styles.tags}>
                {category.tags.map((tag) => (
                  <NorvelaTag
                    key={tag.tagId}
                    type={category.type === 'status' ? 'MultipleSelection' : 'Default'}
                    status={selection.includes(tag.tagId)}
                    text={t(tag.titleKey)}
                    onPress={() => setSelection(toggleTag(selection, category, tag))}
                  />
                ))}
              </View>
            </View>
          ))}
        </ScrollView>
        <View style={styles.footer}>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('zelto_card_movements_filters_button_show_results_title')}
            disabled={isDefault}
            testID="zelto-card-movements-filters-show-results-button"
            onPress={handleShowResults}
          />
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('zelto_card_movements_filters_restore')}
            disabled={isDefault}
            testID="zelto-card-movements-filters-restore-button"
            onPress={handleRestore}
          />
        </View>
      </SafeAreaView>
    </BaseModal>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: theme.bg.base },
    header: { minHeight: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    side: { width: 56 },
    cross: { width: 56, marginLeft: 0 },
    body: {
      paddingHorizontal: Spacing.space24H,
      paddingTop: Spacing.space8V,
      paddingBottom: Spacing.space24V,
      gap: Spacing.space24V,
    },
    category: { gap: Spacing.space12V },
    tags: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.space8H },
    footer: {
      padding: Spacing.space24H,
      gap: Spacing.space8V,
      borderTopLeftRadius: 20,
      borderTopRightRadius: 20,
      backgroundColor: theme.bg.neutralLightest,
    },
  });
