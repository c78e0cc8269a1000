import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { holds, withoutAccents } from '@/lib/core/strings';

/** An item of a selector. Its other fields are its caller's. */
export interface SelectorRecord {
  label?: string;
  name?: string;
  text?: string;
  /** A flag, a logo. */
  image?: ReactNode;
}

/** What a preview gets beside the fields of the chosen record. */
export interface PreviewControls {
  onPress: () => void;
  disabled?: boolean;
  previewStyle?: StyleProp<ViewStyle>;
  contentStyles?: StyleProp<ViewStyle>;
}

export const shownText = ({ label, name, text }: SelectorRecord) => label || name || text || '';

/** Whether a row is one that somebody looks for by these letters. */
export function matchesSearch(record: SelectorRecord, searched: string): boolean {
  return holds(shownText(record), searched);
}

/** The letter under which a row is looked for. */
export const initialOf = (record: SelectorRecord): string =>
  withoutAccents(shownText(record)).charAt(0).toUpperCase();

/**
 * Whether a row is the chosen one. Some callers keep only a part of the text: that part decides when no row has
 * exactly this text.
 */
export function choiceOf(rows: readonly SelectorRecord[], selected?: SelectorRecord) {
  const label = selected?.label;
  if (!label) return () => false;
  const isThere = rows.some((row) => shownText(row) === label);
  return (row: SelectorRecord) => (isThere ? shownText(row) === label : shownText(row).includes(label));
}
