import { createPayloadAction, createSliceReducer } from '../slice';

/** For the currency whose detail is open. Nothing sets it yet. */
interface StatusState {
  currency: Record<string, unknown>;
  crypto_detail_currency?: unknown;
}

const initialState: StatusState = { currency: {}, crypto_detail_currency: undefined };

export const types = { SET_CRYPTO_DETAIL_CURRENCY: 'SET_CRYPTO_DETAIL_CURRENCY' } as const;

export const setCryptoDetailCurrency = createPayloadAction(types.SET_CRYPTO_DETAIL_CURRENCY);

export const status = createSliceReducer(initialState, () => ({
  [types.SET_CRYPTO_DETAIL_CURRENCY]: (state, currency: unknown) => ({
    ...state,
    crypto_detail_currency: currency,
  }),
}));
