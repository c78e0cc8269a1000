import { BottomSheet, NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { memo, useState } from 'react';
import { FlatList, Pressable, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

export interface PickerRecord {
  label?: string;
  /** Nothing: the label counts. */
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
  inputStyles?: StyleProp<TextStyle>;
  fontStyle?: StyleProp<TextStyle>;
  handleIsOpen?: (isOpen: boolean) => void;
}

interface Item {
  label: string;
  value: string;
  enabled: boolean;
}

const toItem = (option: PickerOption): Item => {
  const { label = '', value, enabled = true } = typeof option === 'string' ? { label: option } : option;
  return { label, value: value ?? label, enabled };
};
