import { getTycCode, TycDataType } from '@/lib/core/terms';
import { accountDataSelector } from '@/store/selectors';
import type { TycSummary } from '@/store/slices/termsAndConditions';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { getResponseOrFailure } from '../outcome';
import { ApiFailure } from '../request/answer';
import { createApi } from '../request/createApi';

/**
 * Loads the terms for the onboarding of the premium programme, always from the back end. Undefined if the
 * customer isn't in the programme or the terms can't be loaded.
 */
export const quessaData = (): AppThunk<Promise<TycSummary | undefined>> => async (_dispatch, getState) => {
  if (!accountDataSelector(getState())?.is_otc_account) return undefined;
  const response = await getResponseOrFailure(async () => {
    const api = await createApi('QUESSA_MODAL_ONBOARDING');
    return api.get<{ all?: TycSummary[] }>(endpoints.termsAndConditionsUrl);
  });
  if (response instanceof ApiFailure) return undefined;
  const code = getTycCode({ tycDataType: TycDataType.Quessa });
  return response.data.all?.find((terms) => terms.code === code);
};
