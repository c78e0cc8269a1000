import { NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { OptionsSheet } from '@/components/inputs/OptionsSheet';
import { SelectorPicker } from '@/components/selection/SelectorPicker';
import { getDisplayText, matchesSearch, type SelectorRecord } from '@/components/selection/selectorRecord';

interface ChoiceFieldProps<Item extends SelectorRecord> {
  label: string;
  /** Title of the list. By default the label. */
  listTitle?: string;
  options: readonly Item[];
  selected?: Item;
  /** Shown until something is selected. By default "Select". */
  placeholder?: string;
  onSelect: (item: Item) => void;
  disabled?: boolean;
  /** Adds a search field, for long lists. The list then fills the whole screen. */
  search?: boolean;
  testID?: string;
}

/** Form field that looks like a text field, but opens a list over the form to select the value from. */
export function ChoiceField<Item extends SelectorRecord>({
  label,
  listTitle = label,
  options,
  selected,
  placeholder,
  onSelect,
  search = false,
  disabled = false,
  testID,
}: ChoiceFieldProps<Item>) {
  const [isOpen, setOpen] = useState(false);
  const [searchText, setSearchText] = useState('');

  const setListOpen = (isListOpen: boolean) => {
    setSearchText('');
    setOpen(isListOpen);
  };
  const handleSelect = (item?: Item) => {
    setListOpen(false);
    if (item) onSelect(item);
  };

  return (
    <>
      <FieldButton
        label={label}
        selected={selected}
        placeholder={placeholder}
        disabled={disabled}
        isOpen={isOpen}
        testID={testID}
        onPress={() => setListOpen(true)}
      />
      {search ? (
        <SelectorPicker
          isVisible={isOpen}
          title={listTitle}
          data={[options.filter((option) => matchesSearch(option, searchText))]}
          sectionTitles={[listTitle]}
          selected={selected}
          search
          onSearch={setSearchText}
          stickySectionHeadersEnabled
          onSelect={handleSelect}
          onClose={() => setListOpen(false)}
        />
      ) : (
        <OptionsSheet
          isOpen={isOpen}
          title={listTitle}
          items={options.map((option) => ({
            label: getDisplayText(option),
            value: getDisplayText(option),
            enabled: true,
          }))}
          value={selected ? getDisplayText(selected) : ''}
          onSelect={(text) => handleSelect(options.find((option) => getDisplayText(option) === text))}
        />
      )}
    </>
  );
}

interface FieldButtonProps {
  label: string;
  selected?: SelectorRecord;
  placeholder?: string;
  disabled: boolean;
  isOpen: boolean;
  onPress: () => void;
  testID?: string;
}

function getTextColors({ disabled, isEmpty }: { disabled: boolean; isEmpty: boolean }) {
  if (disabled) return { label: 'disabled', value: 'disabled' } as const;
  if (isEmpty) return { label: 'neutralDark', value: 'neutralLight' } as const;
  return { label: 'successDark', value: 'neutralDarker' } as const;
}

/** The field in the form: its label and the selected value. A press opens the list. */
function FieldButton({
  label,
  selected = {},
  placeholder,
  disabled,
  isOpen,
  onPress,
  testID,
}: FieldButtonProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const text = getDisplayText(selected);
  const textColors = getTextColors({ disabled, isEmpty: !text });
  return (
    <Pressable
      testID={testID}
      role="combobox"
      aria-label={label}
      aria-expanded={isOpen}
      // For native screen readers only. In browsers, they read the value from the content.
      accessibilityValue={{ text }}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.field,
        text && !disabled ? styles.selected : undefined,
        pressed && styles.pressed,
      ]}
    >
      <TextView fontSize="BodyS" textAlign="Left" textColor={textColors.label}>
        {label}
      </TextView>
      <View style={styles.row}>
        {selected.image}
        <TextView
          fontSize="SubheadlineM"
          textAlign="Left"
          textColor={textColors.value}
          style={styles.text}
          nativeProps={{ numberOfLines: 1 }}
        >
          {text || placeholder || t('selector_preview_select')}
        </TextView>
        <NorvelaSvg
          name="ChevronDown"
          width={18}
          height={18}
          color={{ fill: theme.textColor[textColors.label] }}
        />
      </View>
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    field: {
      width: '100%',
      // Keeps the label close to its own line, and away from the message below the field above.
      justifyContent: 'flex-end',
      gap: 4,
      minHeight: 60,
      borderBottomWidth: 1,
      borderBottomColor: theme.stroke.neutralLight,
    },
    selected: { borderBottomColor: theme.stroke.success },
    pressed: { opacity: 0.6 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingBottom: 6 },
    text: { flex: 1 },
  });
