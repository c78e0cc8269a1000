import { endpoints } from '@/api/endpoints';
import { load } from '@/api/load';
import { attempt, getErrorMessage, toFailedOutcome } from '@/api/outcome';
import { pathSegment } from '@/api/pathSegment';
import { APIConfig, configFor } from '@/api/request/APIConfig';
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
import type { LoginCredentials, LoginResponse, TwoFactorMethod } from '@/store/slices/login';
import type { UserProfile } from '@/store/slices/user';
import { type AppDispatch, type AppThunk, store } from '@/store/store';
import { advertisingId } from './advertisingId';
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

/** Whether the login still waits to be completed. If not, another person may be using the device by now. */
const isStillWaiting = (newcomer: Credentials | null): boolean =>
  newcomer !== null && getPendingCredentials(store.getState().login)?.username === newcomer.username;

/**
 * Whether the application was locked while the login waited for an e-mail. Another person may hold the phone,
 * and read its e-mails, by now.
 */
function wasLockedWhileWaiting(): boolean {
  const last = getRootRoutes()?.findLast((route) => isLockScreen(route) || route.name.startsWith('Verify'));
  return last !== undefined && isLockScreen(last) && store.dispatch(checkBiometry());
}

/**
 * Replaces the previous session with that of a new login. Until this is called, nothing of the previous one
 * is changed. The tokens are stored before anything marks the customer as logged in. If the login is
 * completed after a long absence, for example by an e-mail, the PIN is still required. Returns false if there
 * are no tokens or the login was cancelled.
 */
async function openSession(
  { access, refresh }: LoginResponse,
  newcomer: Credentials | null,
  isLocked = wasLockedWhileWaiting,
): Promise<boolean> {
  if (!access || !refresh || !isStillWaiting(newcomer)) return false;
  await store.dispatch(prepareDeviceFor(newcomer));
  // If the device's storage can't be written, the customer can still log in. The session then lasts until the
  // application is restarted.
  await SessionManager.getInstance()
    .setTokens(access, refresh)
    .catch(() => undefined);
  store.dispatch({ type: APP_INITIALIZED });
  store.dispatch(setLogged(true));
  store.dispatch(setChallenge(isLocked()));
  store.dispatch(setFromPin(false));
  return true;
}

/**
 * Second factors for which a code is being requested. These requests set `login.isLoading` too, but must not
 * block the login itself.
 */
const codeRequests = new Set<string>();
/**
 * The login that waits for its response. After it was cancelled, it doesn't block another login, and its
 * response is ignored.
 */
let pendingLogin: LoginCredentials | null = null;

/**
 * Sends the credentials and resolves with the action that tells what comes next, or with undefined while
 * another login is under way. `pin` marks the automatic login that follows an unlock.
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
    if (isStillWaiting(pendingLogin) || (login.isLoading && codeRequests.size === 0)) return undefined;
    pendingLogin = credentials;
    const isCancelled = () => pendingLogin !== credentials || !isStillWaiting(credentials);
    // After a long absence the PIN must be entered first, whatever the response is.
    const isLocked = () => unlockEpoch !== currentUnlockEpoch() && dispatch(checkBiometry());
    const unlessLocked = (outcome: LoginOutcome) => (isLocked() ? undefined : outcome);
    // A request with the same credentials, such as the one with a second factor's code, continues the login
    // that was started with the PIN.
    const before = getPendingCredentials(login);
    const continuesLogin =
      before?.username === credentials.username && before.password === credentials.password;
    dispatch(setFromPin(pin || (continuesLogin && biometry.fromPin)));
    dispatch({ type: loginConstants.REQUEST, payload: { isLoading: true, data: credentials } });
    try {
      const config = await configFor(undefined, `user:${credentials.username}`);
      const api = await createApi(loginConstants.REQUEST, true, config, showErrors);
      const body = { ...credentials, pin, advertising_id: await advertisingId() };
      const generatedCode = credentials.otp
        ? undefined
        : generateOwnCode(totpService.getGenerator(totp, keychain, credentials));
      const send = (otp = credentials.otp) => api.post<LoginResponse>(endpoints.loginUrl, { ...body, otp });
      const response = await send(generatedCode).catch((failure) => {
        // The refused code was generated, not typed by the customer. The login is sent again without a code,
        // so that the back end tells which second factors it accepts.
        if (!generatedCode || isCancelled() || !mayBeRefusedCode(failure)) throw failure;
        failure.markHandled();
        return send();
      });
      if (isCancelled()) return undefined;
      const isOpen = response && (await openSession(response.data, credentials, isLocked));
      // A response without tokens counts as a failure.
      if (!response || !isOpen) throw new ApiFailure();
      EventsManager.getEvents()?.loginSuccessEvent(credentials.username);
      return unlessLocked(
        dispatch({ type: loginConstants.SUCCESS_GET, payload: { data: response.data, encrypt: true } }),
      );
    } catch (failure) {
      if (isCancelled()) return undefined;
      if (showErrors) showSilentFailure(failure);
      const refusal = readRefusal(failure, dispatch);
      const { needsOTP, kerboError, kerboErrorWithCode, mayBeUsedUp } = refusal;
      const isCodeRefused = continuesLogin && credentials.otp !== undefined;
      if (kerboError) dispatch(keepLoginAttemptUntil(Date.now() + LINK_LIFETIME_MS));
      // Cancels a refused login: the form keeps what was typed for another try. If only the code was refused,
      // the login stays, because the code can be typed again. After a lost response it stays too, but only in
      // memory, because the link of an e-mail may still arrive.
      else if (!needsOTP && !kerboErrorWithCode && !isCodeRefused && !mayBeUsedUp)
        dispatch({ type: loginConstants.ATTEMPT_DROPPED });
      return unlessLocked(dispatch({ type: loginConstants.FAILURE_GET, payload: refusal }));
    } finally {
      if (pendingLogin === credentials) pendingLogin = null;
    }
  };

/** Returns a code of the customer's generator, or undefined if this device can't make one. */
function generateOwnCode(
  generator: Parameters<typeof totpService.generateToken>[0] | undefined,
): string | undefined {
  const code = generator && totpService.generateToken(generator);
  return code?.owner ? code.token : undefined;
}

/**
 * Whether the back end may have refused the generated code, for example because the phone's clock is wrong.
 * False if the response asks for another step or says that the password is wrong. A wrong password isn't sent
 * twice.
 */
const mayBeRefusedCode = (failure: unknown): failure is ApiFailure =>
  failure instanceof ApiFailure &&
  (failure.status === 400 || failure.status === 401) &&
  !getBackendMessage(failure)?.includes(loginConstants.INVALID_CREDENTIALS) &&
  !needsAnotherStep(failure);

function readRefusal(failure: unknown, dispatch: AppDispatch): LoginRefusal {
  const apiFailure = failure instanceof ApiFailure ? failure : undefined;
  const asksFor = (header: string) => apiFailure?.headers?.get(header) === REQUIRED;
  const needsOTP = asksFor('x-zelto-otp');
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
    kerboError: asksFor('x-email-access') ? REQUIRED : null,
    kerboErrorWithCode: asksFor('x-email-with-code') ? REQUIRED : null,
    selectedMethod: needsOTP && offerMethods(apiFailure?.data.devices, dispatch),
    mayBeUsedUp: toFailedOutcome(failure).status === 'unknown',
  };
}

/**
 * Stores the confirmed second factors for the customer to choose from. If there is only one, selects it and
 * returns true.
 */
function offerMethods(devices: unknown, dispatch: AppDispatch): boolean {
  if (!Array.isArray(devices) || devices.length === 0) return false;
  const methods = (devices as TwoFactorMethod[]).filter(({ confirmed }) => confirmed);
  dispatch({ type: loginConstants.SET_METHODS, payload: { methods } });
  updateGeneratorEmail(methods);
  const [only, ...others] = methods;
  if (!only || others.length > 0) return false;
  dispatch(setMethod(only));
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
  const isOwn = methods.some(({ persistent_id }) => persistent_id === generator?.persistent_id);
  if (generator && username && isOwn) totpService.restoreGenerator({ ...generator, username });
}

/** Selects the second factor for the login. If it sends codes only on request, one is requested. */
export const setMethod =
  (method: TwoFactorMethod | null): AppThunk =>
  (dispatch) => {
    if (method?.is_interactive) dispatch(sendToken(method));
    if (!method) {
      dispatch({ type: loginConstants.SET_METHOD, payload: { needsOTP: false, selectedMethod: null } });
      return;
    }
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
 * Requests a code for a second factor that sends codes only on request. Does nothing while another request
 * for the same second factor is under way.
 */
export const sendToken =
  (method: TwoFactorMethod): AppThunk<Promise<AppAction | undefined>> =>
  async (dispatch) => {
    const id = method.persistent_id;
    if (codeRequests.has(id)) return undefined;
    codeRequests.add(id);
    const outcome = await dispatch(requestCode(method));
    codeRequests.delete(id);
    if (outcome?.type === loginConstants.GENERATE_CHALLENGE_FAILURE)
      EventsManager.getEvents()?.errorHttpStatusSendSMSEvent();
    return outcome;
  };

/** Creates the action for a code that wasn't sent, so that another one can be requested at once. */
const notSent = (type: string, unsentTo: string) => (failure: ApiFailure) => ({
  type,
  payload: { error: getErrorMessage(failure), unsentTo },
});

const requestCode = (method: TwoFactorMethod) =>
  load({
    request: loginConstants.GENERATE_CHALLENGE_REQUEST,
    success: loginConstants.GENERATE_CHALLENGE_SUCCESS,
    failure: notSent(loginConstants.GENERATE_CHALLENGE_FAILURE, method.persistent_id),
    // During a login, an open session may belong to another customer, so its token isn't sent.
    config: () => (getPendingCredentials(store.getState().login) ? configFor(undefined) : APIConfig()),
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

/** Creates the action for a login that was completed by the link or code from an e-mail. */
const completed = (type: string) => (response: ApiResponse<LoginResponse>) => ({
  type,
  payload: { data: response.data, sessionId: response.headers?.get('x-session-id') },
});

/** Creates the action for a login that couldn't be completed. */
const notCompleted = (type: string) => (failure: ApiFailure) => ({
  type,
  payload: { error: getErrorMessage(failure), mayBeUsedUp: toFailedOutcome(failure).status === 'unknown' },
});

/**
 * Sends the link or code from an e-mail. If an earlier response was lost, the link or code may already be
 * used up. A refusal isn't shown then, because `completeOrRetryLogin` sends the login again. A response for
 * too many requests isn't treated as a refusal.
 */
async function redeem(
  request: Promise<ApiResponse<LoginResponse> | undefined>,
  textKey = 'error_handler_title',
) {
  const { login } = store.getState();
  const willRetryLogin = login.mayBeUsedUp && getPendingCredentials(login) !== null;
  try {
    const response = await request;
    if (!response && !willRetryLogin) showToast(i18n.t(textKey));
    return response;
  } catch (reason) {
    const { status, failure } = toFailedOutcome(reason);
    const isBusy = failure.status === TOO_MANY_REQUESTS;
    if (willRetryLogin && status === 'refused' && !isBusy) failure.markHandled();
    else showSilentFailure(reason);
    throw isBusy ? new ApiFailure() : reason;
  }
}

/**
 * A link that the back end has accepted. It works only once, so its response is kept until the owner of the
 * session is known.
 */
let redeemed: { uuid: string; response: ApiResponse<LoginResponse> } | undefined;

/** Returns the e-mail address of the customer whom the tokens belong to. Rejects if it can't be loaded. */
async function fetchOwnerEmail({ access }: LoginResponse): Promise<string> {
  const config = await configFor(access);
  const outcome = await attempt(async () => {
    const api = await createApi(userConstants.REQUEST_GET_USER, true, config);
    return api.get<UserProfile>(endpoints.userMeUrl);
  }, true);
  if (outcome.status === 'done' && outcome.data.data.email) return outcome.data.data.email;
  // If the back end refuses the tokens, another try can't find their owner either, so the response isn't
  // kept.
  if (outcome.status !== 'unknown') redeemed = undefined;
  throw new ApiFailure();
}

/**
 * Completes a login that waited for the link from an e-mail. An open session isn't changed until the back end
 * has accepted the link, because an old e-mail must not log the customer out.
 */
export const completeLogin = (uuid: string) =>
  load<LoginResponse>({
    request: loginConstants.COMPLETE_LOGIN_REQUEST,
    success: completed(loginConstants.COMPLETE_LOGIN_SUCCESS),
    failure: notCompleted(loginConstants.COMPLETE_LOGIN_FAILURE),
    survivesLogout: true,
    config: () => configFor(undefined),
    send: async (api) => {
      const waiting = getPendingCredentials(store.getState().login);
      const link = endpoints.completeLoginUrl(pathSegment(uuid, 'text'));
      // If the login was cancelled in the meantime, the kept response is discarded, because it would lead to
      // a warning about another device. The link is sent again and refused as already used.
      if (!waiting) redeemed = undefined;
      const response =
        redeemed?.uuid === uuid ? redeemed.response : await redeem(api.post<LoginResponse>(link));
      if (!response) return undefined;
      redeemed = { uuid, response };
      const isWaitedFor = waiting && isSameEmail(waiting.username, await fetchOwnerEmail(response.data));
      redeemed = undefined;
      if (!isWaitedFor) {
        // The link belongs to a login on another device, which can continue now. Its session isn't opened
        // here, because anybody can send a link to this customer. They are warned, because a thief may be
        // logging in on the other device.
        pushAlert(
          i18n.t('login_confirmed_elsewhere_title'),
          'ALERT_TYPE_WARNING',
          i18n.t('login_confirmed_elsewhere_description'),
          undefined,
          { about: 'customer' },
        );
        throw new ApiFailure({ detail: 'Error' }, 403);
      }
      if (!(await openSession(response.data, waiting))) throw new ApiFailure();
      return response;
    },
  });

/** Completes a login that waited for the code from an e-mail; `token` is the signed code. */
export const completeLoginWithCode = (token: string) =>
  load<LoginResponse>({
    request: loginConstants.COMPLETE_LOGIN_WITH_CODE_REQUEST,
    success: completed(loginConstants.COMPLETE_LOGIN_WITH_CODE_SUCCESS),
    failure: notCompleted(loginConstants.COMPLETE_LOGIN_WITH_CODE_FAILURE),
    survivesLogout: true,
    config: () => configFor(undefined),
    send: async (api) => {
      const waiting = getPendingCredentials(store.getState().login);
      const request = api.post<LoginResponse>(endpoints.completeLoginWithCodeUrl, { data: token });
      const response = await redeem(request, 'two_factor_error');
      if (response && !(await openSession(response.data, waiting))) throw new ApiFailure();
      return response;
    },
  });

export const sendEmailCodeAgain = (email: string) =>
  load<LoginResponse>({
    request: loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_REQUEST,
    success: completed(loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_SUCCESS),
    failure: notSent(loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_FAILURE, email),
    config: () => configFor(undefined),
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
        config: () => configFor(undefined),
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
