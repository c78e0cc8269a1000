import { queryOptions } from '@tanstack/react-query';
import { getUser } from '@/api/actions/userActions';
import { countChange } from '@/api/changeCount';
import { ApiFacade } from '@/api/services/ApiFacade';
import { readChanged } from '@/app/shared/queryClient';
import type { TwoFactorMethod } from '@/store/slices/login';
import { store } from '@/store/store';
import type { MethodType, OtpActionType } from './methodTypes';

/** A kind that the user may still add. */
export interface AvailableTwoFactorMethod {
  name: MethodType;
  /** Replaces the kind's own description. */
  description?: string;
  security_level?: number;
  speed_level?: number;
}

const TWO_MINUTES = 120_000;

const get =
  <Data>(path: string, params?: Record<string, string>) =>
  async () =>
    (await ApiFacade.getApiPelnaClient<Data>(path, { params })).data;

/** The user's devices: `useQuery(ActiveMethods2fa())`. */
export const ActiveMethods2fa = () =>
  queryOptions({
    queryKey: ['FetchListMethods2fa'],
    queryFn: get<TwoFactorMethod[]>('api/2fa/devices/'),
    staleTime: TWO_MINUTES,
    gcTime: TWO_MINUTES,
  });

/** The devices that may answer for an action; asked anew at each opening of the guard. */
export const ActiveMethods2faForAction = (actionType?: OtpActionType) =>
  queryOptions({
    queryKey: ['FetchListMethodsAction2fa', actionType],
    queryFn: get<TwoFactorMethod[]>('api/2fa/devices/', actionType && { action: actionType }),
    staleTime: TWO_MINUTES,
    gcTime: 0,
  });

/** The kinds that the user may still add. */
export const FetchActiveMethods2fa = () =>
  queryOptions({
    queryKey: ['FetchActiveMethods2fa'],
    queryFn: get<AvailableTwoFactorMethod[]>('api/2fa/methods/available/'),
    staleTime: TWO_MINUTES,
    gcTime: TWO_MINUTES,
  });

/** Reasons for a reset: key and label, in the order in which they are shown. */
export const GetReasonTwoFactor = () =>
  queryOptions({
    queryKey: ['FetchReasonTwoFactor'],
    queryFn: get<{ data?: Record<string, string> }>('api/v2/2fa/reasons/'),
  });

/** After a device has come or gone. The profile tells the home whether it should still recommend one. */
export function reloadMethods(): Promise<unknown> {
  countChange();
  const lists = [ActiveMethods2fa(), FetchActiveMethods2fa()].map(({ queryKey }) => readChanged(queryKey));
  return Promise.all([store.dispatch(getUser()), ...lists]);
}
