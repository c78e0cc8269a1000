import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { createApi } from '@/api/request/createApi';
import { convertSnakeToCamelCase } from '@/app/shared/convertSnakeToCamelCase';
import { pushAlert } from '@/app/shared/pushAlert';
import { errorMonitoring } from '@/platform/errorMonitoring';
import type { HistoryRow, ReferralsLayout } from './referralsModel';

interface LayoutRequest {
  key: string;
  url: string;
  /** The message for error monitoring if the request fails. */
  failure: string;
  /** Fields whose content keeps the back end's snake_case. All other data is converted to camelCase. */
  unconvertedKeys?: readonly string[];
}

/** Loads a screen that the back end composes. */
async function fetchReferralsLayout({
  key,
  url,
  failure,
  unconvertedKeys,
}: LayoutRequest): Promise<ReferralsLayout> {
  const outcome = await attempt(async () => {
    // The screen itself shows the failure, so the request layer shows no alert.
    const api = await createApi(key, false, undefined, false);
    return (await api.get<{ data: unknown }>(url))?.data;
  });
  if (outcome.status === 'done') {
    return convertSnakeToCamelCase<ReferralsLayout>(outcome.data.data, unconvertedKeys);
  }
  if (outcome.status !== 'skipped') errorMonitoring.report(outcome.failure, failure);
  throw new Error('The screen could not be read');
}

export const getReferralsData = () =>
  fetchReferralsLayout({
    key: 'REQUEST_REFERRALS_INFO_SERVICE',
    url: endpoints.referralsInfo,
    failure: 'Error al recuperar los datos para la pantalla de referidos',
  });

export const getReferralsHistory = () =>
  fetchReferralsLayout({
    key: 'REQUEST_REFERRALS_HISTORY_SERVICE',
    url: endpoints.referralsHistory,
    failure: 'Error al recuperar los datos para la pantalla de historial de referidos',
    unconvertedKeys: ['body'],
  });

/** Sends a reminder to a friend. Whether it was sent shows in the history, which the caller loads again. */
export async function sendNotification({ body, cta }: NonNullable<HistoryRow['action']>): Promise<void> {
  const outcome = await change({}, async () => {
    const api = await createApi('REQUEST_REFERRALS_SEND_NOTIFICATION');
    return api.post(cta || endpoints.referralsSendNotification, { ...body });
  });
  if (outcome.status === 'refused' && !outcome.failure.isShown) pushAlert(outcome.reason);
  if (outcome.status === 'refused' || outcome.status === 'unknown') {
    errorMonitoring.report(outcome.failure, 'Error al enviar la notificacion al referido');
  }
}
