import { appConstants } from '../constants/appConstants';
import { createSliceReducer, USER_RESET } from '../slice';

/** Content of the in-app notification banner. */
export interface AppNotification {
  title?: string;
  body?: string;
  link?: string;
}

interface AppShellState {
  /** Absent until the first login or logout. */
  logged?: boolean;
  /**
   * Whether the customer has to unlock the application with the PIN or biometrics. Also true while it is in the
   * background; undefined until the first route is chosen.
   */
  challenge?: boolean;
  /**
   * Whether a system prompt is on screen. It sends the application to the background, so the PIN is asked for
   * only after a longer absence than usual.
   */
  askingPermission: boolean;
  /** A native alert is on screen. */
  alert: boolean;
  /** As React Native's `AppState` reports it. */
  appState: string | null;
  /** Unix seconds until which a rate-limited back end asked to wait. */
  waitUntil?: string;
  cfRayToken: string | null;
  link?: string;
  notification: AppNotification | null;
  /** Whether a push notification has reported that the short identity check was approved. */
  shortValidationFifteenDays: boolean;
  walthrough: boolean;
  walthroughStep: unknown;
  /**
   * Whether requests use the platform's plain `fetch`, without the application's headers and response
   * handling.
   */
  testing: boolean;
}

const initialState: AppShellState = {
  logged: undefined,
  challenge: undefined,
  askingPermission: false,
  alert: false,
  appState: null,
  waitUntil: undefined,
  cfRayToken: null,
  link: undefined,
  notification: null,
  shortValidationFifteenDays: false,
  walthrough: false,
  walthroughStep: null,
  testing: false,
};

export const app = createSliceReducer(initialState, ({ set, setFromPayload }) => ({
  [appConstants.CHECK_LOGGED_RESPONSE]: setFromPayload('logged'),
  [appConstants.SET_CHALLENGE]: setFromPayload('challenge'),
  [appConstants.SET_ASKING_PERMISSION]: setFromPayload('askingPermission'),
  [appConstants.SET_ALERT]: setFromPayload('alert'),
  [appConstants.SET_APP_STATE]: setFromPayload('appState'),
  [appConstants.SET_WAIT_UNTIL]: setFromPayload('waitUntil'),
  [appConstants.SET_CFRAY_TOKEN]: setFromPayload('cfRayToken'),
  [appConstants.SET_LINK]: setFromPayload('link'),
  [appConstants.SET_NOTIFICATION]: setFromPayload('notification'),
  [appConstants.SET_SHORT_ACTIVATION_FIFTEEN_DAYS]: setFromPayload('shortValidationFifteenDays'),
  [appConstants.COMPLETE_WALKTHROUGH]: set({ walthrough: true }),
  [appConstants.SET_WALKTHROUGH_STEP]: (state, { step }: { step: unknown }) => ({
    ...state,
    walthroughStep: step,
  }),
  [appConstants.INIT_TESTING]: set({ testing: true }),
  // The other fields are about the device, or are set by the logout itself.
  [USER_RESET]: set({ notification: null, shortValidationFifteenDays: false }),
}));
