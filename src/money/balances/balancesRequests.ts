import { accountChange } from '@/api/actions/accountActions';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { getResponseOrFailure } from '@/api/outcome';
import { ApiFailure, type ApiResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { SAVE_REFERENCE_CURRENCY_ERROR } from '@/store/constants/crashReports';

/** How the value of the holdings has changed since the day began. */
export interface DailyPnl {
  summary: {
    /** In the reference currency; below 0 is a loss. */
    daily_pnl: string | number;
    daily_pnl_percentage?: string | null;
  };
}

type PnlOutcome = (ApiResponse<{ data: DailyPnl }> & { ok: true }) | { ok: false; error: unknown };

export async function getBalancesPnl(): Promise<PnlOutcome> {
  const response = await getResponseOrFailure(async () => {
    // In the background, because this is also sent after each payment, when only the payment's result should
    // be shown.
    const api = await createApi(BACKGROUND_REQUEST);
    return api.get<{ data: DailyPnl }>(endpoints.balancePnl);
  });
  return response instanceof ApiFailure ? { ok: false, error: response } : { ...response, ok: true };
}

/**
 * Saves the currency in which the customer wants to see totals. The caller updates the store and shows an
 * error if saving fails. After a lost response, the account has already been loaded again.
 */
export async function saveReferenceCurrency({ currency }: { currency: string }): Promise<{ ok: boolean }> {
  const outcome = await change(
    { ...accountChange, isResponseComplete: true, callerShowsOutcome: true },
    async () => {
      const api = await createApi('PUT_REFERENCE_CURRENCY', true, undefined, false);
      return api.put(endpoints.referenceCurrency, { reference_currency: currency });
    },
  );
  if (outcome.status === 'refused' || outcome.status === 'unknown')
    errorMonitoring.report(outcome.failure, SAVE_REFERENCE_CURRENCY_ERROR);
  return { ok: outcome.status === 'done' };
}
