import { zeltoBankAccountsConstants } from '@/store/constants/zeltoBankAccountsConstants';
import type { CompanyBankAccount } from '@/store/slices/zeltoBankAccounts';
import { endpoints } from '../endpoints';
import { createLatestRequest } from '../latest';
import { load } from '../load';

/** Loads the exchange's own bank accounts, which receive the customers' deposits. */
export const getZeltoBankAccounts = ({ isBackground = false } = {}) =>
  load({
    request: zeltoBankAccountsConstants.ZELTO_BANK_ACCOUNTS_REQUEST,
    isBackground,
    send: (api) => api.get<CompanyBankAccount[]>(endpoints.zeltoBankAccountsUrl),
    success: zeltoBankAccountsConstants.ZELTO_BANK_ACCOUNTS_SUCCESS,
    failure: zeltoBankAccountsConstants.ZELTO_BANK_ACCOUNTS_FAILURE,
  });

const loadingBanks = (isLoading: boolean) => ({
  type: zeltoBankAccountsConstants.BANKS_LOADING,
  payload: { boolean: isLoading },
});

const latestRequest = createLatestRequest();

export const getBanks = (country: string) =>
  load({
    request: loadingBanks(true),
    key: zeltoBankAccountsConstants.ZELTO_BANK_ACCOUNTS_REQUEST,
    send: (api, signal) => api.get<unknown[]>(endpoints.getBanks(country), { signal }),
    success: zeltoBankAccountsConstants.SET_BANKS,
    failure: () => loadingBanks(false),
    latest: latestRequest,
  });
