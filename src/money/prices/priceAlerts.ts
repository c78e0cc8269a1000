import { useMutation, useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import { change } from '@/api/change';
import { pathSegment } from '@/api/pathSegment';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { QUIET_REQUEST } from '@/api/request/interceptors';
import { FOLLOWS_NEWS, readChanged } from '@/app/shared/queryClient';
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
  /** A price, or a percentage. */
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
  /** With a decimal point. */
  amount: string;
  channels: string[];
}

const URL = `${settings.hosts.vorrel}/api/v1/price-alerts/`;
const ALERTS = ['GetPriceAlerts'];
const FRESH = { staleTime: 0, gcTime: 0 };

/** For requests whose refusal the screens report themselves. Only a lost connection is reported here. */
const openApi = () => createApi('PRICE_ALERTS', true, undefined, false);

async function read<Answer>(url: string): Promise<Answer> {
  const answer = await (await createApi(QUIET_REQUEST, true)).get<{ data: Answer }>(url);
  if (!answer) throw new ApiFailure();
  return answer.data.data;
}

/** All alerts of the customer, by currency. */
export function useGetAlerts() {
  const { data, ...query } = useQuery({
    queryKey: ALERTS,
    queryFn: () => read<Record<string, PriceAlert[]>>(URL),
    ...FRESH,
    // An alert disappears from the list once it has gone off.
    meta: FOLLOWS_NEWS,
  });
  const groups: AlertGroup[] = Object.entries(data ?? {}).map(([currency, alerts]) => ({ currency, alerts }));
  // After a failure an empty list from before doesn't mean that there are no alerts now.
  return { ...query, data: groups, hasFailed: query.isError && !groups.length };
}

/** Loads the conditions, notification channels and reference currencies that an alert can have. */
export const useGetCreateAlertsData = () =>
  useQuery({
    queryKey: ['GetPriceAlertScreen'],
    queryFn: () => read<PriceAlertScreenData>(`${URL}screen/`),
    ...FRESH,
  });

/** Creates and deletes alerts. A toast shows the result, whichever screen is open by then. */
export function useChangeAlerts() {
  const { t } = useTranslation();
  const tell = (key: string) => showToast(t(key));
  const settle = async (send: () => Promise<unknown>, done: string, failed: string) => {
    const { ended } = await change({}, send);
    if (ended === 'done') tell(done);
    if (ended === 'refused') tell(failed);
    // If the response was lost, the list may have changed as well.
    if (ended !== 'skipped') readChanged(ALERTS);
    return ended;
  };
  const deletion = useMutation({
    mutationFn: (id: PriceAlert['id']) =>
      settle(
        async () => (await openApi()).delete(`${URL}${pathSegment(id)}/`),
        'price_alert_delete_alert_success_title',
        'price_alert_delete_alert_error_title',
      ),
  });
  const creation = useMutation({
    mutationFn: (body: CreateAlertBody) =>
      settle(
        async () => {
          const answer = await (await openApi()).post<{ status: string }>(URL, body);
          if (answer && answer.data.status !== 'success') throw new ApiFailure(answer.data, 400);
          return answer;
        },
        'price_alert_create_alert_success_title',
        'price_alert_create_alert_error_title',
      ),
  });
  return {
    deleteAlertByID: deletion.mutateAsync,
    /** Resolves with how the request ended: after a refusal the customer may want to correct the alert. */
    createNewAlert: creation.mutateAsync,
    isChanging: deletion.isPending || creation.isPending,
  };
}
