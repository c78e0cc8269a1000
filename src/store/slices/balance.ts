import { accountConstants } from '../constants/accountConstants';
import { balanceConstants } from '../constants/balanceConstants';
import { createSliceReducer } from '../slice';
import type { AccountRecord } from './account';

/** What the customer has of one currency. Amounts are decimal strings. */
export interface BalanceEntry {
  currency: string;
  amount: string;
  /** Not yet available. */
  pending?: string;
}

interface BalanceState {
  /** The reference currency chosen last. The screens for paying merchants value the balances in it. */
  currencySelected: string;
  data: BalanceEntry[];
  error?: string | false;
  fetched: boolean;
  isLoading: boolean;
  isRefresh: boolean;
  success: boolean;
  /** False masks the amounts. */
  visible: boolean;
}

const initialState: BalanceState = {
  currencySelected: 'ZQD',
  data: [],
  error: false,
  fetched: false,
  isLoading: false,
  isRefresh: false,
  success: false,
  visible: true,
};

export const balance = createSliceReducer(initialState, ({ load }) => ({
  ...load({
    request: balanceConstants.BALANCE_REQUEST,
    success: balanceConstants.BALANCE_SUCCESS,
    failure: balanceConstants.BALANCE_FAILURE,
    reset: balanceConstants.BALANCE_RESET,
  }),
  // If it isn't known whether money has moved, the balances loaded before may be wrong and are discarded.
  [balanceConstants.BALANCES_IN_DOUBT]: (state) => ({ ...state, data: [], fetched: false, success: false }),
  [balanceConstants.BALANCE_VISIBLE]: (state, { value }: { value: boolean }) => ({
    ...state,
    visible: value,
  }),
  [balanceConstants.BALANCE_CURRENCY_SELECTED]: (state, { value }: { value: string }) => ({
    ...state,
    currencySelected: value,
  }),
  // Takes over the account's reference currency as soon as the account is loaded.
  [accountConstants.GET_ACCOUNT_SUCCESS]: (state, { data }: { data?: AccountRecord | null }) => ({
    ...state,
    currencySelected: data?.reference_currency || state.currencySelected,
  }),
}));
