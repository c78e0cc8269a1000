import { BottomSheet, NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { containsText } from '@/lib/core/strings';
import { SearchField } from './SearchField';

export interface SheetOption {
  label: string;
  value: string;
  /** False for a heading in the list, which can't be chosen. */
  enabled: boolean;
}

interface OptionsSheetProps {
  isOpen: boolean;
  title?: string;
  /** Names a sheet without a title for screen readers. */
  label?: string;
  items: readonly SheetOption[];
  value: string;
  /** Receives an empty text if the user closes the list without a choice. */
  onSelect: (value: string) => void;
  /** Adds a search by code or name, for long lists. */
  searchable?: boolean;
}

/** Digits are searched only in the value (a code), letters also in the label. */
function matchesSearch(search: string, { label, value }: SheetOption): boolean {
  const hasOnlyDigits = /^\d*$/.test(search.trim());
  const searchedTexts = hasOnlyDigits ? [value] : [value, label];
  return searchedTexts.some((text) => containsText(text, search));
}

/** Bottom sheet with a list of options. */
export function OptionsSheet({
  isOpen,
  title,
  label,
  items,
  value,
  onSelect,
  searchable = false,
}: OptionsSheetProps) {
  const [search, setSearch] = useState('');
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <BottomSheet
      isList
      show={isOpen}
      onClose={() => onSelect('')}
      title={title}
      accessibilityLabel={title ? undefined : label}
    >
      {searchable && (
        <View style={styles.search}>
          <SearchField value={search} onChange={setSearch} />
        </View>
      )}
      <FlatList
        data={searchable ? items.filter((item) => matchesSearch(search, item)) : items}
        keyboardShouldPersistTaps="handled"
        keyExtractor={(item) => item.value}
        renderItem={({ item }) => {
          const isSelected = item.value === value;
          return (
            <Pressable
              testID={`select-option-${item.value}`}
              role="option"
              aria-selected={isSelected}
              disabled={!item.enabled}
              onPress={() => onSelect(item.value)}
              style={({ pressed }) => [styles.option, pressed && styles.pressed]}
            >
              <TextView
                fontSize="SubheadlineM"
                fontType={isSelected ? 'Bold' : 'Regular'}
                textAlign="Left"
                textColor={item.enabled ? 'neutralDarker' : 'disabled'}
                style={styles.text}
              >
                {item.label}
              </TextView>
              {isSelected && value !== '' && (
                <NorvelaSvg name="Check" width={18} height={18} color={{ fill: theme.textColor.primary }} />
              )}
            </Pressable>
          );
        }}
      />
    </BottomSheet>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    pressed: { opacity: 0.6 },
    text: { flex: 1 },
    search: { height: 44, marginBottom: 12 },
    option: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      minHeight: 50,
      borderBottomWidth: 0.5,
      borderBottomColor: theme.stroke.neutralLighter,
    },
  });
