import { type AppAction, createSliceReducer } from '../slice';

/** A link that waits until the home screen is shown. `uri` is its in-app path. */
interface DeeplinkingState {
  uri: string | null;
  loading: boolean;
}

const initialState: DeeplinkingState = { uri: null, loading: false };

const DEEPLINKING_IS_COMMING = 'DEEPLINKING_IS_COMMING';
const CLEAR_DEEPLINKING = 'CLEAR_DEEPLINKING';

export const dispatchDeepLink = (path: string): AppAction => ({
  type: DEEPLINKING_IS_COMMING,
  payload: { uri: path, loading: true },
});

export const clearDeeplinking = (): AppAction => ({ type: CLEAR_DEEPLINKING });

export const deeplinking = createSliceReducer(initialState, ({ setFromPayload }) => ({
  [DEEPLINKING_IS_COMMING]: setFromPayload('uri', 'loading'),
  [CLEAR_DEEPLINKING]: () => initialState,
}));
