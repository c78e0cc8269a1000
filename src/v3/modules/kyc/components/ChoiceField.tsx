import { NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { OptionsSheet } from '@/components/inputs/OptionsSheet';
import { SelectorPicker } from '@/components/selection/SelectorPicker';
import { matchesSearch, type SelectorRecord, shownText } from '@/components/selection/selectorRecord';

interface ChoiceFieldProps<Item extends SelectorRecord> {
  label: string;
  options: readonly Item[];
  selected?: Item;
  onSelect: (item: Item) => void;
  disabled?: boolean;
  /** Adds a search field, for long lists. The list then fills the whole screen. */
  search?: boolean;
  testID?: string;
}

/** Form field that looks like a text field, but opens a list over the form to choose the value from. */
export function ChoiceField<Item extends SelectorRecord>({
  label,
  options,
  selected,
  onSelect,
  search = false,
  disabled = false,
  testID,
}: ChoiceFieldProps<Item>) {
  const [isOpen, setOpen] = useState(false);
  const [searched, setSearched] = useState('');
  const toggle = (opens: boolean) => {
    setSearched('');
    setOpen(opens);
  };
  const choose = (item?: Item) => {
    toggle(false);
    if (item) onSelect(item);
  };
  return (
    <>
      <Line {...{ label, selected, disabled, isOpen, testID }} onPress={() => toggle(true)} />
      {search ? (
        <SelectorPicker
          isVisible={isOpen}
          title={label}
          data={[options.filter((option) => matchesSearch(option, searched))]}
          sectionTitles={[label]}
          selected={selected}
          search
          onSearch={setSearched}
          stickySectionHeadersEnabled
          onSelect={choose}
          onClose={() => toggle(false)}
        />
      ) : (
        <OptionsSheet
          isOpen={isOpen}
          title={label}
          items={options.map((option) => ({
            label: shownText(option),
            value: shownText(option),
            enabled: true,
          }))}
          value={selected ? shownText(selected) : ''}
          onSelect={(text) => choose(options.find((option) => shownText(option) === text))}
        />
      )}
    </>
  );
}

interface LineProps {
  label: string;
  selected?: SelectorRecord;
  disabled: boolean;
  isOpen: boolean;
  onPress: () => void;
  testID?: string;
}

function Line({ label, selected = {}, disabled, isOpen, onPress, testID }: LineProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const text = shownText(selected);
  const state = disabled ? 'disabled' : text ? 'successDark' : 'neutralDark';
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
      <TextView fontSize="BodyS" textAlign="Left" textColor={state}>
        {label}
      </TextView>
      <View style={styles.row}>
        {selected.image}
        <TextView
          fontSize="SubheadlineM"
          textAlign="Left"
          textColor={disabled ? 'disabled' : text ? 'neutralDarker' : 'neutralLight'}
          style={styles.text}
          nativeProps={{ numberOfLines: 1 }}
        >
          {text || t('selector_preview_select')}
        </TextView>
        <NorvelaSvg name="ChevronDown" width={18} height={18} color={{ fill: theme.textColor[state] }} />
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
