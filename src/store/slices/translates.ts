import { translatesConstants } from '../constants/translatesConstants';
import { createSliceReducer } from '../slice';

/** The server's texts by language code, then by key. */
export type ServerTranslationTables = Partial<Record<string, Record<string, string | null> | null>>;

interface TranslatesState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  data: ServerTranslationTables | null;
  updatedAt?: string | null;
}

const initialState: TranslatesState = {
  isLoading: true,
  error: false,
  success: false,
  data: null,
  updatedAt: null,
};

export const translates = createSliceReducer(
  initialState,
  ({ set, setWithPayload }) => ({
    [translatesConstants.GET_TRANSLATES_REQUESTS]: set({ error: false, isLoading: true }),
    [translatesConstants.GET_TRANSLATES_SUCCESS]: setWithPayload({ isLoading: false }, 'data', 'updatedAt'),
    [translatesConstants.GET_TRANSLATES_FAILURE]: setWithPayload({ isLoading: false }, 'error'),
    [translatesConstants.RESET_TRANSLATES]: () => initialState,
  }),
  { survivesLogout: true },
);
