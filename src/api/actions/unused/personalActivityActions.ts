import { personalActivityConstants } from '@/store/constants/personalActivityConstants';
import { endpoints } from '../../endpoints';
import { load } from '../../load';

export const getPersonalActivity = () =>
  load({
    request: personalActivityConstants.REQUEST_GET_PERSONAL_ACTIVITY,
    send: (api) => api.get<unknown[]>(endpoints.personalActivityUrl),
    success: personalActivityConstants.SUCCESS_GET_PERSONAL_ACTIVITY,
    failure: personalActivityConstants.FAILURE_GET_PERSONAL_ACTIVITY,
  });
