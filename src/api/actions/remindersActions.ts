import { remindersConstants } from '@/store/constants/remindersConstants';
import type { AppAction } from '@/store/slice';
import type { Reminder } from '@/store/slices/reminders';
import { endpoints } from '../endpoints';
import { load } from '../load';
import { requireList } from '../request/answer';
import { createApi } from '../request/createApi';
import { BACKGROUND_REQUEST } from '../request/interceptors';

/** Repeated at each visit of the home screen, so a server error isn't shown. */
export const getReminders = () =>
  load({
    request: remindersConstants.REMINDERS_REQUEST,
    handleErrors: false,
    send: (api) => api.get<Reminder[]>(endpoints.remindersUrl),
    success: ({ data, updatedAt }) => ({
      type: remindersConstants.REMINDERS_SUCCESS,
      payload: { data: requireList(data), updatedAt },
    }),
    failure: remindersConstants.REMINDERS_FAILURE,
  });

/**
 * Closes a reminder at the back end. Writes nothing to the store, and rejects with an `ApiFailure` if the
 * request fails. With `isBackground` the customer sees no message about a failure, for reminders that the
 * application closes by itself.
 */
export async function closeReminder(id: Reminder['id'], isBackground = false) {
  const api = await createApi(isBackground ? BACKGROUND_REQUEST : remindersConstants.REMINDERS_CLOSE_REQUEST);
  return api.put(endpoints.closeReminderUrl(id));
}

/**
 * Writes nothing to the store, and rejects with an `ApiFailure` if the request fails. The customer sees no
 * message about that: right after an order, they would take it for a failure of the order.
 */
export async function createReminder(body: { deep_link: string; description: string }) {
  const api = await createApi(BACKGROUND_REQUEST);
  return api.post<Reminder>(endpoints.remindersUrl, body);
}

/** Stores whether the customer has closed the banner about the identity validation. */
export const setCloseReminderStatus = (isClosed: boolean): AppAction => ({
  type: remindersConstants.SET_REMINDER_STATUS_CLOSE,
  payload: { boolean: isClosed },
});
