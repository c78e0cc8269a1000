import { userConstants } from '../constants/userConstants';
import { createSliceReducer } from '../slice';

/** The profile that the authentication service keeps. */
export interface UserProfile {
  user_uuid: string;
  email: string;
  country?: string | null;
  language?: string | null;
  date_joined?: string;
  is_two_factor_enabled?: boolean;
  /** The link with which the customer's friends sign up. */
  referral_url?: string;
}

interface AvatarState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  /** Data URL of the picture that was uploaded last. */
  imagePath: string | null;
}

export interface UserState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  data: UserProfile | null;
  avatar: AvatarState;
  /** Unix time in seconds at which the profile was last loaded. */
  updatedAt: string | null;
  /** In-app path to open after the unlock. */
  redirectTo: string | null;
}

const initialState: UserState = {
  isLoading: false,
  error: false,
  success: false,
  fetched: false,
  data: null,
  avatar: { error: false, success: false, isLoading: false, imagePath: null },
  updatedAt: null,
  redirectTo: null,
};

const withAvatar = (state: UserState, changes: Partial<AvatarState>): UserState => ({
  ...state,
  avatar: { ...state.avatar, ...changes },
});

export const user = createSliceReducer(initialState, ({ load, setFromPayload }) => ({
  ...load({
    request: userConstants.REQUEST_GET_USER,
    success: userConstants.SUCCESS_GET_USER,
    failure: userConstants.FAILURE_GET_USER,
  }),
  [userConstants.REQUEST_CHANGE_AVATAR]: (state) =>
    withAvatar(state, { isLoading: true, error: false, success: false }),
  [userConstants.SUCCESS_CHANGE_AVATAR]: (state, { avatar }: { avatar: string }) =>
    withAvatar(state, { isLoading: false, error: false, success: true, imagePath: avatar }),
  [userConstants.FAILURE_CHANGE_AVATAR]: (state, { error }: { error?: string }) =>
    withAvatar(state, { isLoading: false, error, success: false }),
  [userConstants.REDIRECT_USER_TO]: setFromPayload('redirectTo'),
}));
