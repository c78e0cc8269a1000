import { tagConstants } from '../constants/tagConstants';
import { createSliceReducer } from '../slice';

/**
 * How a transfer to a handle was started: without a currency, which is chosen later (`HOME`), or with one
 * (`CRYPTO_DETAIL`).
 */
export const FLOWS = { HOME: 'HOME', CRYPTO_DETAIL: 'CRYPTO_DETAIL' } as const;
export type Flow = (typeof FLOWS)[keyof typeof FLOWS];

/** A person who can be paid by handle. */
export interface TagContact {
  first_name: string;
  last_name?: string | null;
  /** The payment handle. */
  qz_tag: string;
}

interface TagState {
  userSelected: TagContact | null;
  currency: string | null;
  reason: string;
  amount: number;
  flow: Flow;
  loading: boolean;
}

const initialState: TagState = {
  userSelected: null,
  currency: null,
  reason: '',
  amount: 0,
  flow: FLOWS.HOME,
  loading: false,
};

export const tag = createSliceReducer(initialState, ({ setFromPayload }) => ({
  [tagConstants.SET_USER]: (state, { user }: { user: TagContact | null }) => ({
    ...state,
    userSelected: user,
  }),
  [tagConstants.SET_CURRENCY]: setFromPayload('currency'),
  [tagConstants.SET_REASON]: setFromPayload('reason'),
  [tagConstants.SET_AMOUNT]: setFromPayload('amount'),
  [tagConstants.SET_FLOW]: setFromPayload('flow'),
}));

/** Capitalises every word, by the rules of the device's locale. */
export function formatFullName(text: string): string {
  return text
    .split(' ')
    .map((word) => word.charAt(0).toLocaleUpperCase() + word.slice(1).toLocaleLowerCase())
    .join(' ');
}
