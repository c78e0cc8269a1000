import { createAction } from '@reduxjs/toolkit';
import { createPayloadAction, createSliceReducer } from '../slice';

/** The account executive of a premium account. */
export interface QuessaExecutiveResponse {
  data?: { first_name?: string; last_name?: string; whatsapp_url?: string };
}

interface QuessaState {
  executive: QuessaExecutiveResponse | null;
  /** Null until the first load. */
  isLoading: boolean | null;
  error: boolean | null;
}

const initialState: QuessaState = { executive: null, isLoading: null, error: null };

const QuessaTypes = {
  EXECUTIVE_REQUEST: 'EXECUTIVE_REQUEST',
  EXECUTIVE_SUCCESS: 'EXECUTIVE_SUCCESS',
  EXECUTIVE_FAILURE: 'EXECUTIVE_FAILURE',
} as const;

export const setQuessaExecutiveRequest = createAction(QuessaTypes.EXECUTIVE_REQUEST);
export const setQuessaExecutiveSuccess = createPayloadAction(QuessaTypes.EXECUTIVE_SUCCESS);
export const setQuessaExecutiveFailure = createAction(QuessaTypes.EXECUTIVE_FAILURE);

export const quessa = createSliceReducer(initialState, ({ set }) => ({
  [QuessaTypes.EXECUTIVE_REQUEST]: set({ isLoading: true, error: false }),
  [QuessaTypes.EXECUTIVE_SUCCESS]: (_state, executive: QuessaExecutiveResponse) => ({
    executive,
    isLoading: false,
    error: false,
  }),
  [QuessaTypes.EXECUTIVE_FAILURE]: set({ isLoading: false, error: true }),
}));
