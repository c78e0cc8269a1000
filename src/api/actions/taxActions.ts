import { taxConstants } from '@/store/constants/taxConstants';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { type LoadOutcome, load } from '../load';
import { getAccountData } from './accountActions';

/** States whether the user is a registered tax payer; the account, which says so too, is loaded again. */
export const setResponsibleEnable =
  (body: { registeredTaxPayer: boolean; cuit?: string }): AppThunk<Promise<LoadOutcome<{ data: unknown }>>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      load({
        request: taxConstants.SET_RESPONSIBLE_ENABLE_REQUEST,
        send: (api) => api.put(endpoints.responsibleEnable, body),
        success: taxConstants.SET_RESPONSIBLE_ENABLE_SUCCESS,
        failure: taxConstants.SET_RESPONSIBLE_ENABLE_FAILURE,
      }),
    );
    if (outcome.ended === 'done') dispatch(getAccountData(true));
    return outcome;
  };
