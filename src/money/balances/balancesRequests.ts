import { endpoints } from '@/api/endpoints';
import { orFailure } from '@/api/outcome';
import { type ApiAnswer, ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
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

type PnlOutcome = (ApiAnswer<{ data: DailyPnl }> & { ok: true }) | { ok: false; error: unknown };

export async function getBalancesPnl(): Promise<PnlOutcome> {
  const answer = await orFailure(async () => {
    const api = await createApi('GET_BALANCE_PNL_REQUEST');
    return api.get<{ data: DailyPnl }>(endpoints.balancePnl);
  });
  return answer instanceof ApiFailure ? { ok: false, error: answer } : { ...answer, ok: true };
}

/** Tells the exchange in which currency the customer wants totals. The store and a failure are the caller's business. */
export async function saveReferenceCurrency({ currency }: { currency: string }): Promise<{ ok: boolean }> {
  const answer = await orFailure(async () => {
    const api = await createApi('PUT_REFERENCE_CURRENCY', true, undefined, false);
    return api.put(endpoints.referenceCurrency, { reference_currency: currency });
  });
  const ok = !(answer instanceof ApiFailure);
  if (!ok) errorMonitoring.report(answer, SAVE_REFERENCE_CURRENCY_ERROR);
  return { ok };
}
