import { createContext, type ReactNode, use, useSyncExternalStore } from 'react';
import { StageContext } from './turns';

/** What lies over the screens and over every dialog: short messages, which nobody may miss. */
export const AboveAll = createContext<ReactNode>(null);

/** Draws it where nothing covers it: a platform's modal hides whatever isn't part of it. */
export function AboveAllHere() {
  const stage = use(StageContext);
  const isCovered = useSyncExternalStore(stage.watch, stage.isTaken);
  const content = use(AboveAll);
  return isCovered ? null : content;
}
