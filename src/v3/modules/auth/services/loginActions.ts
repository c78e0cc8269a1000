import { endpoints } from '@/api/endpoints';
import { load } from '@/api/load';
import { attempt, failed, reasonOf } from '@/api/outcome';
import { pathSegment } from '@/api/pathSegment';
import { APIConfig, configFor } from '@/api/request/APIConfig';
import { type ApiAnswer, ApiFailure, failureText, TOO_MANY } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { SessionManager } from '@/api/session/SessionManager';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { isLock, rootRoutes } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { showToast } from '@/app/shared/toast';
import { checkBiometry, currentVisit, setFromPin } from '@/app/shared/unlock';
import { i18n } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { setChallenge, setLogged } from '@/store/appActions';
import { loginConstants } from '@/store/constants/loginConstants';
import { userConstants } from '@/store/constants/userConstants';
import { isSameAddress } from '@/store/selectors';
import { APP_INITIALIZED } from '@/store/sessionStart';
import type { AppAction } from '@/store/slice';
import type { LoginAnswer, LoginCredentials, TwoFactorMethod } from '@/store/slices/login';
import type { UserProfile } from '@/store/slices/user';
import { type AppDispatch, type AppThunk, store } from '@/store/store';
import { advertisingId } from './advertisingId';
import { awaitLink, LINK_LASTS } from './awaitLink';
import { type Credentials, secondFactorCredentials, waitingCredentials } from './credentials';
import { whenLoggedOut } from './logout';
import { makeRoom } from './makeRoom';
import { asksForMore, tellSilentFailure, toldRefusal } from './tellFailure';
import { totpService } from './totpService';

const REQUIRED = 'required';

/** What a refused login asks for next. Several can be set at once; the caller's order of tests decides. */
export interface LoginRefusal {
  error?: string;
  /** What the customer may read of it; there always is something. */
  reason: string;
  /** Absent when no answer came. */
  status?: number;
  needsOTP: boolean;
  /** "required": a confirmation link was sent by e-mail. */
  kerboError: string | null;
  /** "required": a login code was sent by e-mail. */
  kerboErrorWithCode: string | null;
  /** The only confirmed second factor has been chosen already. */
  selectedMethod: boolean;
  /** No answer came: the login may wait for a mail all the same. */
  mayBeUsedUp?: boolean;
}

export type LoginOutcome =
  | { type: typeof loginConstants.SUCCESS_GET; payload: { data: LoginAnswer; encrypt: true } }
  | { type: typeof loginConstants.FAILURE_GET; payload: LoginRefusal };

/** False once it was given up: the device may be somebody else's by then. */
const isStillWaiting = (newcomer: Credentials | null): boolean =>
  newcomer !== null && waitingCredentials(store.getState().login)?.username === newcomer.username;

/** The lock has come since the login was held back. Somebody else may hold the phone, with its mails, by now. */
function isLockedSince(): boolean {
  const last = rootRoutes()?.findLast((route) => isLock(route) || route.name.startsWith('Verify'));
  return last !== undefined && isLock(last) && store.dispatch(checkBiometry());
}

/**
 * The one place where a login takes the place of the one before; until then nothing of that is touched. Tokens first:
 * nothing may mark the user as logged in before the session is kept. False without tokens, or when nobody waits for them.
 * What comes after a long absence, as a mail may, still wants the PIN.
 */
async function openSession(
  { access, refresh }: LoginAnswer,
  newcomer: Credentials | null,
  isLocked = isLockedSince,
): Promise<boolean> {
  if (!access || !refresh || !isStillWaiting(newcomer)) return false;
  await store.dispatch(makeRoom(newcomer));
  // Whoever can't write on this device can still log in: the session lasts until the next start.
  await SessionManager.getInstance()
    .setTokens(access, refresh)
    .catch(() => undefined);
  store.dispatch({ type: APP_INITIALIZED });
  store.dispatch(setLogged(true));
  store.dispatch(setChallenge(isLocked()));
  store.dispatch(setFromPin(false));
  return true;
}

/** Devices whose codes are being asked for. That sets `login.isLoading` too, but must not hold up the login itself. */
const codeRequests = new Set<string>();
/** The login whose answer is awaited. Once it was given up it holds up no other, and its answer does nothing. */
let loggingIn: LoginCredentials | null = null;

/**
 * Sends the credentials and answers the action that tells what comes next; nothing while another login runs.
 * `pin` marks the silent re-login of the unlock.
 */
export const loginAction =
  (
    credentials: LoginCredentials,
    showErrors = true,
    pin = false,
  ): AppThunk<Promise<LoginOutcome | undefined>> =>
  async (dispatch, getState) => {
    const visit = currentVisit();
    await whenLoggedOut();
    const { login, totp, keychain, biometry } = getState();
    if (isStillWaiting(loggingIn) || (login.isLoading && codeRequests.size === 0)) return undefined;
    loggingIn = credentials;
    const isGivenUp = () => loggingIn !== credentials || !isStillWaiting(credentials);
    // After a long absence the PIN comes first, whatever the answer is.
    const isLocked = () => visit !== currentVisit() && dispatch(checkBiometry());
    const leadOn = (outcome: LoginOutcome) => (isLocked() ? undefined : outcome);
    // The answer to a second factor goes on with the login that the PIN has begun.
    const before = waitingCredentials(login);
    const goesOn = before?.username === credentials.username && before.password === credentials.password;
    dispatch(setFromPin(pin || (goesOn && biometry.fromPin)));
    dispatch({ type: loginConstants.REQUEST, payload: { isLoading: true, data: credentials } });
    try {
      const config = await configFor(undefined, `user:${credentials.username}`);
      const api = await createApi(loginConstants.REQUEST, true, config, showErrors);
      const body = { ...credentials, pin, advertising_id: await advertisingId() };
      const own = credentials.otp
        ? undefined
        : ownCode(totpService.getGenerator(totp, keychain, credentials));
      const send = (otp = credentials.otp) => api.post<LoginAnswer>(endpoints.loginUrl, { ...body, otp });
      const answer = await send(own).catch((failure) => {
        // Nobody has typed that code: without it the service says which ones it takes.
        if (!own || isGivenUp() || !mayBeOfCode(failure)) throw failure;
        failure.takeOver();
        return send();
      });
      if (isGivenUp()) return undefined;
      const isOpen = answer && (await openSession(answer.data, credentials, isLocked));
      // Without tokens it is no login.
      if (!answer || !isOpen) throw new ApiFailure();
      EventsManager.getEvents()?.loginSuccessEvent(credentials.username);
      return leadOn(
        dispatch({ type: loginConstants.SUCCESS_GET, payload: { data: answer.data, encrypt: true } }),
      );
    } catch (failure) {
      if (isGivenUp()) return undefined;
      if (showErrors) tellSilentFailure(failure);
      const refusal = readRefusal(failure, dispatch);
      const { needsOTP, kerboError, kerboErrorWithCode, mayBeUsedUp } = refusal;
      const isCodeRefused = goesOn && credentials.otp !== undefined;
      if (kerboError) dispatch(awaitLink(Date.now() + LINK_LASTS));
      // The form keeps what was typed for another try, and a code that was refused may be typed again. After a lost answer the
      // link of a mail may come: until then the login waits in memory alone.
      else if (!needsOTP && !kerboErrorWithCode && !isCodeRefused && !mayBeUsedUp)
        dispatch({ type: loginConstants.ATTEMPT_DROPPED });
      return leadOn(dispatch({ type: loginConstants.FAILURE_GET, payload: refusal }));
    } finally {
      if (loggingIn === credentials) loggingIn = null;
    }
  };

/** The code of the application's own generator, when this device holds the user's. */
function ownCode(generator: Parameters<typeof totpService.generateToken>[0] | undefined): string | undefined {
  const code = generator && totpService.generateToken(generator);
  return code?.owner ? code.token : undefined;
}

/**
 * A code may have been wrong, as those of a phone whose clock is off, and no other one is asked for. Whatever the service's words:
 * only a wrong password has words of its own, and isn't tried twice.
 */
const mayBeOfCode = (failure: unknown): failure is ApiFailure =>
  failure instanceof ApiFailure &&
  (failure.status === 400 || failure.status === 401) &&
  !failureText(failure)?.includes(loginConstants.INVALID_CREDENTIALS) &&
  !asksForMore(failure);

function readRefusal(failure: unknown, dispatch: AppDispatch): LoginRefusal {
  const answer = failure instanceof ApiFailure ? failure : undefined;
  const asksFor = (header: string) => answer?.headers?.get(header) === REQUIRED;
  const needsOTP = asksFor('x-zelto-otp');
  const isUnconfirmed = answer?.headers?.get('x-email-not-confirmed');
  return {
    // With an error the unlock would forget the customer.
    error: isUnconfirmed ? undefined : failureText(failure),
    reason: isUnconfirmed ? i18n.t('confirm_email_has_resended') : reasonOf(answer ?? new ApiFailure()),
    status: answer?.status,
    needsOTP,
    kerboError: asksFor('x-email-access') ? REQUIRED : null,
    kerboErrorWithCode: asksFor('x-email-with-code') ? REQUIRED : null,
    selectedMethod: needsOTP && offerMethods(answer?.data.devices, dispatch),
    mayBeUsedUp: failed(failure).ended === 'unknown',
  };
}

/** Keeps the confirmed second factors to choose from; the only one is chosen at once. */
function offerMethods(devices: unknown, dispatch: AppDispatch): boolean {
  if (!Array.isArray(devices) || devices.length === 0) return false;
  const methods = (devices as TwoFactorMethod[]).filter(({ confirmed }) => confirmed);
  dispatch({ type: loginConstants.SET_METHODS, payload: { methods } });
  followAddress(methods);
  const [only, ...others] = methods;
  if (!only || others.length > 0) return false;
  dispatch(setMethod(only));
  return true;
}

/** An address can change. What the service knows the generator of this device by stays. */
function followAddress(methods: readonly TwoFactorMethod[]): void {
  const { keychain, login } = store.getState();
  const { generator } = keychain;
  const username = waitingCredentials(login)?.username;
  const isOwn = methods.some(({ persistent_id }) => persistent_id === generator?.persistent_id);
  if (generator && username && isOwn) totpService.restoreGenerator({ ...generator, username });
}

/** Chooses the second factor to answer. One that sends its codes on request is asked for one. */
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

/** Asks for a code of a method that sends its codes on request. Two quick presses ask for one. */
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

/** Another code can be asked for at once. */
const notSent = (type: string, unsentTo: string) => (failure: ApiFailure) => ({
  type,
  payload: { error: reasonOf(failure), unsentTo },
});

const requestCode = (method: TwoFactorMethod) =>
  load({
    request: loginConstants.GENERATE_CHALLENGE_REQUEST,
    success: loginConstants.GENERATE_CHALLENGE_SUCCESS,
    failure: notSent(loginConstants.GENERATE_CHALLENGE_FAILURE, method.persistent_id),
    // During a login the session, if there is one, is somebody else's.
    config: () => (waitingCredentials(store.getState().login) ? configFor(undefined) : APIConfig()),
    send: async (api) => {
      const { login } = store.getState();
      const url = endpoints.generateChallenge(encodeURIComponent(method.persistent_id));
      const body = {
        ...secondFactorCredentials(login),
        selectedMethod: method.method,
        restore_info: { device_name: await device.getDeviceName(), fcm_id: await device.getDeviceId() },
      };
      return toldRefusal(api.put(url, body));
    },
  });

/** A link or a code from an e-mail has opened the session that the login was waiting for. */
const completed = (type: string) => (answer: ApiAnswer<LoginAnswer>) => ({
  type,
  payload: { data: answer.data, sessionId: answer.headers?.get('x-session-id') },
});

/** What ends it otherwise. */
const notCompleted = (type: string) => (failure: ApiFailure) => ({
  type,
  payload: { error: reasonOf(failure), mayBeUsedUp: failed(failure).ended === 'unknown' },
});

/**
 * Hands in what a mail has brought. Only the service's own no refuses it, and the customer isn't told of one that may come of an
 * answer lost before: the login begins anew then (`endWaiting.ts`).
 */
async function redeem(request: Promise<ApiAnswer<LoginAnswer> | undefined>, textKey = 'error_handler_title') {
  const { login } = store.getState();
  const beginsAnew = login.mayBeUsedUp && waitingCredentials(login) !== null;
  try {
    const answer = await request;
    if (!answer && !beginsAnew) showToast(i18n.t(textKey));
    return answer;
  } catch (reason) {
    const { ended, failure } = failed(reason);
    const isBusy = failure.status === TOO_MANY;
    if (beginsAnew && ended === 'refused' && !isBusy) failure.takeOver();
    else tellSilentFailure(reason);
    throw isBusy ? new ApiFailure() : reason;
  }
}

/** A link that has counted. Its session opens once it is known whose it is, for which it can't be followed again. */
let redeemed: { uuid: string; answer: ApiAnswer<LoginAnswer> } | undefined;

/** The address of whoever these tokens belong to. It rejects while nobody can tell. */
async function ownerOf({ access }: LoginAnswer): Promise<string> {
  const config = await configFor(access);
  const outcome = await attempt(async () => {
    const api = await createApi(userConstants.REQUEST_GET_USER, true, config);
    return api.get<UserProfile>(endpoints.userMeUrl);
  }, true);
  if (outcome.ended === 'done' && outcome.data.data.email) return outcome.data.data.email;
  // Tokens that are refused will never tell.
  if (outcome.ended !== 'unknown') redeemed = undefined;
  throw new ApiFailure();
}

/**
 * Ends a login that waited for the link of an e-mail. The session that may be open stays untouched until the service
 * has accepted the link: an old e-mail must not sign anybody out.
 */
export const completeLogin = (uuid: string) =>
  load<LoginAnswer>({
    request: loginConstants.COMPLETE_LOGIN_REQUEST,
    success: completed(loginConstants.COMPLETE_LOGIN_SUCCESS),
    failure: notCompleted(loginConstants.COMPLETE_LOGIN_FAILURE),
    outlivesUser: true,
    config: () => configFor(undefined),
    send: async (api) => {
      const waiting = waitingCredentials(store.getState().login);
      const link = endpoints.completeLoginUrl(pathSegment(uuid, 'text'));
      // Whoever has given the login up since hears that the link was used, not of another device.
      if (!waiting) redeemed = undefined;
      const answer = redeemed?.uuid === uuid ? redeemed.answer : await redeem(api.post<LoginAnswer>(link));
      if (!answer) return undefined;
      redeemed = { uuid, answer };
      const isWaitedFor = waiting && isSameAddress(waiting.username, await ownerOf(answer.data));
      redeemed = undefined;
      if (!isWaitedFor) {
        // The link belongs to a login on another device, which may go on now. Links can come from anybody: nobody's
        // session takes the place of the one that is wanted here. Its owner has to know: a thief may wait there.
        pushAlert(
          i18n.t('login_confirmed_elsewhere_title'),
          'ALERT_TYPE_WARNING',
          i18n.t('login_confirmed_elsewhere_description'),
          undefined,
          { about: 'customer' },
        );
        throw new ApiFailure({ detail: 'Error' }, 403);
      }
      if (!(await openSession(answer.data, waiting))) throw new ApiFailure();
      return answer;
    },
  });

/** Ends a login that waited for the code of an e-mail; `token` is the signed code. */
export const completeLoginWithCode = (token: string) =>
  load<LoginAnswer>({
    request: loginConstants.COMPLETE_LOGIN_WITH_CODE_REQUEST,
    success: completed(loginConstants.COMPLETE_LOGIN_WITH_CODE_SUCCESS),
    failure: notCompleted(loginConstants.COMPLETE_LOGIN_WITH_CODE_FAILURE),
    outlivesUser: true,
    config: () => configFor(undefined),
    send: async (api) => {
      const waiting = waitingCredentials(store.getState().login);
      const request = api.post<LoginAnswer>(endpoints.completeLoginWithCodeUrl, { data: token });
      const answer = await redeem(request, 'two_factor_error');
      if (answer && !(await openSession(answer.data, waiting))) throw new ApiFailure();
      return answer;
    },
  });

export const sendEmailCodeAgain = (email: string) =>
  load<LoginAnswer>({
    request: loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_REQUEST,
    success: completed(loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_SUCCESS),
    failure: notSent(loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_FAILURE, email),
    config: () => configFor(undefined),
    send: (api) => toldRefusal(api.post(endpoints.retryEmailCode, { username: email })),
  });

/**
 * Freezes the account after a login attempt that wasn't its owner's. Whoever has broken in may have ended the owner's
 * session: the request does without it.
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
        // The screen tells it at the login, to which it leads in any case.
        changes: { isToldByCaller: true },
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
