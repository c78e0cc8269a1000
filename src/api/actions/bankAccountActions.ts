import { i18n } from '@/i18n/i18n';
import { bankAccountsConstants } from '@/store/constants/bankAccountsConstants';
import type { BankAccount } from '@/store/slices/bankAccounts';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { host } from '../host';
import { createLatestRequest } from '../latest';
import { type LoadOutcome, load } from '../load';
import { type FailureBody, getFirstMessage } from '../request/answer';
import { setData } from './opsActions';

const lists = createLatestRequest();

export const getBankAccounts = ({ isBackground = false } = {}) =>
  load({
    request: bankAccountsConstants.BANK_ACCOUNTS_REQUEST,
    isBackground,
    send: (api, signal) => api.get<BankAccount[]>(endpoints.bankAccountsUrl, { signal }),
    success: bankAccountsConstants.BANK_ACCOUNTS_SUCCESS,
    latest: lists,
    failure: bankAccountsConstants.BANK_ACCOUNTS_FAILURE,
  });

/** Adds a bank account and reloads the list. Resolves with undefined if adding it failed. */
export const addBankAccounts =
  (body: Record<string, unknown>): AppThunk<Promise<LoadOutcome<{ data: BankAccount[] }> | undefined>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      load({
        request: bankAccountsConstants.ADD_BANK_ACCOUNTS_REQUEST,
        send: (api) => api.post<BankAccount>(endpoints.bankAccountsUrl, body),
        success: bankAccountsConstants.ADD_BANK_ACCOUNTS_SUCCESS,
        failure: ({ data }) => ({
          type: bankAccountsConstants.ADD_BANK_ACCOUNTS_FAILURE,
          payload: { error: getFirstFieldError(data) },
        }),
      }),
    );
    if (outcome.status === 'done') return dispatch(getBankAccounts());
    if (outcome.status !== 'skipped') host.showToast(i18n.t('error_handler_title'));
    return undefined;
  };

const getFirstFieldError = (body: FailureBody) =>
  getFirstMessage(Object.values(body)[0]).replaceAll(':', '') || undefined;

/**
 * Drops a stale response about an account that was entered earlier: otherwise the money would be sent to that
 * account.
 */
const receivers = createLatestRequest();

/**
 * Verifies a CBU, a CVU or an alias and selects its account for the current operation. The other parameters
 * are callbacks of the calling screen.
 */
export const addBankAccountsApiV3 =
  (
    receiverAccount: string,
    onDone: (isVerified: true) => void,
    showMessage: (message: { text: string; type: 'Error' }) => void,
    setLoading: (isLoading: boolean) => void,
    translate: (key: string) => string,
  ): AppThunk<Promise<void>> =>
  async (dispatch) => {
    setLoading(true);
    const outcome = await dispatch(
      load({
        request: bankAccountsConstants.ADD_ACCOUNTS_REQUEST_V3_REQUEST,
        send: (api) => api.post(endpoints.bankAccountsUrlV3, { receiver_account: receiverAccount }),
        success: ({ data }) => setData({ accountSelected: data }),
        failure: (error) => ({
          type: bankAccountsConstants.ADD_ACCOUNTS_REQUEST_V3_FAILURE,
          payload: { error },
        }),
        latest: receivers,
      }),
    );
    // Another account is being verified by now, and its response continues the flow.
    if (outcome.status === 'skipped') return;
    if (outcome.status === 'done') onDone(true);
    else showMessage({ text: translate('wallet_withdraw_text_input_error'), type: 'Error' });
    setLoading(false);
  };
