import { userConstants } from '@/store/constants/userConstants';
import type { AppAction } from '@/store/slice';
import type { UserProfile } from '@/store/slices/user';
import { endpoints } from '../endpoints';
import { host, identifyUser } from '../host';
import { load } from '../load';

/** Loads the profile, always from the back end. */
export const getUser = ({ isBackground = false } = {}) => {
  let notification_permission_granted: boolean | undefined;
  return load({
    request: userConstants.REQUEST_GET_USER,
    isBackground,
    // The permission prompt may stay open for minutes, so the request and its time limit start after it.
    before: async () => {
      notification_permission_granted = await host.requestNotificationPermission().catch(() => false);
    },
    send: (api) => api.get<UserProfile>(endpoints.userMeUrl),
    success: ({ data, updatedAt }) => {
      const { user_uuid, email, country } = data;
      if (user_uuid) identifyUser(user_uuid, { email, country, notification_permission_granted });
      return { type: userConstants.SUCCESS_GET_USER, payload: { data, updatedAt } };
    },
    failure: userConstants.FAILURE_GET_USER,
    forceFetch: true,
  });
};

/** The in-app path to open after the unlock; null for none. */
export const setRedirectUserTo = (redirectTo: string | null): AppAction => ({
  type: userConstants.REDIRECT_USER_TO,
  payload: { redirectTo },
});
