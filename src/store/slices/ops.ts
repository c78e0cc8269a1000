import { opsConstants } from '../constants/opsConstants';
import { createSliceReducer } from '../slice';

/** The operation in progress that the money flows share. Each flow adds fields of its own. */
export interface OpsState {
  accountSelected: unknown;
  /** BUY, SELL, DEPOSIT, WITHDRAWAL ... */
  action: string | null;
  address: string | null;
  amount: string | number | null;
  currency_pair: string | null;
  currency: string | null;
  email: string | null;
  fee: string | number | null;
  pix_key: string | null;
  gateway: string | null;
  isGlobal: boolean | null;
  localCurrency: string | null;
  name: string | null;
  operation_type: string | null;
  rate: string | number | null;
  zeltoBankAccountSelected: unknown;
  ticker?: string;
  pixAccounts?: unknown;
  [flowField: string]: unknown;
}

const initialState: OpsState = {
  accountSelected: null,
  action: null,
  address: null,
  amount: null,
  currency_pair: null,
  currency: null,
  email: null,
  fee: null,
  pix_key: null,
  gateway: null,
  isGlobal: null,
  localCurrency: null,
  name: null,
  operation_type: null,
  rate: null,
  zeltoBankAccountSelected: null,
};

export const ops = createSliceReducer(initialState, ({ setFromPayload, storeDataAs }) => ({
  [opsConstants.SET_OPERATION]: setFromPayload('operation_type'),
  [opsConstants.SET_DATA]: (state, fields: Partial<OpsState>) => ({ ...state, ...fields }),
  [opsConstants.OPERATIONS_RESET]: () => initialState,
  [opsConstants.PIX_GET_ACCOUNT_INFO_SUCCESS]: storeDataAs('pixAccounts'),
  [opsConstants.PIX_GET_ACCOUNT_QR_SUCCESS]: storeDataAs('pixAccounts'),
}));
