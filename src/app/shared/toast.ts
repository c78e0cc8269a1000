import { actionTypesToast } from '@/store/constants/actionTypesToast';
import type { AppAction } from '@/store/slice';
import { store } from '@/store/store';

export interface ToastContent {
  textToast: string;
  showOnPressText?: boolean;
  onPressText?: string;
  onPress?: () => void;
}

/** Takes away what the toast of the design system says. */
export const hideToastNorvela = (): AppAction => ({
  type: actionTypesToast.HIDE_TOAST_NORVELA,
  payload: { showToast: false },
});

/** The action that shows the toast of the design system; the toast takes itself away again. */
export function getToastNorvela(dispatch: (action: AppAction) => unknown, content: ToastContent): AppAction {
  return {
    type: actionTypesToast.SHOW_TOAST_NORVELA,
    payload: {
      ...content,
      showToast: true,
      shownAt: Date.now(),
      onClose: () => dispatch(hideToastNorvela()),
    },
  };
}

/** Shows it from anywhere. */
export function showToast(textToast: string, button: Omit<ToastContent, 'textToast'> = {}): void {
  store.dispatch(getToastNorvela(store.dispatch, { textToast, ...button }));
}
