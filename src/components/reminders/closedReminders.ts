import { closeReminder } from '@/api/actions/remindersActions';
import type { Reminder } from '@/store/slices/reminders';

const sent = new Set<Reminder['id']>();
const handled = new WeakSet<readonly Reminder[]>();

/**
 * Closes all reminders but the first at the back end, since only the first is ever shown. Each request is
 * sent once per loaded list: a failure changes the store, so retrying after each change would never end.
 * Failed requests are sent again when the list is next loaded.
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
