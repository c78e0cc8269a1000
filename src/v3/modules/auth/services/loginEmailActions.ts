import { endpoints } from '@/api/endpoints';
import { load } from '@/api/load';
import { attempt, getErrorMessage, toFailedOutcome } from '@/api/outcome';
import { pathSegment } from '@/api/pathSegment';
import { createRequestConfig } from '@/api/request/APIConfig';
import { ApiFailure, type ApiResponse, TOO_MANY_REQUESTS } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { pushAlert } from '@/app/shared/pushAlert';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { loginConstants } from '@/store/constants/loginConstants';
import { userConstants } from '@/store/constants/userConstants';
import { isSameEmail } from '@/store/selectors';
import type { LoginResponse } from '@/store/slices/login';
import type { UserProfile } from '@/store/slices/user';
import { store } from '@/store/store';
import { createUnsentAction } from './createUnsentAction';
import { getPendingCredentials } from './credentials';
import { showSilentFailure, withFailureToast } from './failureToasts';
import { openSession } from './openSession';

const createSuccessAction =
  <Type extends string>(type: Type) =>
  (response: ApiResponse<LoginResponse>) => ({
    type,
    payload: { data: response.data, sessionId: response.headers?.get('x-session-id') },
  });

const createFailureAction =
  <Type extends string>(type: Type) =>
  (failure: ApiFailure) => ({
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
  const config = await createRequestConfig({ token: access });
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

/** Warns the customer about a login that doesn't wait on this device, because a thief may have started it. */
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
    config: () => createRequestConfig(),
    send: async (api) => {
      const credentials = getPendingCredentials(store.getState().login);
      const url = endpoints.completeLoginUrl(pathSegment(uuid, 'text'));
      // If the login was cancelled in the meantime, the kept response is discarded, because it would lead to
      // a warning about a thief. The link is sent again and refused as already used.
      if (!credentials) acceptedLink = undefined;
      const response =
        acceptedLink?.uuid === uuid ? acceptedLink.response : await redeem(api.post<LoginResponse>(url));
      if (!response) return undefined;

      acceptedLink = { uuid, response };
      const isOwnLogin =
        credentials && isSameEmail(credentials.username, await fetchOwnerEmail(response.data));
      acceptedLink = undefined;
      if (!isOwnLogin) {
        // The link belongs to a login on another device, which can continue now, or to one that was cancelled
        // here. Its session isn't opened, because anybody can send a link to this customer.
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
    config: () => createRequestConfig(),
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
    config: () => createRequestConfig(),
    send: (api) => withFailureToast(api.post(endpoints.retryEmailCode, { username: email })),
  });
