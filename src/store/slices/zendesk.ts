import { zendeskConstants } from '../constants/zendeskConstants';
import { createSliceReducer } from '../slice';

/** A node of the tree of ticket categories. */
export interface SupportCategory {
  label: string;
  /** Null when the label itself is the value. */
  value: string | null;
  choices?: SupportCategory[];
}

interface ZendeskState {
  /** Categories are being loaded or a ticket is being sent. */
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  /** The response to the last ticket. */
  data: unknown;
  categories: SupportCategory[];
}

const initialState: ZendeskState = {
  isLoading: false,
  error: false,
  success: false,
  data: null,
  categories: [],
};

export const zendesk = createSliceReducer(initialState, ({ load, set, setWithPayload }) => ({
  ...load({
    request: zendeskConstants.REQUEST_SEND_TICKET,
    success: zendeskConstants.SUCCESS_SEND_TICKET,
    failure: zendeskConstants.FAILURE_SEND_TICKET,
  }),
  [zendeskConstants.REQUEST_GET_CATEGORIES]: set({ isLoading: true, error: false, success: false }),
  [zendeskConstants.SUCCESS_GET_CATEGORIES]: setWithPayload(
    { isLoading: false, error: false, success: true },
    'categories',
  ),
  [zendeskConstants.FAILURE_GET_CATEGORIES]: setWithPayload({ isLoading: false, success: false }, 'error'),
}));
