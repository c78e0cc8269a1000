import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { containsText, withoutAccents } from '@/lib/core/strings';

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

export const shownText = ({ label, name, text }: SelectorRecord) => label || name || text || '';

/** Whether the text of a row contains the searched letters, ignoring case and accents. */
export function matchesSearch(record: SelectorRecord, searched: string): boolean {
  return containsText(shownText(record), searched);
}

/** Returns the first letter of a row, in upper case and without its accent. */
export const initialOf = (record: SelectorRecord): string =>
  withoutAccents(shownText(record)).charAt(0).toUpperCase();

/**
 * Returns a function that tells whether a row is the chosen one. Some callers keep only a part of the text,
 * so if no row has exactly the chosen label, rows that contain it count as chosen.
 */
export function choiceOf(rows: readonly SelectorRecord[], selected?: SelectorRecord) {
  const label = selected?.label;
  if (!label) return () => false;
  const isThere = rows.some((row) => shownText(row) === label);
  return (row: SelectorRecord) => (isThere ? shownText(row) === label : shownText(row).includes(label));
}
