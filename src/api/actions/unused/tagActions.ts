import Decimal from 'decimal.js';
import { tagConstants } from '@/store/constants/tagConstants';
import type { AppAction } from '@/store/slice';
import type { AppThunk } from '@/store/store';
import { load } from '../../load';
import type { FailureBody } from '../../request/answer';
import { paymentChange, postTransaction } from '../transactionsActions';

export * from '../tagActions';

/**
 * Sends the selected amount to the selected customer. Resolves with the status of the transaction, or with
 * "CAN" if the transaction was refused. If the one-time code was refused, resolves with the `ok` of the
 * response. Undefined if the response was lost or another payment is in progress. `TagConfirm` uses
 * `useCreateTransaction` instead.
 */
export const send =
  (otp_code: string): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const { amount, currency, userSelected, reason } = getState().tag;
    const body = {
      txn_type: 'SEND',
      amount: new Decimal(amount).toFixed(),
      currency: currency ?? undefined,
      gateway: 'balance',
      otp_code,
      gateway_data: { to_qz_tag: userSelected?.qz_tag, reason },
    };
    let failureBody: FailureBody = {};
    const outcome = await dispatch(
      load({
        request: tagConstants.SEND_REQUEST,
        send: (api) => postTransaction(api, body),
        success: tagConstants.SEND_SUCCESS,
        failure: ({ data }) => {
          failureBody = data;
          return { type: tagConstants.SEND_FAILURE, payload: {} };
        },
        changes: paymentChange,
      }),
    );
    if (outcome.status === 'done') return outcome.payload.data.status;
    if (outcome.status !== 'refused') return undefined;
    const isCodeRefused = 'otp_code' in failureBody;
    return isCodeRefused ? failureBody.ok : 'CAN';
  };

export const resetStore = (): AppAction => ({ type: tagConstants.RESET_STORE, payload: {} });
