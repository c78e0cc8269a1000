import { appendFile } from '@/platform/formFile';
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

/**
 * Uploads the profile picture. `path` is the file from the image picker, which the device deletes later, so
 * the store keeps `picture` instead.
 */
export const changeAvatar = ({ path, picture = path }: { path: string; picture?: string }) =>
  load({
    request: userConstants.REQUEST_CHANGE_AVATAR,
    send: async (api) => {
      const form = new FormData();
      await appendFile(form, 'avatar', { uri: path, name: 'avatar', type: 'image/jpeg' });
      // The platform sets the content type of a form, which contains the form's boundary.
      const { 'Content-Type': _json, ...headers } = api.config.headers;
      return api.request(endpoints.changeAvatarUrl, { method: 'PUT', body: form, headers });
    },
    success: () => ({ type: userConstants.SUCCESS_CHANGE_AVATAR, payload: { avatar: picture } }),
    failure: userConstants.FAILURE_CHANGE_AVATAR,
    handleErrors: false,
  });

/** The in-app path to open after the unlock; null for none. */
export const setRedirectUserTo = (redirectTo: string | null): AppAction => ({
  type: userConstants.REDIRECT_USER_TO,
  payload: { redirectTo },
});
