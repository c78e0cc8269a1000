import { createAction } from '@reduxjs/toolkit';
import { createPayloadAction, createSliceReducer } from '../slice';

export interface ToastContent {
  /** Translation key. */
  text: string;
  /** Icon of the close button: a cross or a check mark. */
  cross?: boolean;
  check?: boolean;
  /** Shows the toast in the colour of success. */
  congrats?: boolean;
  /** Adds a button that restarts the application. */
  reload?: boolean;
}

/** The toast that slides down over the screens. */
interface ToastState {
  show: boolean;
  content: ToastContent | null;
}

const initialState: ToastState = { show: false, content: null };

export const types = { SHOW_TOAST: 'SHOW_TOAST', HIDE_TOAST: 'HIDE_TOAST' } as const;

export const showToast = createPayloadAction(types.SHOW_TOAST);
export const hideToast = createAction(types.HIDE_TOAST);

export const toast = createSliceReducer(
  initialState,
  () => ({
    [types.SHOW_TOAST]: (_state, content: ToastContent) => ({ show: true, content }),
    [types.HIDE_TOAST]: () => initialState,
  }),
  { survivesLogout: true },
);
