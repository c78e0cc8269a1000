import { closeReminder } from '@/api/actions/remindersActions';
import type { Reminder } from '@/store/slices/reminders';

const requestedIds = new Set<Reminder['id']>();
const processedLists = new WeakSet<readonly Reminder[]>();

/**
 * Closes all reminders but the first at the back end, since only the first is ever shown. Each request is
 * sent once per loaded list: a failure changes the store, so a retry after each change would never end.
 * Failed requests are retried when the list is next loaded.
 */
export function closeSurplusReminders(reminders: readonly Reminder[]): void {
  if (processedLists.has(reminders)) return;
  processedLists.add(reminders);
  for (const { id } of reminders.slice(1)) {
    if (requestedIds.has(id)) continue;
    requestedIds.add(id);
    closeReminder(id, true).catch(() => requestedIds.delete(id));
  }
}
