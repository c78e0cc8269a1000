import { DefiOperationsConstants } from '../constants/defiOperationsConstants';
import { type AppAction, createSliceReducer } from '../slice';
import type { DefiOperation } from './defi';

export interface DefiOperationsState {
  /** All transactions loaded so far. `next` is set if there is another page. */
  data: { results: DefiOperation[]; next?: string | null } | null;
  isLoading: boolean;
  /** Null, or the error of the last failure. */
  error: unknown;
}

export const initialState: DefiOperationsState = { data: null, isLoading: false, error: null };

export const defiOperations = createSliceReducer(initialState, ({ set, setWithPayload }) => ({
  [DefiOperationsConstants.OPERATIONS_REQUEST]: set({ isLoading: true, error: null }),
  [DefiOperationsConstants.OPERATIONS_SUCCESS]: setWithPayload({ isLoading: false, error: null }, 'data'),
  [DefiOperationsConstants.OPERATIONS_FAILURE]: (state, error: unknown) => ({
    ...state,
    isLoading: false,
    error,
  }),
  [DefiOperationsConstants.OPERATIONS_RESET]: () => initialState,
}));

export const operationsRequest = (): AppAction => ({
  type: DefiOperationsConstants.OPERATIONS_REQUEST,
  payload: {},
});
export const operationsSuccess = (data: DefiOperationsState['data']): AppAction => ({
  type: DefiOperationsConstants.OPERATIONS_SUCCESS,
  payload: { data },
});
export const operationsFailure = (error: unknown): AppAction => ({
  type: DefiOperationsConstants.OPERATIONS_FAILURE,
  payload: error,
});
export const operationsReset = (): AppAction => ({
  type: DefiOperationsConstants.OPERATIONS_RESET,
  payload: {},
});
