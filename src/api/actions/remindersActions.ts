import { remindersConstants } from '@/store/constants/remindersConstants';
import type { AppAction } from '@/store/slice';
import type { Reminder } from '@/store/slices/reminders';
import { endpoints } from '../endpoints';
import { load } from '../load';
import { createApi } from '../request/createApi';

export const getReminders = () =>
  load({
    request: remindersConstants.REMINDERS_REQUEST,
    send: (api) => api.get<Reminder[]>(endpoints.remindersUrl),
    success: remindersConstants.REMINDERS_SUCCESS,
    failure: remindersConstants.REMINDERS_FAILURE,
  });

/** Not for the store, as the next one: both reject with an `ApiFailure`. */
export async function closeReminder(id: Reminder['id']) {
  const api = await createApi(remindersConstants.REMINDERS_CLOSE_REQUEST);
  return api.put(endpoints.closeReminderUrl(id));
}

export async function createReminder(body: { deep_link: string; description: string }) {
  const api = await createApi(remindersConstants.REMINDERS_CREATE_REQUEST);
  return api.post<Reminder>(endpoints.remindersUrl, body);
}

/** Whether the user has closed the banner of the identity validation. */
export const setCloseReminderStatus = (isClosed: boolean): AppAction => ({
  type: remindersConstants.SET_REMINDER_STATUS_CLOSE,
  payload: { boolean: isClosed },
});
