import { createContext, type ReactNode, use, useSyncExternalStore } from 'react';
import { DialogQueueContext } from './dialogQueue';

/** Short messages that are shown above all screens and dialogs, where the customer can't miss them. */
export const TopLayerContext = createContext<ReactNode>(null);

/**
 * Renders the content of `TopLayerContext` unless a dialog is open. A native modal hides everything outside
 * it, so each dialog renders this content itself.
 */
export function TopLayer() {
  const queue = use(DialogQueueContext);
  const isDialogOpen = useSyncExternalStore(queue.subscribe, queue.isDialogOpen);
  const content = use(TopLayerContext);
  return isDialogOpen ? null : content;
}
