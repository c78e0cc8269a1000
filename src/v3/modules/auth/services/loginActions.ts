import { endpoints } from '@/api/endpoints';
import { getErrorMessage, toFailedOutcome } from '@/api/outcome';
import { createRequestConfig } from '@/api/request/APIConfig';
import { ApiFailure, getBackendMessage, getFirstMessage, UnusableResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { checkBiometry, currentUnlockEpoch, setFromPin } from '@/app/shared/unlock';
import { i18n } from '@/i18n/i18n';
import { loginConstants } from '@/store/constants/loginConstants';
import type { AppAction } from '@/store/slice';
import type { ZeltoGenerator } from '@/store/slices/keychain';
import type { LoginCredentials, LoginResponse } from '@/store/slices/login';
import type { AppDispatch, AppThunk } from '@/store/store';
import { getAdvertisingIdOrZeros } from './advertisingId';
import { getPendingCredentials } from './credentials';
import { needsAnotherStep, showSilentFailure } from './failureToasts';
import { keepLoginAttemptUntil, LINK_LIFETIME_MS } from './keepLoginAttemptUntil';
import { waitForPendingLogout } from './logout';
import { isPending, openSession } from './openSession';
import { pendingCodeRequests, storeMethods } from './secondFactorCodeActions';
import { totpService } from './totpService';

const REQUIRED = 'required';

/** What a refused login needs next. If several fields are set, the caller decides which comes first. */
export interface LoginRefusal {
  /** Only the response's `detail`, because gateways send their texts as `message`. */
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
  mayBeUsedUp: boolean;
}

export type LoginOutcome =
  | { type: typeof loginConstants.SUCCESS_GET; payload: { data: LoginResponse; encrypt: true } }
  | { type: typeof loginConstants.FAILURE_GET; payload: LoginRefusal };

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
      if (!response || !isSessionOpen) throw new UnusableResponse('a login');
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
  const config = await createRequestConfig({ userPart: `user:${credentials.username}` });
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
    error: isUnconfirmed ? undefined : getFirstMessage(apiFailure?.data.detail) || undefined,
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

export const clearError = (): AppAction => ({ type: loginConstants.CLEAR_ERROR });

export const setUsername = (username: string): AppAction => ({
  type: loginConstants.SET_USERNAME,
  payload: { username },
});
