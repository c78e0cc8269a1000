import { bankAccountsConstants } from '../constants/bankAccountsConstants';
import { createSliceReducer } from '../slice';

/** A bank account of the customer. */
export interface BankAccount {
  id: number;
  /** CBU in Argentina, CLABE in Mexico. */
  bank_account_number: string;
  bank_account_type: string;
  bank_name: string;
  cbu: string;
  owner_id_number: string;
  owner_id_type: string;
  owner_name: string;
  /** "PEN" until the exchange has validated the account, then "VAD". */
  status: string;
  /** Branch of a Brazilian account. */
  agencia?: string | null;
  currency?: string | null;
  statement_proof?: string | null;
}

interface BankAccountsState {
  isLoading: boolean;
  /** False, or the last failure: its message or the whole error object. */
  error: unknown;
  fetched: boolean;
  data: BankAccount[];
  /** The bank account that was added last, as the server returned it. */
  accountAdded: BankAccount | null;
}

const initialState: BankAccountsState = {
  isLoading: true,
  error: false,
  fetched: false,
  data: [],
  accountAdded: null,
};

export const bankAccounts = createSliceReducer(initialState, ({ load, set, setWithPayload, storeDataAs }) => {
  const begin = set({ error: false, isLoading: true });
  const fail = setWithPayload({ isLoading: false }, 'error');

  return {
    ...load({
      request: bankAccountsConstants.BANK_ACCOUNTS_REQUEST,
      success: bankAccountsConstants.BANK_ACCOUNTS_SUCCESS,
      failure: bankAccountsConstants.BANK_ACCOUNTS_FAILURE,
    }),
    [bankAccountsConstants.ADD_BANK_ACCOUNTS_REQUEST]: begin,
    [bankAccountsConstants.ADD_BANK_ACCOUNTS_SUCCESS]: storeDataAs('accountAdded', {
      isLoading: false,
      error: false,
    }),
    [bankAccountsConstants.ADD_BANK_ACCOUNTS_FAILURE]: fail,
    // This request has no success action here: `isLoading` stays true until the list is next loaded.
    [bankAccountsConstants.ADD_ACCOUNTS_REQUEST_V3_REQUEST]: begin,
    [bankAccountsConstants.ADD_ACCOUNTS_REQUEST_V3_FAILURE]: fail,
  };
});
