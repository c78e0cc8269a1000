import { appendFile } from '@/platform/formFile';
import { userConstants } from '@/store/constants/userConstants';
import { endpoints } from '../../endpoints';
import { load } from '../../load';

export * from '../userActions';

/** Uploads the profile picture. `path` is the file from the image picker. */
export const changeAvatar = ({ path }: { path: string }) =>
  load({
    request: userConstants.REQUEST_CHANGE_AVATAR,
    send: async (api) => {
      const form = new FormData();
      await appendFile(form, 'avatar', { uri: path, name: 'avatar', type: 'image/jpeg' });
      // The platform sets the content type of a form, which contains the form's boundary.
      const { 'Content-Type': _json, ...headers } = api.config.headers;
      return api.request(endpoints.changeAvatarUrl, { method: 'PUT', body: form, headers });
    },
    success: () => ({ type: userConstants.SUCCESS_CHANGE_AVATAR, payload: { avatar: path } }),
    failure: userConstants.FAILURE_CHANGE_AVATAR,
  });
