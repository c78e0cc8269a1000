import { encryptText } from '@/platform/passphraseCipher';
import { settings } from '@/settings';
import { loginConstants } from '../constants/loginConstants';
import { createSliceReducer } from '../slice';

/** A second-factor device of the authentication service. */
export interface TwoFactorMethod {
  persistent_id: string;
  /** "app", "generator", "push" or "sms". */
  method: string;
  name: string;
  description: string;
  confirmed: boolean;
  /** The service sends a code only when asked to. */
  is_interactive: boolean;
  order?: number;
  /** 3 is the best level; 0 or absent means unrated. */
  security_level?: number;
  speed_level?: number;
  deletable?: boolean;
  /** Phone number of an SMS device. */
  number?: string;
  /**
   * `otpauth:` URL with the secret, for authenticator applications. Only in the response that creates a code
   * generator.
   */
  config_url?: string;
}

/** What the customer typed to log in, and the other fields of the login request. */
export interface LoginCredentials {
  username: string;
  password: string;
  otp?: string;
  /** Kind of the second factor being answered. */
  selectedMethod?: string;
}

export interface LoginResponse {
  access?: string;
  refresh?: string;
}

export interface LoginState {
  isLoading: boolean;
  error?: string | boolean;
  data: LoginResponse | null;
  /**
   * The login of the current session or, before there is one, what the customer typed. With a copy of it, the
   * PIN or biometric unlock can log in again. `encrypted` tells whether its password is encrypted, which
   * happens when the login succeeds.
   */
  stored: Partial<LoginCredentials> | null;
  /**
   * A new login, as typed, while `stored` holds that of the session. It replaces `stored` only when it
   * succeeds.
   */
  attempt: Partial<LoginCredentials> | null;
  /**
   * Unix time in milliseconds until which the link in an e-mail can complete the login, also after a restart
   * or in another browser tab; 0 if no link is awaited. This is the only reason to store a typed password.
   */
  linkCountsUntil: number;
  /**
   * A response was lost during this login, so the link or the code from the e-mail may have been used
   * already, or replaced by a newer one. The service refuses it in both cases.
   */
  mayBeUsedUp: boolean;
  needsOTP: boolean;
  /** "required" when the service demands a confirmation by e-mail. */
  kerboError: string | null | false;
  generateChallengeData: unknown;
  /**
   * Id of the second factor, or the e-mail address, to which the last requested code couldn't be sent;
   * otherwise empty.
   */
  unsentTo: string;
  /** The confirmed second factors with which the login can be completed. */
  methods: TwoFactorMethod[];
  freezed: boolean;
  selectedMethod: TwoFactorMethod | null;
  hasGenerator?: boolean;
  request: boolean;
  /** As last typed on the login form. */
  username: string;
  migrateDismiss: boolean;
  encrypted: boolean;
  firstLogin: boolean;
  /** Undefined if the reasons couldn't be loaded. */
  reasonToReset2fa: string | undefined;
}

const initialState: LoginState = {
  isLoading: false,
  error: false,
  data: null,
  stored: null,
  attempt: null,
  linkCountsUntil: 0,
  mayBeUsedUp: false,
  needsOTP: false,
  kerboError: false,
  generateChallengeData: null,
  unsentTo: '',
  methods: [],
  freezed: false,
  selectedMethod: null,
  hasGenerator: undefined,
  request: false,
  username: '',
  migrateDismiss: false,
  encrypted: false,
  firstLogin: true,
  reasonToReset2fa: '',
};

/**
 * Encrypts the typed password and sets `encrypted`, so that the two always match. All three ways in which a
 * login succeeds use this function. Unlike other reducers it isn't pure: encryption is salted, so the result is
 * different each time.
 */
function withEncryptedPassword(state: LoginState): LoginState {
  const isEncrypted = state.encrypted && !state.attempt;
  if (isEncrypted) return state;
  const login = state.attempt ?? state.stored;
  const stored =
    login?.password === undefined
      ? login
      : { ...login, password: encryptText(login.password, settings.secretKey) };
  return { ...state, encrypted: true, attempt: null, stored };
}

/** Keeps the username, which the reset of a lost second factor needs. */
const withoutPassword = (login?: LoginState['stored']) => (login ? { username: login.username } : null);

/**
 * Returns the fields to store. They include a typed password only while its login waits for the link in an
 * e-mail.
 */
export function withoutTypedPassword(fields: Partial<LoginState>): Partial<LoginState> {
  const { stored = null, attempt, encrypted, linkCountsUntil } = fields;
  if (linkCountsUntil) return fields;
  return {
    ...fields,
    attempt: withoutPassword(attempt),
    stored: encrypted ? stored : withoutPassword(stored),
  };
}

export const login = createSliceReducer(
  initialState,
  ({ set, setFromPayload, setWithPayload, storeDataAs }) => {
    const begin = set({ error: false, isLoading: true });
    const beginSending = set({ error: false, isLoading: true, unsentTo: '' });
    const end = set({ error: false, isLoading: false });
    const fail = setWithPayload({ isLoading: false }, 'error');
    const complete = (state: LoginState): LoginState => ({
      ...withEncryptedPassword(state),
      isLoading: false,
      error: false,
      selectedMethod: null,
      linkCountsUntil: 0,
      mayBeUsedUp: false,
    });

    return {
      [loginConstants.REQUEST]: (state, { data = null }: { data?: LoginState['attempt'] }) => ({
        ...state,
        error: false,
        request: true,
        isLoading: true,
        hasGenerator: undefined,
        linkCountsUntil: 0,
        mayBeUsedUp: false,
        // During a session `stored` must stay the login of that session, so a new login is only an attempt.
        ...(state.encrypted ? { attempt: data } : { stored: data }),
      }),
      [loginConstants.ATTEMPT_DROPPED]: (state) => ({
        ...state,
        isLoading: false,
        attempt: null,
        linkCountsUntil: 0,
        stored: state.encrypted ? state.stored : withoutPassword(state.stored),
      }),
      [loginConstants.LINK_AWAITED]: setFromPayload('linkCountsUntil'),
      [loginConstants.SUCCESS_GET]: (
        state,
        { data, encrypt }: { data: LoginResponse; encrypt?: boolean },
      ) => ({
        ...(encrypt ? withEncryptedPassword(state) : state),
        isLoading: false,
        selectedMethod: null,
        error: false,
        data: { ...state.data, ...data },
      }),
      [loginConstants.FAILURE_GET]: setWithPayload(
        { isLoading: false },
        'error',
        'needsOTP',
        'kerboError',
        'mayBeUsedUp',
      ),

      [loginConstants.SET_METHOD]: setFromPayload('selectedMethod', 'needsOTP'),
      [loginConstants.SET_METHODS]: setFromPayload('methods'),
      [loginConstants.SET_SELECTED_METHOD]: (state, { selectedMethod }: { selectedMethod: string }) => ({
        ...state,
        stored: { ...state.stored, selectedMethod },
      }),

      [loginConstants.GENERATE_CHALLENGE_REQUEST]: beginSending,
      [loginConstants.GENERATE_CHALLENGE_SUCCESS]: storeDataAs('generateChallengeData', {
        error: false,
        isLoading: false,
      }),
      [loginConstants.GENERATE_CHALLENGE_FAILURE]: setWithPayload({ isLoading: false }, 'error', 'unsentTo'),

      [loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_REQUEST]: beginSending,
      [loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_SUCCESS]: end,
      [loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_FAILURE]: setWithPayload(
        { isLoading: false, error: true },
        'unsentTo',
      ),

      [loginConstants.COMPLETE_LOGIN_REQUEST]: begin,
      [loginConstants.COMPLETE_LOGIN_SUCCESS]: complete,
      // Keeps the credentials: the refused link may be from an older e-mail, and the newest one can still
      // complete the login.
      [loginConstants.COMPLETE_LOGIN_FAILURE]: setWithPayload({ isLoading: false }, 'error', 'mayBeUsedUp'),

      [loginConstants.COMPLETE_LOGIN_WITH_CODE_REQUEST]: begin,
      [loginConstants.COMPLETE_LOGIN_WITH_CODE_SUCCESS]: complete,
      // Keeps the credentials: after a mistyped code the next try needs them.
      [loginConstants.COMPLETE_LOGIN_WITH_CODE_FAILURE]: setWithPayload(
        { isLoading: false },
        'error',
        'mayBeUsedUp',
      ),

      [loginConstants.FREEZE_USER_REQUEST]: begin,
      [loginConstants.FREEZE_USER_SUCCESS]: set({ error: false, isLoading: false, freezed: true }),
      [loginConstants.FREEZE_USER_FAILURE]: (_state, { error }: Pick<LoginState, 'error'>) => ({
        ...initialState,
        error,
      }),

      [loginConstants.LOGOUT_REQUEST]: begin,
      [loginConstants.LOGOUT_SUCCESS]: () => initialState,
      // Nothing dispatches this action, because a logout can't fail.
      [loginConstants.LOGOUT_FAILURE]: fail,
      [loginConstants.LOGIN_RESET]: () => initialState,

      [loginConstants.CLEAR_ERROR]: set({ error: false }),
      [loginConstants.SET_USERNAME]: setFromPayload('username'),
      [loginConstants.SET_MIGRATE_DISMISS]: setFromPayload('migrateDismiss'),
      [loginConstants.SET_HAS_GENERATOR]: setFromPayload('hasGenerator'),
      [loginConstants.SET_FIRST_LOGIN]: setFromPayload('firstLogin'),
      [loginConstants.SET_REASON_TO_RESET_2FA]: setFromPayload('reasonToReset2fa'),
    };
  },
);
