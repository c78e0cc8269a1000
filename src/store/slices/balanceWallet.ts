import { createAction } from '@reduxjs/toolkit';
import { balanceConstants } from '../constants/balanceConstants';
import { balanceWalletConstants } from '../constants/balanceWalletConstants';
import { createPayloadAction, createSliceReducer, discardData } from '../slice';

/** The customer's balance in one currency. Amounts are decimal strings, empty if unknown. */
export interface BalanceCurrencyEntry {
  currency: string;
  currency_name: string;
  amount: string;
  /** In the account's local currency. */
  amount_fiat: string;
  /** In the reference currency. */
  amount_reference: string;
}

interface BalanceConfig {
  country: string;
  fiat_symbol: string;
  reference_currency_symbol: string;
}

export interface BalanceSummary {
  total_fiat: string;
  total_reference_currency: string;
}

/** One account of the customer, or one protocol inside the DeFi account. */
export interface BalanceTreeNode {
  kind: string;
  name: string;
  label: string;
  /** False or missing if the service couldn't calculate this account. */
  success?: boolean;
  config: BalanceConfig;
  children: BalanceTreeNode[];
  currencies: BalanceCurrencyEntry[];
  summary: BalanceSummary;
}

export interface BalanceTree {
  config: BalanceConfig;
  summary: BalanceSummary;
  wallet: BalanceTreeNode;
  defi: BalanceTreeNode;
  trade: BalanceTreeNode;
}

export interface BalancesError {
  detail?: string;
  code?: string;
}

export interface BalanceWalletState {
  /** True until a request has ended. Nothing reads it. */
  isLoading: boolean;
  /** Whether the tree is being loaded again after a failure, or because the customer asked for it. */
  isFetching: boolean;
  isError?: BalancesError;
  data: BalanceTree;
}

const config: BalanceConfig = { country: 'AR', fiat_symbol: '$', reference_currency_symbol: '$' };
const summary: BalanceSummary = { total_fiat: '', total_reference_currency: '' };
const emptyNode: BalanceTreeNode = {
  children: [],
  config,
  currencies: [],
  kind: '',
  label: '',
  name: '',
  summary,
};

const balanceWalletInitialState: BalanceTree = {
  config,
  wallet: emptyNode,
  defi: emptyNode,
  trade: emptyNode,
  summary,
};

const initialState: BalanceWalletState = {
  isLoading: true,
  isFetching: false,
  isError: undefined,
  data: balanceWalletInitialState,
};

export const getBalancesWalletRequest = createAction(balanceWalletConstants.GET_BALANCES_WALLET_REQUEST);
export const getBalancesRefetchWalletRequest = createAction(
  balanceWalletConstants.GET_BALANCES_WALLET_REFETCH_REQUEST,
);
export const getBalancesWalletSuccess = createPayloadAction(
  balanceWalletConstants.GET_BALANCES_WALLET_SUCCESS,
);
export const getBalancesWalletFailure = createPayloadAction(
  balanceWalletConstants.GET_BALANCES_WALLET_FAILURE,
);

export const balanceWallet = createSliceReducer(initialState, ({ set }) => ({
  [balanceWalletConstants.GET_BALANCES_WALLET_REQUEST]: set({ isLoading: true }),
  [balanceWalletConstants.GET_BALANCES_WALLET_REFETCH_REQUEST]: set({ isFetching: true }),
  [balanceWalletConstants.GET_BALANCES_WALLET_SUCCESS]: (_state, tree: BalanceTree) => ({
    isLoading: false,
    isFetching: false,
    isError: undefined,
    data: tree,
  }),
  [balanceWalletConstants.GET_BALANCES_WALLET_FAILURE]: (state, { detail, code }: BalancesError) => ({
    ...state,
    isError: { detail, code },
    isLoading: false,
    isFetching: false,
  }),
  [discardData(balanceWalletConstants.GET_BALANCES_WALLET_FAILURE).type]: set({
    data: balanceWalletInitialState,
  }),
  [balanceConstants.BALANCES_IN_DOUBT]: set({ isLoading: true, data: balanceWalletInitialState }),
}));
