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
  /** Authenticator address with the secret; only in the answer that creates a code generator. */
  config_url?: string;
}

/** What the user typed to log in, with what else the login request sent. */
export interface LoginCredentials {
  username: string;
  password: string;
  otp?: string;
  /** Kind of the second factor being answered. */
  selectedMethod?: string;
}

export interface LoginAnswer {
  access?: string;
  refresh?: string;
}

export interface LoginState {
  isLoading: boolean;
  error?: string | boolean;
  data: LoginAnswer | null;
  /**
   * The login that has opened the session or, before there is one, what was typed. It is kept so that the unlock can
   * log in again; `encrypted` tells the form of its password, and so whether the login has succeeded.
   */
  stored: Partial<LoginCredentials> | null;
  /** As typed: a login that wants to take the place of the one in `stored`, which stays until this one succeeds. */
  attempt: Partial<LoginCredentials> | null;
  /**
   * Milliseconds; until then the link of a mail may end the login, in another run or tab too. What was typed is written down for
   * nothing else.
   */
  linkCountsUntil: number;
  /**
   * An answer of this login was lost: the link or the code of a mail may have counted, or another may have taken its place. The
   * service refuses it then.
   */
  mayBeUsedUp: boolean;
  needsOTP: boolean;
  /** "required" when the service demands a confirmation by e-mail. */
  kerboError: string | false;
  generateChallengeData: unknown;
  /** The device or the address to which the last code that was asked for wasn't sent. */
  unsentTo: string;
  /** The confirmed devices that the login may be answered with. */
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
  reasonToReset2fa: string;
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
 * The one place where the typed password turns into cipher text, so that it and `encrypted` can't part,
 * whichever of the three ways a login ends. The price is a transition that never gives the same text twice.
 */
function withSealedPassword(state: LoginState): LoginState {
  if (state.encrypted && !state.attempt) return state;
  const login = state.attempt ?? state.stored;
  const password = login?.password;
  return {
    ...state,
    encrypted: true,
    attempt: null,
    stored:
      password === undefined ? login : { ...login, password: encryptText(password, settings.secretKey) },
  };
}

/** Whose login it was tells who has lost their second factor. */
const withoutPassword = (login?: LoginState['stored']) => (login ? { username: login.username } : null);

/** What is written down: a typed password only while its login waits for a link. */
export function withoutTypedPassword(kept: Partial<LoginState>): Partial<LoginState> {
  const { stored = null, attempt, encrypted, linkCountsUntil } = kept;
  if (linkCountsUntil) return kept;
  return { ...kept, attempt: withoutPassword(attempt), stored: encrypted ? stored : withoutPassword(stored) };
}

export const login = createSliceReducer(initialState, ({ take, set, dataInto, backToStart }) => {
  const begin = set({ error: false, isLoading: true });
  const beginSending = set({ error: false, isLoading: true, unsentTo: '' });
  const end = set({ error: false, isLoading: false });
  const fail = set({ isLoading: false }, 'error');
  const complete = (state: LoginState): LoginState => ({
    ...withSealedPassword(state),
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
      ...(state.encrypted ? { attempt: data } : { stored: data }),
    }),
    [loginConstants.ATTEMPT_DROPPED]: (state) => ({
      ...state,
      isLoading: false,
      attempt: null,
      linkCountsUntil: 0,
      stored: state.encrypted ? state.stored : withoutPassword(state.stored),
    }),
    [loginConstants.LINK_AWAITED]: take('linkCountsUntil'),
    [loginConstants.SUCCESS_GET]: (state, { data, encrypt }: { data: LoginAnswer; encrypt?: boolean }) => ({
      ...(encrypt ? withSealedPassword(state) : state),
      isLoading: false,
      selectedMethod: null,
      error: false,
      data: { ...state.data, ...data },
    }),
    [loginConstants.FAILURE_GET]: set({ isLoading: false }, 'error', 'needsOTP', 'kerboError', 'mayBeUsedUp'),

    [loginConstants.SET_METHOD]: take('selectedMethod', 'needsOTP'),
    [loginConstants.SET_METHODS]: take('methods'),
    [loginConstants.SET_SELECTED_METHOD]: (state, { selectedMethod }: { selectedMethod: string }) => ({
      ...state,
      stored: { ...state.stored, selectedMethod },
    }),

    [loginConstants.GENERATE_CHALLENGE_REQUEST]: beginSending,
    [loginConstants.GENERATE_CHALLENGE_SUCCESS]: dataInto('generateChallengeData', {
      error: false,
      isLoading: false,
    }),
    [loginConstants.GENERATE_CHALLENGE_FAILURE]: set({ isLoading: false }, 'error', 'unsentTo'),

    [loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_REQUEST]: beginSending,
    [loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_SUCCESS]: end,
    [loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_FAILURE]: set({ isLoading: false, error: true }, 'unsentTo'),

    [loginConstants.COMPLETE_LOGIN_REQUEST]: begin,
    [loginConstants.COMPLETE_LOGIN_SUCCESS]: complete,
    // It may have been an old mail, whose link says nothing about the right one.
    [loginConstants.COMPLETE_LOGIN_FAILURE]: set({ isLoading: false }, 'error', 'mayBeUsedUp'),

    [loginConstants.COMPLETE_LOGIN_WITH_CODE_REQUEST]: begin,
    [loginConstants.COMPLETE_LOGIN_WITH_CODE_SUCCESS]: complete,
    // A mistyped code may be typed again: the next try needs the credentials.
    [loginConstants.COMPLETE_LOGIN_WITH_CODE_FAILURE]: set({ isLoading: false }, 'error', 'mayBeUsedUp'),

    [loginConstants.FREEZE_USER_REQUEST]: begin,
    [loginConstants.FREEZE_USER_SUCCESS]: set({ error: false, isLoading: false, freezed: true }),
    [loginConstants.FREEZE_USER_FAILURE]: backToStart('error'),

    [loginConstants.LOGOUT_REQUEST]: begin,
    [loginConstants.LOGOUT_SUCCESS]: backToStart(),
    // A logout that broke off must not leave the login locked.
    [loginConstants.LOGOUT_FAILURE]: fail,
    [loginConstants.LOGIN_RESET]: backToStart(),

    [loginConstants.CLEAR_ERROR]: set({ error: false }),
    [loginConstants.SET_USERNAME]: take('username'),
    [loginConstants.SET_MIGRATE_DISMISS]: take('migrateDismiss'),
    [loginConstants.SET_HAS_GENERATOR]: take('hasGenerator'),
    [loginConstants.SET_FIRST_LOGIN]: take('firstLogin'),
    [loginConstants.SET_REASON_TO_RESET_2FA]: take('reasonToReset2fa'),
  };
});
