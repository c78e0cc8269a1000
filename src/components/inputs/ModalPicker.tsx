import { NorvelaSvg, TextView, type TextViewProps, useTheme } from '@zelto/norvela';
import { memo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { OptionsSheet, type SheetOption } from './OptionsSheet';

interface PickerRecord {
  label?: string;
  /** With `transformOptions`, the label replaces a missing value. */
  value?: string | null;
  /** False for a heading in the list, which can't be chosen. */
  enabled?: boolean;
}
export type PickerOption = PickerRecord | string;

interface ModalPickerProps {
  options?: readonly PickerOption[];
  value?: string;
  /** Called when another option is chosen, never with an empty value. */
  selectValue: (value: string) => void;
  /** Uses the label as the value of options that are plain texts or have no value. */
  transformOptions?: boolean;
  /** Shown while nothing is chosen. */
  placeholder?: PickerOption;
  label?: string;
  showLabel?: boolean;
  error?: boolean;
  errorLabel?: string;
  disabled?: boolean;
  border?: boolean;
  inputStyles?: TextViewProps['style'];
  fontStyle?: TextViewProps['style'];
  handleIsOpen?: (isOpen: boolean) => void;
  /** Title of the list, or an empty text for none. The default is the label. */
  title?: string;
  /** Adds a search by code or name, for long lists. */
  searchable?: boolean;
}

/** Converts an option to an item of the list. With `transform`, the label replaces a missing value. */
function toItem(option: PickerOption, transform: boolean): SheetOption {
  const { label = '', value, enabled = true } = typeof option === 'string' ? { label: option } : option;
  return { label, value: value ?? (transform ? label : ''), enabled };
}

function getStateColor(isOpen: boolean, value: string, error: boolean) {
  if (isOpen) return 'primary';
  if (value !== '') return 'success';
  return error ? 'error' : 'neutralLight';
}

/** A field that opens a list of options. */
export const ModalPicker = memo(function ModalPicker({
  options,
  value = '',
  selectValue,
  transformOptions = false,
  placeholder,
  label = '',
  showLabel = false,
  error = false,
  errorLabel = '',
  disabled = false,
  border = true,
  inputStyles,
  fontStyle,
  handleIsOpen,
  title,
  searchable = false,
}: ModalPickerProps) {
  const { theme } = useTheme();
  const [isOpen, setOpen] = useState(false);
  if (!options) return null;

  const items = options.map((option) => toItem(option, transformOptions));
  const selected = items.find((item) => item.value === value && value !== '');
  const placeholderText = placeholder && toItem(placeholder, transformOptions).label;
  const stateColor = getStateColor(isOpen, value, error);
  const isErrorVisible = error && !isOpen;
  const chevron = isOpen ? 'ChevronUp' : 'ChevronDown';
  const icon = isErrorVisible ? 'Error' : chevron;
  const enabledColor = selected ? 'neutralDarker' : 'neutralLight';

  const toggle = (isOpening: boolean) => {
    setOpen(isOpening);
    handleIsOpen?.(isOpening);
  };
  const handleSelect = (selectedValue: string) => {
    toggle(false);
    if (selectedValue && selectedValue !== value) selectValue(selectedValue);
  };

  return (
    <View style={styles.box}>
      {showLabel && (
        <TextView
          fontSize="BodyS"
          textAlign="Left"
          textColor={stateColor === 'error' ? 'neutralLight' : stateColor}
        >
          {label}
        </TextView>
      )}
      <Pressable
        testID="input-select"
        role="combobox"
        aria-label={label || placeholderText}
        aria-expanded={isOpen}
        // For screen readers on phones. In the browser, they read the field's content instead.
        accessibilityValue={{ text: selected?.label }}
        disabled={disabled}
        onPress={() => toggle(true)}
        style={({ pressed }) => [
          styles.field,
          showLabel && styles.underLabel,
          border && { borderBottomWidth: 1, borderBottomColor: theme.stroke[stateColor] },
          pressed && styles.pressed,
        ]}
      >
        <TextView
          fontSize="SubheadlineM"
          textAlign="Left"
          textColor={disabled ? 'disabled' : enabledColor}
          style={[styles.text, inputStyles, fontStyle]}
          nativeProps={{ numberOfLines: 1 }}
        >
          {selected?.label ?? placeholderText}
        </TextView>
        <NorvelaSvg
          name={icon}
          width={18}
          height={18}
          color={{ fill: theme.textColor[isErrorVisible ? 'error' : stateColor] }}
        />
      </Pressable>
      <TextView fontSize="BodyS" textAlign="Left" textColor="error">
        {errorLabel}
      </TextView>
      <OptionsSheet
        isOpen={isOpen}
        label={label}
        title={title ?? (label || placeholderText)}
        items={items}
        value={value}
        onSelect={handleSelect}
        searchable={searchable}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  box: { width: '100%' },
  field: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  /** Places the value as close to the label as the text in the fields around it. */
  underLabel: { marginTop: -8 },
  pressed: { opacity: 0.6 },
  text: { flex: 1 },
});
