import { closeReminder } from '@/api/actions/remindersActions';
import type { Reminder } from '@/store/slices/reminders';

const sent = new Set<Reminder['id']>();
const handled = new WeakSet<readonly Reminder[]>();

/**
 * Only the first reminder of a list ever shows; the others are closed on the server. Each is told once: the answer
 * to a failure changes the store, and telling again upon that would never end. The next list brings a new try.
 */
export function closeSurplus(list: readonly Reminder[]): void {
  if (handled.has(list)) return;
  handled.add(list);
  for (const { id } of list.slice(1)) {
    if (sent.has(id)) continue;
    sent.add(id);
    closeReminder(id, true).catch(() => sent.delete(id));
  }
}
