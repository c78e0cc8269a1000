import { appConstants } from './constants/appConstants';
import type { AppAction } from './slice';
import type { AppNotification } from './slices/app';

export const setLogged = (logged: boolean): AppAction => ({
  type: appConstants.CHECK_LOGGED_RESPONSE,
  payload: { logged },
});

export const setChallenge = (challenge: boolean): AppAction => ({
  type: appConstants.SET_CHALLENGE,
  payload: { challenge },
});

export const setAskingPermission = (askingPermission: boolean): AppAction => ({
  type: appConstants.SET_ASKING_PERMISSION,
  payload: { askingPermission },
});

export const setAlert = (alert: boolean): AppAction => ({ type: appConstants.SET_ALERT, payload: { alert } });

export const setAppState = (appState: string): AppAction => ({
  type: appConstants.SET_APP_STATE,
  payload: { appState },
});

/** `waitUntil` is a Unix time in seconds, as text. */
export const setWaitUntil = (waitUntil: string): AppAction => ({
  type: appConstants.SET_WAIT_UNTIL,
  payload: { waitUntil },
});

export const setCFRayToken = (cfRayToken: string | null): AppAction => ({
  type: appConstants.SET_CFRAY_TOKEN,
  payload: { cfRayToken },
});

export const setLink = (link?: string): AppAction => ({ type: appConstants.SET_LINK, payload: { link } });

export const setNotification = (notification: AppNotification | null): AppAction => ({
  type: appConstants.SET_NOTIFICATION,
  payload: { notification },
});

export const setShortActivationApproved = (shortValidationFifteenDays: boolean): AppAction => ({
  type: appConstants.SET_SHORT_ACTIVATION_FIFTEEN_DAYS,
  payload: { shortValidationFifteenDays },
});

export const completeWalkthrough = (): AppAction => ({ type: appConstants.COMPLETE_WALKTHROUGH });

export const setWalkthroughStep = (step: unknown): AppAction => ({
  type: appConstants.SET_WALKTHROUGH_STEP,
  payload: { step },
});

export const initTesting = (): AppAction => ({ type: appConstants.INIT_TESTING });
