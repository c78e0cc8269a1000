import { referralsConstants } from '@/store/constants/referralsConstants';
import { endpoints } from '../../endpoints';
import { load } from '../../load';

export const getReferrals = () =>
  load({
    request: referralsConstants.REFERRALS_REQUEST,
    send: (api) => api.get<{ data: unknown[] }>(endpoints.referralsUrl),
    success: referralsConstants.REFERRALS_SUCCESS,
    failure: referralsConstants.REFERRALS_FAILURE,
  });

export const getReferralsInfo = () =>
  load({
    request: referralsConstants.GET_REFERRALS_INFO,
    send: (api) => api.get(endpoints.referralsInfoUrl),
    success: referralsConstants.GET_REFERRALS_INFO_SUCCESS,
    failure: referralsConstants.GET_REFERRALS_INFO_FAILURE,
  });
