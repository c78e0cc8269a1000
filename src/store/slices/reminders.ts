import { remindersConstants } from '../constants/remindersConstants';
import { createSliceReducer } from '../slice';

export interface Reminder {
  id: number | string;
  description: string;
  /** In-app path. */
  deep_link?: string | null;
}

interface RemindersState {
  isLoading: boolean;
  error?: string | false;
  data: Reminder[] | null;
  fetched: boolean;
  /** The customer closed the banner about their identity check. */
  closeReminderStatus: boolean;
}

const initialState: RemindersState = {
  isLoading: true,
  error: false,
  data: null,
  fetched: false,
  closeReminderStatus: false,
};

export const reminders = createSliceReducer(initialState, ({ load }) => ({
  ...load({
    request: remindersConstants.REMINDERS_REQUEST,
    success: remindersConstants.REMINDERS_SUCCESS,
    failure: remindersConstants.REMINDERS_FAILURE,
  }),
  [remindersConstants.SET_REMINDER_STATUS_CLOSE]: (state, payload: { boolean: boolean }) => ({
    ...state,
    closeReminderStatus: payload.boolean,
  }),
}));
