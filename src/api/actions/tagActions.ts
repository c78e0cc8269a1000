import Decimal from 'decimal.js';
import { tagConstants } from '@/store/constants/tagConstants';
import type { AppAction } from '@/store/slice';
import type { Flow, TagContact } from '@/store/slices/tag';
import type { AppThunk } from '@/store/store';
import { load } from '../load';
import type { FailureBody } from '../request/answer';
import { paymentChange, postTransaction } from './transactionsActions';

/**
 * Sends the selected amount to the selected customer. Resolves with the status of the transaction, or with
 * "CAN" if the transaction was refused. If the one-time code was refused, resolves with the `ok` of the
 * response. Undefined if the response was lost or another payment is in progress. Nothing calls this at
 * present; use `useCreateTransaction`, as `TagConfirm` does.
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

export const setUser = (user: TagContact | null): AppAction => ({
  type: tagConstants.SET_USER,
  payload: { user },
});

export const setCurrency = (currency: string | null): AppAction => ({
  type: tagConstants.SET_CURRENCY,
  payload: { currency },
});

/** Sets the message that is sent along with the money. */
export const setReason = (reason: string): AppAction => ({
  type: tagConstants.SET_REASON,
  payload: { reason },
});

export const setAmount = (amount: number): AppAction => ({
  type: tagConstants.SET_AMOUNT,
  payload: { amount },
});

/** Stores where the customer started the transfer. */
export const setFlow = (flow: Flow): AppAction => ({ type: tagConstants.SET_FLOW, payload: { flow } });

export const resetStore = (): AppAction => ({ type: tagConstants.RESET_STORE, payload: {} });
