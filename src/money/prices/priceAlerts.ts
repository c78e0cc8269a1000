import { useMutation, useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import { change } from '@/api/change';
import { pathSegment } from '@/api/pathSegment';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { appQueryClient, CHANGES_ANYTIME, refetchQuery } from '@/app/shared/queryClient';
import { showToast } from '@/app/shared/toast';
import { settings } from '@/settings';

/**
 * A condition, a recurrence or a notification channel. `name` is sent to the back end, `value` is the key of
 * the text that the customer sees.
 */
export interface NamedChoice {
  name: string;
  value: string;
}

export interface PriceAlert {
  id: number | string;
  condition: string;
  /** A price or a percentage, depending on `condition`. */
  amount: string;
  reference_currency: string;
  recurrence: string;
}

export interface AlertGroup {
  currency: string;
  alerts: PriceAlert[];
}

export interface AlertCondition extends NamedChoice {
  min_value: string;
  max_value: string;
  recurrences: NamedChoice[];
}

export interface PriceAlertScreenData {
  conditions: AlertCondition[];
  notification_channels: NamedChoice[];
  reference_currencies: { currency: string }[];
}

interface CreateAlertBody {
  alert_currency: string;
  reference_currency: string;
  recurrence: string;
  condition: string;
  /** A number with a point as the decimal separator. */
  amount: string;
  channels: string[];
}

const ALERTS_URL = `${settings.hosts.vorrel}/api/v1/price-alerts/`;
const ALERTS_QUERY_KEY = ['GetPriceAlerts'];
const WITHOUT_CACHE = { staleTime: 0, gcTime: 0 };

/**
 * Creates a client that reports only a lost connection, because the screens report refused requests
 * themselves.
 */
const createAlertsApi = () => createApi('PRICE_ALERTS', true, undefined, false);

async function fetchData<Answer>(url: string): Promise<Answer> {
  const api = await createApi(BACKGROUND_REQUEST, true);
  const response = await api.get<{ status?: string; data: Answer }>(url);
  // The back end may report a failure in a response with the status 200.
  if (!response?.data || response.data.status === 'error') throw new ApiFailure();
  return response.data.data;
}

/** Loads all alerts of the customer, by currency. */
export function useGetAlerts() {
  const { data, ...query } = useQuery({
    queryKey: ALERTS_QUERY_KEY,
    // Without any alerts, the response may lack its data.
    queryFn: async () => (await fetchData<Record<string, PriceAlert[]> | undefined>(ALERTS_URL)) ?? {},
    ...WITHOUT_CACHE,
    // A one-time alert is removed from the list once it has been triggered.
    meta: CHANGES_ANYTIME,
  });
  const groups: AlertGroup[] = Object.entries(data ?? {}).map(([currency, alerts]) => ({ currency, alerts }));
  // If loading the list again fails, an empty old list doesn't prove that there are still no alerts.
  return { ...query, data: groups, isError: query.isError && !groups.length };
}

/** Loads the conditions, notification channels and reference currencies that an alert can have. */
export const useGetCreateAlertsData = () =>
  useQuery({
    queryKey: ['GetPriceAlertScreen'],
    queryFn: () => fetchData<PriceAlertScreenData>(`${ALERTS_URL}screen/`),
    ...WITHOUT_CACHE,
  });

/** Creates and deletes alerts. A toast shows the result, whichever screen is open by then. */
export function useChangeAlerts() {
  const { t } = useTranslation();
  const showMessage = (key: string) => showToast(t(key));
  const sendChange = async (send: () => Promise<unknown>, successKey: string, errorKey: string) => {
    const { status } = await change({}, send);
    if (status === 'refused') showMessage(errorKey);
    if (status === 'done') {
      showMessage(successKey);
      // The screen shows that it loads the changed list.
      appQueryClient.resetQueries({ queryKey: ALERTS_QUERY_KEY });
    } else if (status !== 'skipped') {
      // Even if the response was lost, the back end may have changed the list.
      refetchQuery(ALERTS_QUERY_KEY);
    }
    return status;
  };
  const deletion = useMutation({
    mutationFn: (id: PriceAlert['id']) =>
      sendChange(
        async () => (await createAlertsApi()).delete(`${ALERTS_URL}${pathSegment(id)}/`),
        'price_alert_delete_alert_success_title',
        'price_alert_delete_alert_error_title',
      ),
  });
  const creation = useMutation({
    mutationFn: (body: CreateAlertBody) =>
      sendChange(
        async () => {
          const api = await createAlertsApi();
          const response = await api.post<{ status: string }>(ALERTS_URL, body);
          // The back end may refuse an alert in a response with the status 200.
          if (response && response.data.status !== 'success') throw new ApiFailure(response.data, 400);
          return response;
        },
        'price_alert_create_alert_success_title',
        'price_alert_create_alert_error_title',
      ),
  });
  return {
    deleteAlertByID: deletion.mutateAsync,
    /** Resolves to the outcome, so that the form can stay open for corrections after a refusal. */
    createNewAlert: creation.mutateAsync,
    isChanging: deletion.isPending || creation.isPending,
  };
}
