import { NorvelaSvg, TextView, type TextViewProps, useTheme } from '@zelto/norvela';
import { memo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { OptionsSheet, type SheetOption } from './OptionsSheet';

interface PickerRecord {
  label?: string;
  /** The label, when it is left out. */
  value?: string | null;
  /** A record that only heads the list cannot be chosen. */
  enabled?: boolean;
}
export type PickerOption = PickerRecord | string;

interface ModalPickerProps {
  options?: readonly PickerOption[];
  value?: string;
  /** Told a new choice, never an empty one. */
  selectValue: (value: string) => void;
  /** Makes items of texts, and of records whose value may be missing. */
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
  /** Heads the list in place of the label. */
  title?: string;
  /** For long lists: finds options by their code or name. */
  searchable?: boolean;
}

/** A record without a value stands for its label, when records are to be transformed. */
function toItem(option: PickerOption, transform: boolean): SheetOption {
  const { label = '', value, enabled = true } = typeof option === 'string' ? { label: option } : option;
  return { label, value: value ?? (transform ? label : ''), enabled };
}

function stateOf(isOpen: boolean, value: string, error: boolean) {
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

  const toggle = (opens: boolean) => {
    setOpen(opens);
    handleIsOpen?.(opens);
  };
  const choose = (chosen: string) => {
    toggle(false);
    if (chosen && chosen !== value) selectValue(chosen);
  };
  const items = options.map((option) => toItem(option, transformOptions));
  const chosen = items.find((item) => item.value === value && value !== '');
  const hint = placeholder && toItem(placeholder, transformOptions).label;
  const state = stateOf(isOpen, value, error);
  const showsError = error && !isOpen;
  const icon = showsError ? 'Error' : isOpen ? 'ChevronUp' : 'ChevronDown';

  return (
    <View style={styles.box}>
      {showLabel && (
        <TextView fontSize="BodyS" textAlign="Left" textColor={state === 'error' ? 'neutralLight' : state}>
          {label}
        </TextView>
      )}
      <Pressable
        testID="input-select"
        role="combobox"
        aria-label={label || hint}
        aria-expanded={isOpen}
        // The browser takes the value from the content.
        accessibilityValue={{ text: chosen?.label }}
        disabled={disabled}
        onPress={() => toggle(true)}
        style={({ pressed }) => [
          styles.field,
          showLabel && styles.underLabel,
          border && { borderBottomWidth: 1, borderBottomColor: theme.stroke[state] },
          pressed && styles.pressed,
        ]}
      >
        <TextView
          fontSize="SubheadlineM"
          textAlign="Left"
          textColor={disabled ? 'disabled' : chosen ? 'neutralDarker' : 'neutralLight'}
          style={[styles.text, inputStyles, fontStyle]}
          nativeProps={{ numberOfLines: 1 }}
        >
          {chosen?.label ?? hint}
        </TextView>
        <NorvelaSvg
          name={icon}
          width={18}
          height={18}
          color={{ fill: theme.textColor[showsError ? 'error' : state] }}
        />
      </Pressable>
      <TextView fontSize="BodyS" textAlign="Left" textColor="error">
        {errorLabel}
      </TextView>
      <OptionsSheet
        isOpen={isOpen}
        title={title || label || hint}
        items={items}
        value={value}
        onChoose={choose}
        searchable={searchable}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  box: { width: '100%' },
  field: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  /** As near to it as the text of the fields around. */
  underLabel: { marginTop: -8 },
  pressed: { opacity: 0.6 },
  text: { flex: 1 },
});
