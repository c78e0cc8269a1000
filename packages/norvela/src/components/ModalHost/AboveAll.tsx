import { createContext, type ReactNode, use, useSyncExternalStore } from 'react';
import { StageContext } from './turns';

/** Short messages that are shown above all screens and dialogs, where the customer can't miss them. */
export const AboveAll = createContext<ReactNode>(null);

/**
 * Renders the content of `AboveAll` unless a dialog is open. A native modal hides everything outside it, so
 * each dialog renders this content itself.
 */
export function AboveAllHere() {
  const stage = use(StageContext);
  const isCovered = useSyncExternalStore(stage.watch, stage.isTaken);
  const content = use(AboveAll);
  return isCovered ? null : content;
}
