import { zeltoBankAccountsConstants } from '../constants/zeltoBankAccountsConstants';
import { createSliceReducer } from '../slice';

/** An account of the exchange that receives deposits. */
export interface CompanyBankAccount {
  id: number;
  bank_name?: string;
  bank_account_number?: string;
  bank_account_type?: string;
  agencia?: string;
  owner_name?: string;
  owner_id_type?: string;
  owner_id_number?: string;
  /** Text of the QR code of a Brazilian account. */
  qr?: string;
}

interface ZeltoBankAccountsState {
  isLoading: boolean;
  error?: string | false;
  fetched: boolean;
  data: CompanyBankAccount[] | null;
  /** The banks of a country, for the customer's own accounts. */
  banks?: unknown;
  loadingBanks?: boolean;
}

const initialState: ZeltoBankAccountsState = {
  isLoading: true,
  error: false,
  fetched: false,
  data: null,
  banks: undefined,
  loadingBanks: undefined,
};

export const zeltoBankAccounts = createSliceReducer(initialState, ({ load, storeDataAs }) => ({
  ...load({
    request: zeltoBankAccountsConstants.ZELTO_BANK_ACCOUNTS_REQUEST,
    success: zeltoBankAccountsConstants.ZELTO_BANK_ACCOUNTS_SUCCESS,
    failure: zeltoBankAccountsConstants.ZELTO_BANK_ACCOUNTS_FAILURE,
  }),
  [zeltoBankAccountsConstants.BANKS_LOADING]: (state, payload: { boolean: boolean }) => ({
    ...state,
    loadingBanks: payload.boolean,
  }),
  [zeltoBankAccountsConstants.SET_BANKS]: storeDataAs('banks', { loadingBanks: false }),
}));
