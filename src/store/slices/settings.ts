import { settingsConstants } from '../constants/settingsConstants';
import { createSliceReducer } from '../slice';

interface SettingsState {
  isLoading: boolean;
  error: boolean;
  success: boolean;
  notifications: { mail: boolean; sms: boolean; app: boolean };
  security: { backupPhone: boolean };
}

const initialState: SettingsState = {
  isLoading: false,
  error: false,
  success: false,
  notifications: { mail: true, sms: true, app: true },
  security: { backupPhone: false },
};

const withNotifications = (
  state: SettingsState,
  changes: Partial<SettingsState['notifications']>,
): SettingsState => ({ ...state, notifications: { ...state.notifications, ...changes } });

export const settings = createSliceReducer(
  initialState,
  ({ set }) => ({
    [settingsConstants.CHANGE_NOTIFICATIONS_MAIL]: (state, { notifications }: { notifications: boolean }) =>
      withNotifications(state, { mail: notifications }),
    [settingsConstants.CHANGE_NOTIFICATIONS_APP]: (state, { notifications }: { notifications: boolean }) =>
      withNotifications(state, { app: notifications }),
    [settingsConstants.CHANGE_NOTIFICATIONS_SMS_REQUEST]: set({
      error: false,
      isLoading: true,
      success: false,
    }),
    [settingsConstants.CHANGE_NOTIFICATIONS_SMS_SUCCESS]: (state, { data }: { data: boolean }) => ({
      ...withNotifications(state, { sms: data }),
      isLoading: false,
      success: true,
      error: false,
    }),
    // If the change was refused, `error` holds the value that still applies.
    [settingsConstants.CHANGE_NOTIFICATIONS_SMS_FAILURE]: (state, { error }: { error: boolean }) => ({
      ...withNotifications(state, { sms: error }),
      isLoading: false,
      error: true,
    }),
    [settingsConstants.CHANGE_BACKUP_PHONE]: (state, { enabled }: { enabled: boolean }) => ({
      ...state,
      security: { ...state.security, backupPhone: enabled },
    }),
  }),
  { survivesLogout: true },
);
