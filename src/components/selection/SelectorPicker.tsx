import {
  BaseModal,
  Loader,
  SearchBar,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactNode, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, SectionList, type SectionListInstance, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackX } from '../HeaderControls';
import { AlphabetStrip } from './AlphabetStrip';
import { CheckMark } from './CheckMark';
import { createIsSelected, getDisplayText, getInitial, type SelectorRecord } from './selectorRecord';

export interface PickerListProps<Item extends SelectorRecord> {
  /** One list of items for each of the `sectionTitles`. */
  data: readonly (readonly Item[])[];
  sectionTitles: readonly string[];
  selected?: Item;
  loading?: boolean;
  /** Shows a search field in each section's header. The caller filters `data`. */
  search?: boolean;
  onSearch?: (text: string) => void;
  /** Shows a strip of letters that scrolls the first section, which has to be in alphabetical order. */
  alphabet?: boolean;
  /** Shows the rows as radio buttons, so that the chosen one is marked. */
  isRadioType?: boolean;
  stickySectionHeadersEnabled?: boolean;
}

interface SelectorPickerProps<Item extends SelectorRecord> extends PickerListProps<Item> {
  isVisible: boolean;
  title?: string;
  onSelect: (item: Item) => void;
  onClose: () => void;
}

/** Bottom sheet with the items to choose from. */
export function SelectorPicker<Item extends SelectorRecord>({
  isVisible,
  title,
  onSelect,
  onClose,
  ...listProps
}: SelectorPickerProps<Item>) {
  return (
    <BaseModal visible={isVisible} onClose={onClose} placement="bottom" accessibilityLabel={title}>
      <PickerWindow>
        <BackX onPress={onClose} style={styles.close} />
        {listProps.loading ? (
          <View style={styles.list}>
            <Loader />
          </View>
        ) : (
          <Sections {...listProps} onSelect={onSelect} />
        )}
      </PickerWindow>
    </BaseModal>
  );
}

/**
 * Reads the safe area within the dialog, which covers the whole window. That of a screen below a header has
 * no inset at the top.
 */
function PickerWindow({ children }: { children: ReactNode }) {
  const { theme } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.window, { backgroundColor: theme.bg.base, marginTop: top, paddingBottom: bottom }]}>
      {children}
    </View>
  );
}

function Sections<Item extends SelectorRecord>({
  data,
  sectionTitles,
  selected,
  search = false,
  onSearch,
  alphabet = false,
  isRadioType = false,
  stickySectionHeadersEnabled = false,
  onSelect,
}: PickerListProps<Item> & { onSelect: (item: Item) => void }) {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  // One for each section. Kept here, because a header that is scrolled away may be unmounted.
  const [searchTexts, setSearchTexts] = useState<readonly string[]>([]);
  const listRef = useRef<SectionListInstance>(null);

  const isSelected = createIsSelected(data.flat(), selected);
  const sections = sectionTitles.map((title, index) => ({ title, index, data: data[index] ?? [] }));
  const initials = alphabet ? (data[0] ?? []).map(getInitial) : [];

  const handleSearch = (index: number, text: string) => {
    setSearchTexts(Object.assign([...searchTexts], { [index]: text }));
    onSearch?.(text);
  };
  const scrollToLetter = (letter: string) => {
    // The header of the section counts as item 0.
    const itemIndex = initials.indexOf(letter) + 1;
    listRef.current?.scrollToLocation({ sectionIndex: 0, itemIndex, animated: false });
  };

  const sectionList = (
    <SectionList
      ref={listRef}
      // A list can only scroll to rows that have been rendered.
      initialNumToRender={alphabet ? initials.length : undefined}
      sections={sections}
      style={styles.list}
      keyboardShouldPersistTaps="handled"
      stickySectionHeadersEnabled={stickySectionHeadersEnabled}
      keyExtractor={(item, index) => `${index}-${getDisplayText(item)}`}
      renderSectionHeader={({ section: { title, index } }) => (
        <View style={[styles.header, themedStyles.header]}>
          <TextView fontSize="SubheadlineM" isHeading>
            {title}
          </TextView>
          {search && (
            <View style={styles.search}>
              <SearchBar
                isIcon
                inputProps={{
                  value: searchTexts[index] ?? '',
                  placeholder: t('search'),
                  autoCorrect: false,
                  onChangeText: (text) => handleSearch(index, text),
                }}
              />
            </View>
          )}
        </View>
      )}
      renderItem={({ item }) => (
        <Pressable
          testID={`btn-selector-item-${item.text ?? getDisplayText(item)}`}
          role={isRadioType ? 'radio' : 'button'}
          aria-checked={isRadioType ? isSelected(item) : undefined}
          onPress={() => onSelect(item)}
          style={({ pressed }) => [styles.row, themedStyles.row, pressed && styles.pressed]}
        >
          {item.image}
          {isRadioType && <CheckMark checked={isSelected(item)} style={styles.mark} />}
          <TextView fontSize="BodyM" textAlign="Left" style={styles.text}>
            {getDisplayText(item)}
          </TextView>
        </Pressable>
      )}
    />
  );
  if (!alphabet) return sectionList;
  return (
    <View style={styles.besideLetters}>
      {sectionList}
      <AlphabetStrip letters={[...new Set(initials)]} onLetter={scrollToLetter} />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    header: { backgroundColor: theme.bg.base },
    row: { borderBottomColor: theme.stroke.neutralLighter },
  });

const styles = StyleSheet.create({
  window: { flex: 1, borderTopLeftRadius: 16, borderTopRightRadius: 16, overflow: 'hidden' },
  close: { alignSelf: 'flex-end', margin: Spacing.space8H },
  list: { flex: 1 },
  besideLetters: { flex: 1, flexDirection: 'row' },
  header: { gap: 12, paddingVertical: 12, paddingHorizontal: 24 },
  search: { height: 44 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 50,
    paddingHorizontal: 25,
    borderBottomWidth: 0.5,
  },
  pressed: { opacity: 0.5 },
  mark: { width: 14, height: 14, borderRadius: 7 },
  text: { flex: 1 },
});
