import { createAction } from '@reduxjs/toolkit';
import { createSliceReducer } from '../slice';

/** The result of the version check. The flags are undefined until there is a response. */
interface ForceUpdateState {
  appUpToDate?: boolean;
  force?: boolean;
  isLoading: boolean | null;
  error: boolean | null;
}

const initialState: ForceUpdateState = {
  appUpToDate: undefined,
  force: undefined,
  isLoading: null,
  error: null,
};

export const ForceUpdateTypes = {
  APP_UP_TO_DATE_REQUEST: 'APP_UP_TO_DATE_REQUEST',
  APP_UP_TO_DATE_SUCCESS: 'APP_UP_TO_DATE_SUCCESS',
  APP_UP_TO_DATE_FAILURE: 'APP_UP_TO_DATE_FAILURE',
  APP_UP_TO_DATE_TRUE: 'APP_UP_TO_DATE_TRUE',
  APP_UP_TO_DATE_FALSE: 'APP_UP_TO_DATE_FALSE',
  APP_NEED_UPDATE_FORCE: 'APP_NEED_UPDATE_FORCE',
} as const;

export const setForceUpdateRequest = createAction(ForceUpdateTypes.APP_UP_TO_DATE_REQUEST);
export const setForceUpdateSuccess = createAction(ForceUpdateTypes.APP_UP_TO_DATE_SUCCESS);
export const setForceUpdateFailure = createAction(ForceUpdateTypes.APP_UP_TO_DATE_FAILURE);
export const setAppUpToDateTrue = createAction(ForceUpdateTypes.APP_UP_TO_DATE_TRUE);
export const setAppUpToDateFalse = createAction(ForceUpdateTypes.APP_UP_TO_DATE_FALSE);
export const setAppNeedUpdateForce = createAction(ForceUpdateTypes.APP_NEED_UPDATE_FORCE);

export const forceUpdate = createSliceReducer(
  initialState,
  ({ set }) => {
    const settledFlags = { isLoading: false, error: false };

    return {
      [ForceUpdateTypes.APP_UP_TO_DATE_REQUEST]: set({ isLoading: true }),
      [ForceUpdateTypes.APP_UP_TO_DATE_FAILURE]: set({ isLoading: false, error: true }),
      [ForceUpdateTypes.APP_UP_TO_DATE_TRUE]: set({ ...settledFlags, appUpToDate: true, force: false }),
      [ForceUpdateTypes.APP_UP_TO_DATE_FALSE]: set({ ...settledFlags, appUpToDate: false, force: false }),
      [ForceUpdateTypes.APP_NEED_UPDATE_FORCE]: set({ ...settledFlags, appUpToDate: false, force: true }),
    };
  },
  { survivesLogout: true },
);
