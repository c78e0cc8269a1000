import { actionTypesToast } from '../constants/actionTypesToast';
import { createSliceReducer, USER_RESET } from '../slice';

/** The toast of the design system: one message at a time. A field is absent when the message has no use for it. */
interface ToastNorvelaState {
  textToast?: string;
  onPressText?: string;
  showOnPressText?: boolean;
  showToast?: boolean;
  /** Milliseconds since 1970. */
  shownAt?: number;
  atTop?: boolean;
  onPress?: () => void;
  onClose?: () => void;
}

const initialState: ToastNorvelaState = {
  textToast: '',
  onPressText: '',
  showOnPressText: false,
  showToast: false,
  onPress: () => {},
  onClose: () => {},
};

export const toast_norvela = createSliceReducer(
  initialState,
  ({ setFromPayload }) => ({
    [actionTypesToast.SHOW_TOAST_NORVELA]: setFromPayload(
      'textToast',
      'onPressText',
      'showOnPressText',
      'showToast',
      'shownAt',
      'atTop',
      'onPress',
      'onClose',
    ),
    [actionTypesToast.HIDE_TOAST_NORVELA]: setFromPayload('showToast'),
    // Removes a toast with a button, because the button may open data of the customer who has logged out.
    [USER_RESET]: (state) => (state.showOnPressText ? initialState : state),
  }),
  { survivesLogout: true },
);
