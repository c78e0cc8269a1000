import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { containsText, removeAccents } from '@/lib/core/strings';

/** Item of a selector. Callers may add fields of their own. */
export interface SelectorRecord {
  label?: string;
  name?: string;
  text?: string;
  /** For example a flag or a logo. */
  image?: ReactNode;
}

/** Properties that a preview receives in addition to the fields of the chosen record. */
export interface PreviewControls {
  onPress: () => void;
  disabled?: boolean;
  previewStyle?: StyleProp<ViewStyle>;
  contentStyles?: StyleProp<ViewStyle>;
}

export const getDisplayText = ({ label, name, text }: SelectorRecord) => label || name || text || '';

/** Whether the text of a row contains the searched letters, ignoring case and accents. */
export function matchesSearch(record: SelectorRecord, searchText: string): boolean {
  return containsText(getDisplayText(record), searchText);
}

/** Returns the first letter of a row, in upper case and without its accent. */
export const getInitial = (record: SelectorRecord): string =>
  removeAccents(getDisplayText(record)).charAt(0).toUpperCase();

/**
 * Returns a function that tells whether a row is the chosen one. Callers may keep only a part of the text,
 * so if no row has exactly the chosen label, rows that contain it count as chosen.
 */
export function createIsSelected(rows: readonly SelectorRecord[], selected?: SelectorRecord) {
  const label = selected?.label;
  if (!label) return () => false;
  const hasExactMatch = rows.some((row) => getDisplayText(row) === label);
  return (row: SelectorRecord) =>
    hasExactMatch ? getDisplayText(row) === label : getDisplayText(row).includes(label);
}
