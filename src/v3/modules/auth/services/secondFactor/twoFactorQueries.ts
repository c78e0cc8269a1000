import { queryOptions } from '@tanstack/react-query';
import { getUser } from '@/api/actions/userActions';
import { markRequestsOutdated } from '@/api/outdatedRequests';
import { ApiFacade } from '@/api/services/ApiFacade';
import { refetchQuery } from '@/app/shared/queryClient';
import type { TwoFactorMethod } from '@/store/slices/login';
import { store } from '@/store/store';
import type { MethodType, OtpActionType } from './methodTypes';

/** A kind of second factor that the customer can still add. */
export interface AvailableTwoFactorMethod {
  name: MethodType;
  /** Replaces the application's own description of this kind. */
  description?: string;
  security_level?: number;
  speed_level?: number;
}

const TWO_MINUTES_MS = 120_000;

const createQueryFn =
  <Data>(path: string, params?: Record<string, string>) =>
  async () => {
    const response = await ApiFacade.getApiPelnaClient<Data>(path, { params });
    return response.data;
  };

/** Query for the customer's second factors: `useQuery(ActiveMethods2fa())`. */
export const ActiveMethods2fa = () =>
  queryOptions({
    queryKey: ['FetchListMethods2fa'],
    queryFn: createQueryFn<TwoFactorMethod[]>('api/2fa/devices/'),
    staleTime: TWO_MINUTES_MS,
    gcTime: TWO_MINUTES_MS,
  });

/**
 * Query for the second factors that can confirm an action. Not cached: the list is loaded each time the
 * customer is asked for a code.
 */
export const ActiveMethods2faForAction = (actionType?: OtpActionType) =>
  queryOptions({
    queryKey: ['FetchListMethodsAction2fa', actionType],
    queryFn: createQueryFn<TwoFactorMethod[]>('api/2fa/devices/', actionType && { action: actionType }),
    staleTime: TWO_MINUTES_MS,
    gcTime: 0,
  });

/** Query for the kinds of second factor that the customer can still add. */
export const FetchActiveMethods2fa = () =>
  queryOptions({
    queryKey: ['FetchActiveMethods2fa'],
    queryFn: createQueryFn<AvailableTwoFactorMethod[]>('api/2fa/methods/available/'),
    staleTime: TWO_MINUTES_MS,
    gcTime: TWO_MINUTES_MS,
  });

/** Query for the reasons to recover a second factor: key and label, in the order in which they are shown. */
export const GetReasonTwoFactor = () =>
  queryOptions({
    queryKey: ['FetchReasonTwoFactor'],
    queryFn: createQueryFn<{ data?: Record<string, string> }>('api/v2/2fa/reasons/'),
  });

/**
 * Reloads the lists after a second factor was added or removed, and the profile, which tells the home screen
 * whether to recommend one.
 */
export function reloadMethods(): Promise<unknown> {
  markRequestsOutdated();
  const lists = [ActiveMethods2fa(), FetchActiveMethods2fa()].map(({ queryKey }) => refetchQuery(queryKey));
  return Promise.all([store.dispatch(getUser()), ...lists]);
}
