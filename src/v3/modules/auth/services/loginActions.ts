import { endpoints } from '@/api/endpoints';
import { load } from '@/api/load';
import { attempt, getErrorMessage, toFailedOutcome } from '@/api/outcome';
import { pathSegment } from '@/api/pathSegment';
import { APIConfig, createRequestConfig } from '@/api/request/APIConfig';
import { ApiFailure, type ApiResponse, getBackendMessage, TOO_MANY_REQUESTS } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { SessionManager } from '@/api/session/SessionManager';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { getRootRoutes, isLockScreen } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { showToast } from '@/app/shared/toast';
import { checkBiometry, currentUnlockEpoch, setFromPin } from '@/app/shared/unlock';
import { i18n } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { setChallenge, setLogged } from '@/store/appActions';
import { loginConstants } from '@/store/constants/loginConstants';
import { userConstants } from '@/store/constants/userConstants';
import { isSameEmail } from '@/store/selectors';
import { APP_INITIALIZED } from '@/store/sessionStart';
import type { AppAction } from '@/store/slice';
import type { ZeltoGenerator } from '@/store/slices/keychain';
import type { LoginCredentials, LoginResponse, TwoFactorMethod } from '@/store/slices/login';
import type { UserProfile } from '@/store/slices/user';
import { type AppDispatch, type AppThunk, store } from '@/store/store';
import { getAdvertisingIdOrZeros } from './advertisingId';
import { type Credentials, getPendingCredentials, getSecondFactorCredentials } from './credentials';
import { needsAnotherStep, showSilentFailure, withFailureToast } from './failureToasts';
import { keepLoginAttemptUntil, LINK_LIFETIME_MS } from './keepLoginAttemptUntil';
import { waitForPendingLogout } from './logout';
import { prepareDeviceFor } from './prepareDeviceFor';
import { totpService } from './totpService';

const REQUIRED = 'required';

/** What a refused login needs next. If several fields are set, the caller decides which comes first. */
export interface LoginRefusal {
  error?: string;
  /** The reason to show to the customer. Never empty. */
  reason: string;
  /** Undefined if there was no response. */
  status?: number;
  needsOTP: boolean;
  /** "required": a confirmation link was sent by e-mail. */
  kerboError: string | null;
  /** "required": a login code was sent by e-mail. */
  kerboErrorWithCode: string | null;
  /** Whether the only confirmed second factor was selected automatically. */
  selectedMethod: boolean;
  /** Whether the response was lost. An e-mail with a link or a code may have been sent all the same. */
  mayBeUsedUp?: boolean;
}

export type LoginOutcome =
  | { type: typeof loginConstants.SUCCESS_GET; payload: { data: LoginResponse; encrypt: true } }
  | { type: typeof loginConstants.FAILURE_GET; payload: LoginRefusal };

/** Whether this login is still pending. If not, another person may be using the device by now. */
const isPending = (credentials: Credentials | null): boolean =>
  credentials !== null && getPendingCredentials(store.getState().login)?.username === credentials.username;

/**
 * Whether the application was locked while the login waited for an e-mail. Another person may hold the phone,
 * and read its e-mails, by now.
 */
function wasLockedWhileWaiting(): boolean {
  // The login waits on `VerifyDevice` or `VerifyEmailCode`. The lock screen opens above them.
  const topRoute = getRootRoutes()?.findLast(
    (route) => isLockScreen(route) || route.name.startsWith('Verify'),
  );
  return topRoute !== undefined && isLockScreen(topRoute) && store.dispatch(checkBiometry());
}

/**
 * Replaces the previous session, which stays unchanged until this call, with that of a new login. If the
 * login is completed after a long absence, for example by an e-mail, the PIN is still required. Returns false
 * if there are no tokens or the login was cancelled.
 */
async function openSession(
  { access, refresh }: LoginResponse,
  credentials: Credentials | null,
  isPinRequired = wasLockedWhileWaiting,
): Promise<boolean> {
  if (!access || !refresh || !isPending(credentials)) return false;

  await store.dispatch(prepareDeviceFor(credentials));
  // The tokens are stored before anything marks the customer as logged in. If the device's storage can't be
  // written, the customer can still log in. The session then lasts until the application is restarted.
  await SessionManager.getInstance()
    .setTokens(access, refresh)
    .catch(() => undefined);

  store.dispatch({ type: APP_INITIALIZED });
  store.dispatch(setLogged(true));
  store.dispatch(setChallenge(isPinRequired()));
  store.dispatch(setFromPin(false));
  return true;
}

/**
 * Ids of the second factors for which a code is being requested. These requests set `login.isLoading` too,
 * but must not block the login itself.
 */
const pendingCodeRequests = new Set<string>();

/**
 * The login whose response hasn't arrived yet. After the customer has cancelled it, it doesn't block another
 * login, and its response is ignored.
 */
let runningLogin: LoginCredentials | null = null;

/**
 * Sends the credentials and resolves with the action that tells what comes next. Resolves with undefined if
 * another login is running, this one was cancelled, or the PIN must be entered first. `pin` marks the
 * automatic login that follows an unlock.
 */
export const loginAction =
  (
    credentials: LoginCredentials,
    showErrors = true,
    pin = false,
  ): AppThunk<Promise<LoginOutcome | undefined>> =>
  async (dispatch, getState) => {
    const unlockEpoch = currentUnlockEpoch();
    await waitForPendingLogout();

    const { login, totp, keychain, biometry } = getState();
    const isLoginLoading = login.isLoading && pendingCodeRequests.size === 0;
    if (isPending(runningLogin) || isLoginLoading) return undefined;
    runningLogin = credentials;
    const isCancelled = () => runningLogin !== credentials || !isPending(credentials);

    // After a long absence the PIN must be entered first, whatever the response is.
    const isPinRequired = () => unlockEpoch !== currentUnlockEpoch() && dispatch(checkBiometry());
    const unlessPinRequired = (outcome: LoginOutcome) => (isPinRequired() ? undefined : outcome);

    // A request with the same credentials, such as the one with a second factor's code, continues the login
    // that was started with the PIN.
    const previousCredentials = getPendingCredentials(login);
    const isSameLogin =
      previousCredentials?.username === credentials.username &&
      previousCredentials.password === credentials.password;
    dispatch(setFromPin(pin || (isSameLogin && biometry.fromPin)));
    dispatch({ type: loginConstants.REQUEST, payload: { isLoading: true, data: credentials } });

    try {
      const response = await sendLogin({
        credentials,
        pin,
        showErrors,
        generator: totpService.getGenerator(totp, keychain, credentials),
        isCancelled,
      });
      if (isCancelled()) return undefined;

      const isSessionOpen = response && (await openSession(response.data, credentials, isPinRequired));
      // A response without tokens counts as a failure.
      if (!response || !isSessionOpen) throw new ApiFailure();
      EventsManager.getEvents()?.loginSuccessEvent(credentials.username);
      return unlessPinRequired(
        dispatch({ type: loginConstants.SUCCESS_GET, payload: { data: response.data, encrypt: true } }),
      );
    } catch (failure) {
      if (isCancelled()) return undefined;
      if (showErrors) showSilentFailure(failure);

      const refusal = handleRefusal(failure, dispatch);
      const { needsOTP, kerboError, kerboErrorWithCode, mayBeUsedUp } = refusal;
      const isOnlyCodeRefused = isSameLogin && credentials.otp !== undefined;
      // After a refused code the customer can type another one, and after a lost response the link of an
      // e-mail may still arrive.
      const canBeCompleted = needsOTP || kerboErrorWithCode || isOnlyCodeRefused || mayBeUsedUp;
      if (kerboError) dispatch(keepLoginAttemptUntil(Date.now() + LINK_LIFETIME_MS));
      else if (!canBeCompleted) dispatch({ type: loginConstants.ATTEMPT_DROPPED });
      return unlessPinRequired(dispatch({ type: loginConstants.FAILURE_GET, payload: refusal }));
    } finally {
      if (runningLogin === credentials) runningLogin = null;
    }
  };

interface LoginRequest {
  credentials: LoginCredentials;
  pin: boolean;
  showErrors: boolean;
  /** Generates the code of the second factor if the customer hasn't typed one. */
  generator?: Partial<ZeltoGenerator>;
  isCancelled: () => boolean;
}

/**
 * Sends the login. If the back end refuses a generated code, sends the login again without a code, so that
 * the back end tells which second factors it accepts.
 */
async function sendLogin({ credentials, pin, showErrors, generator, isCancelled }: LoginRequest) {
  const config = await createRequestConfig(undefined, `user:${credentials.username}`);
  const api = await createApi(loginConstants.REQUEST, true, config, showErrors);
  const body = { ...credentials, pin, advertising_id: await getAdvertisingIdOrZeros() };
  const generatedCode = credentials.otp ? undefined : generateOwnCode(generator);
  const otp = generatedCode ?? credentials.otp;
  try {
    return await api.post<LoginResponse>(endpoints.loginUrl, { ...body, otp });
  } catch (failure) {
    if (!generatedCode || isCancelled() || !isGeneratedCodeRefused(failure)) throw failure;
    failure.markHandled();
    return api.post<LoginResponse>(endpoints.loginUrl, body);
  }
}

/** Returns a code of the customer's generator, or undefined if this device can't generate one. */
function generateOwnCode(generator?: Partial<ZeltoGenerator>): string | undefined {
  const code = generator && totpService.generateToken(generator);
  return code?.owner ? code.token : undefined;
}

/**
 * Whether the back end may have refused the generated code, for example because the phone's clock is wrong.
 * False if the response asks for another step, or if the password is wrong: that isn't sent twice.
 */
function isGeneratedCodeRefused(failure: unknown): failure is ApiFailure {
  if (!(failure instanceof ApiFailure)) return false;
  const isRefused = failure.status === 400 || failure.status === 401;
  const isPasswordWrong = getBackendMessage(failure)?.includes(loginConstants.INVALID_CREDENTIALS);
  return isRefused && !isPasswordWrong && !needsAnotherStep(failure);
}

/** Returns what a refused login needs next, and stores the second factors that the back end accepts. */
function handleRefusal(failure: unknown, dispatch: AppDispatch): LoginRefusal {
  const apiFailure = failure instanceof ApiFailure ? failure : undefined;
  const isRequired = (header: string) => apiFailure?.headers?.get(header) === REQUIRED;
  const needsOTP = isRequired('x-zelto-otp');
  const isUnconfirmed = apiFailure?.headers?.get('x-email-not-confirmed');
  return {
    // Left out for an unconfirmed e-mail address, so that the unlock doesn't take the response for wrong
    // credentials and log the customer out.
    error: isUnconfirmed ? undefined : getBackendMessage(failure),
    reason: isUnconfirmed
      ? i18n.t('confirm_email_has_resended')
      : getErrorMessage(apiFailure ?? new ApiFailure()),
    status: apiFailure?.status,
    needsOTP,
    kerboError: isRequired('x-email-access') ? REQUIRED : null,
    kerboErrorWithCode: isRequired('x-email-with-code') ? REQUIRED : null,
    selectedMethod: needsOTP && storeMethods(apiFailure?.data.devices, dispatch),
    mayBeUsedUp: toFailedOutcome(failure).status === 'unknown',
  };
}

/**
 * Stores the confirmed second factors for the customer to choose from. If there is only one, selects it and
 * returns true.
 */
function storeMethods(devices: unknown, dispatch: AppDispatch): boolean {
  if (!Array.isArray(devices) || devices.length === 0) return false;
  const methods = (devices as TwoFactorMethod[]).filter(({ confirmed }) => confirmed);
  dispatch({ type: loginConstants.SET_METHODS, payload: { methods } });
  updateGeneratorEmail(methods);
  const [method, ...otherMethods] = methods;
  if (!method || otherMethods.length > 0) return false;
  dispatch(setMethod(method));
  return true;
}

/**
 * Updates the e-mail address of this device's code generator after the customer has changed theirs. The
 * generator is recognised by the back end's id, which stays the same.
 */
function updateGeneratorEmail(methods: readonly TwoFactorMethod[]): void {
  const { keychain, login } = store.getState();
  const { generator } = keychain;
  const username = getPendingCredentials(login)?.username;
  const isOwnGenerator = methods.some(({ persistent_id }) => persistent_id === generator?.persistent_id);
  if (generator && username && isOwnGenerator) totpService.restoreGenerator({ ...generator, username });
}

/** Selects the second factor for the login. If it sends codes only on request, requests a code. */
export const setMethod =
  (method: TwoFactorMethod | null): AppThunk =>
  (dispatch) => {
    if (!method) {
      dispatch({ type: loginConstants.SET_METHOD, payload: { needsOTP: false, selectedMethod: null } });
      return;
    }
    if (method.is_interactive) dispatch(sendToken(method));
    const { confirmed, description, is_interactive, name, number, order, persistent_id } = method;
    const selectedMethod = {
      confirmed,
      description,
      is_interactive,
      method: method.method,
      name,
      number,
      order,
      persistent_id,
    };
    dispatch({ type: loginConstants.SET_METHOD, payload: { needsOTP: true, selectedMethod } });
  };

/**
 * Requests a code for a second factor that sends codes only on request. Does nothing while an earlier request
 * for the same second factor is pending.
 */
export const sendToken =
  (method: TwoFactorMethod): AppThunk<Promise<AppAction | undefined>> =>
  async (dispatch) => {
    const id = method.persistent_id;
    if (pendingCodeRequests.has(id)) return undefined;
    pendingCodeRequests.add(id);
    const outcome = await dispatch(requestCode(method));
    pendingCodeRequests.delete(id);
    if (outcome?.type === loginConstants.GENERATE_CHALLENGE_FAILURE)
      EventsManager.getEvents()?.errorHttpStatusSendSMSEvent();
    return outcome;
  };

/** Creates the action for a code that wasn't sent, so that another one can be requested at once. */
const createUnsentAction = (type: string, unsentTo: string) => (failure: ApiFailure) => ({
  type,
  payload: { error: getErrorMessage(failure), unsentTo },
});

const requestCode = (method: TwoFactorMethod) =>
  load({
    request: loginConstants.GENERATE_CHALLENGE_REQUEST,
    success: loginConstants.GENERATE_CHALLENGE_SUCCESS,
    failure: createUnsentAction(loginConstants.GENERATE_CHALLENGE_FAILURE, method.persistent_id),
    // During a login, an open session may belong to another customer, so its token isn't sent.
    config: () =>
      getPendingCredentials(store.getState().login) ? createRequestConfig(undefined) : APIConfig(),
    send: async (api) => {
      const { login } = store.getState();
      const url = endpoints.generateChallenge(encodeURIComponent(method.persistent_id));
      const body = {
        ...getSecondFactorCredentials(login),
        selectedMethod: method.method,
        restore_info: { device_name: await device.getDeviceName(), fcm_id: await device.getDeviceId() },
      };
      return withFailureToast(api.put(url, body));
    },
  });

const createSuccessAction = (type: string) => (response: ApiResponse<LoginResponse>) => ({
  type,
  payload: { data: response.data, sessionId: response.headers?.get('x-session-id') },
});

const createFailureAction = (type: string) => (failure: ApiFailure) => ({
  type,
  payload: { error: getErrorMessage(failure), mayBeUsedUp: toFailedOutcome(failure).status === 'unknown' },
});

/**
 * Awaits the response to the link or code from an e-mail, and shows a failure. If an earlier response was
 * lost, the link or code may already be used up. A refusal isn't shown then, because `completeOrRetryLogin`
 * sends the login again.
 */
async function redeem(
  request: Promise<ApiResponse<LoginResponse> | undefined>,
  errorKey = 'error_handler_title',
) {
  const { login } = store.getState();
  const willRetryLogin = login.mayBeUsedUp && getPendingCredentials(login) !== null;
  try {
    const response = await request;
    if (!response && !willRetryLogin) showToast(i18n.t(errorKey));
    return response;
  } catch (error) {
    const { status, failure } = toFailedOutcome(error);
    const isThrottled = failure.status === TOO_MANY_REQUESTS;
    if (willRetryLogin && status === 'refused' && !isThrottled) failure.markHandled();
    else showSilentFailure(error);
    // A failure without a status doesn't count as a refusal, so the link or code can be sent again.
    throw isThrottled ? new ApiFailure() : error;
  }
}

/**
 * The last link that the back end has accepted. A link works only once, so its response is kept until the
 * owner of the session is known.
 */
let acceptedLink: { uuid: string; response: ApiResponse<LoginResponse> } | undefined;

/** Returns the e-mail address of the customer whom the tokens belong to. Rejects if it can't be loaded. */
async function fetchOwnerEmail({ access }: LoginResponse): Promise<string> {
  const config = await createRequestConfig(access);
  const outcome = await attempt(async () => {
    const api = await createApi(userConstants.REQUEST_GET_USER, true, config);
    return api.get<UserProfile>(endpoints.userMeUrl);
  }, true);
  const email = outcome.status === 'done' ? outcome.data.data.email : undefined;
  if (email) return email;
  // If the back end refuses the tokens, another try can't find their owner either, so the response isn't
  // kept.
  if (outcome.status !== 'unknown') acceptedLink = undefined;
  throw new ApiFailure();
}

/** Warns the customer about a login on another device, because a thief may be logging in there. */
const showLoginElsewhereAlert = () =>
  pushAlert(
    i18n.t('login_confirmed_elsewhere_title'),
    'ALERT_TYPE_WARNING',
    i18n.t('login_confirmed_elsewhere_description'),
    undefined,
    { about: 'customer' },
  );

/**
 * Completes a login that waited for the link from an e-mail. An open session isn't changed until the back end
 * has accepted the link, because an old e-mail must not log the customer out.
 */
export const completeLogin = (uuid: string) =>
  load<LoginResponse>({
    request: loginConstants.COMPLETE_LOGIN_REQUEST,
    success: createSuccessAction(loginConstants.COMPLETE_LOGIN_SUCCESS),
    failure: createFailureAction(loginConstants.COMPLETE_LOGIN_FAILURE),
    survivesLogout: true,
    config: () => createRequestConfig(undefined),
    send: async (api) => {
      const credentials = getPendingCredentials(store.getState().login);
      const url = endpoints.completeLoginUrl(pathSegment(uuid, 'text'));
      // If the login was cancelled in the meantime, the kept response is discarded, because it would lead to
      // a warning about another device. The link is sent again and refused as already used.
      if (!credentials) acceptedLink = undefined;
      const response =
        acceptedLink?.uuid === uuid ? acceptedLink.response : await redeem(api.post<LoginResponse>(url));
      if (!response) return undefined;

      acceptedLink = { uuid, response };
      const isOwnLogin =
        credentials && isSameEmail(credentials.username, await fetchOwnerEmail(response.data));
      acceptedLink = undefined;
      if (!isOwnLogin) {
        // The link belongs to a login on another device, which can continue now. Its session isn't opened
        // here, because anybody can send a link to this customer.
        showLoginElsewhereAlert();
        // Unlike a failure without a status, this one counts as a refused link.
        throw new ApiFailure({ detail: 'Error' }, 403);
      }
      if (!(await openSession(response.data, credentials))) throw new ApiFailure();
      return response;
    },
  });

/** Completes a login that waited for the code from an e-mail; `token` is the signed code. */
export const completeLoginWithCode = (token: string) =>
  load<LoginResponse>({
    request: loginConstants.COMPLETE_LOGIN_WITH_CODE_REQUEST,
    success: createSuccessAction(loginConstants.COMPLETE_LOGIN_WITH_CODE_SUCCESS),
    failure: createFailureAction(loginConstants.COMPLETE_LOGIN_WITH_CODE_FAILURE),
    survivesLogout: true,
    config: () => createRequestConfig(undefined),
    send: async (api) => {
      const credentials = getPendingCredentials(store.getState().login);
      const request = api.post<LoginResponse>(endpoints.completeLoginWithCodeUrl, { data: token });
      const response = await redeem(request, 'two_factor_error');
      if (response && !(await openSession(response.data, credentials))) throw new ApiFailure();
      return response;
    },
  });

export const sendEmailCodeAgain = (email: string) =>
  load<LoginResponse>({
    request: loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_REQUEST,
    success: createSuccessAction(loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_SUCCESS),
    failure: createUnsentAction(loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_FAILURE, email),
    config: () => createRequestConfig(undefined),
    send: (api) => withFailureToast(api.post(endpoints.retryEmailCode, { username: email })),
  });

/**
 * Freezes the account after a login attempt by another person. The request is sent without the session,
 * because an intruder may have ended it.
 */
export const freezeUser =
  (attemptId: string, onError: () => void): AppThunk<Promise<AppAction | undefined>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      load({
        request: loginConstants.FREEZE_USER_REQUEST,
        success: loginConstants.FREEZE_USER_SUCCESS,
        failure: loginConstants.FREEZE_USER_FAILURE,
        skipIf: ({ login }) => login.isLoading,
        config: () => createRequestConfig(undefined),
        // The screen that calls this opens the login in any case and shows the outcome there.
        changes: { callerShowsOutcome: true },
        send: (api) => api.post(endpoints.freezeUrl(pathSegment(attemptId, 'text'))),
      }),
    );
    if (outcome?.type === loginConstants.FREEZE_USER_FAILURE) onError();
    return outcome;
  };

export const clearError = (): AppAction => ({ type: loginConstants.CLEAR_ERROR });

export const setUsername = (username: string): AppAction => ({
  type: loginConstants.SET_USERNAME,
  payload: { username },
});

export const loginSetSelectedMethod = (selectedMethod: string): AppAction => ({
  type: loginConstants.SET_SELECTED_METHOD,
  payload: { selectedMethod },
});
