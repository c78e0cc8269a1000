import { tagConstants } from '@/store/constants/tagConstants';
import type { AppAction } from '@/store/slice';
import type { Flow, TagContact } from '@/store/slices/tag';

export const setUser = (user: TagContact | null): AppAction => ({
  type: tagConstants.SET_USER,
  payload: { user },
});

export const setCurrency = (currency: string | null): AppAction => ({
  type: tagConstants.SET_CURRENCY,
  payload: { currency },
});

/** Sets the message that is sent along with the money. */
export const setReason = (reason: string): AppAction => ({
  type: tagConstants.SET_REASON,
  payload: { reason },
});

export const setAmount = (amount: number): AppAction => ({
  type: tagConstants.SET_AMOUNT,
  payload: { amount },
});

/** Stores where the customer started the transfer. */
export const setFlow = (flow: Flow): AppAction => ({ type: tagConstants.SET_FLOW, payload: { flow } });
