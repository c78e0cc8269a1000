import { i18n } from '@/i18n/i18n';
import { secureStorage } from '@/platform/secureStorage';
import { contactsConstants } from '@/store/constants/contactsConstants';
import { payConstants } from '@/store/constants/payConstants';
import { translatesConstants } from '@/store/constants/translatesConstants';
import { store } from '@/store/store';
import { host } from '../host';
import { Aborted, ApiFailure, type ApiResponse, readBody, readFailure } from './answer';
import { presentFailure } from './presentFailure';
import { type KnownSession, storeSessionHeaders } from './sessionHeaders';

/**
 * Key for requests whose failures the request layer never shows: background refreshes, retries after a
 * failure that was already shown, and requests whose screens show failures themselves.
 */
export const BACKGROUND_REQUEST = 'QUIET_REQUEST';

/**
 * Requests without a toast for a lost connection: they run in the background, or their screens show the
 * failure.
 */
const WITHOUT_CONNECTION_TOAST: string[] = [
  translatesConstants.GET_TRANSLATES_REQUESTS,
  payConstants.READ_ID_REQUEST,
  contactsConstants.SEARCH_CONTACTS_REQUEST,
  BACKGROUND_REQUEST,
];

/**
 * Reads a successful response. Rejects if its status is an error, or if its body isn't JSON and so doesn't
 * come from our back ends.
 */
export async function okInterceptor(
  response: Response,
  knownSession: KnownSession,
  ignoresBody = false,
): Promise<ApiResponse> {
  if (!response.ok) throw response;
  storeSessionHeaders(response.headers, knownSession);
  return {
    status: response.status,
    headers: response.headers,
    updatedAt: Math.trunc(Date.now() / 1000).toString(),
    data: ignoresBody ? '' : await readBody(response),
  };
}

/** Shows a failure to the user and rejects with it. Only a refused session resolves, with undefined. */
export async function errorInterceptor(
  failure: unknown,
  constantKey: string,
  handleErrors = true,
): Promise<undefined> {
  if (!isResponse(failure)) {
    const connectionFailure = new ApiFailure();
    const isSilent = failure instanceof Aborted || WITHOUT_CONNECTION_TOAST.includes(constantKey);
    if (!isSilent) showConnectionToast(connectionFailure);
    throw connectionFailure;
  }
  const oneTimeToken = failure.headers.get('x-zelto-jwt');
  if (oneTimeToken) secureStorage.setItem('@otp-jwt', oneTimeToken).catch(() => undefined);

  const apiFailure = await readFailure(failure);
  if (!handleErrors || constantKey === BACKGROUND_REQUEST) throw apiFailure;
  const isSessionRefused = presentFailure(apiFailure, failure.url, constantKey) === 'session refused';
  if (isSessionRefused) return undefined;
  throw apiFailure;
}

/** Shows a toast about a lost connection, unless the caller has shown a better one by then. */
function showConnectionToast(failure: ApiFailure): void {
  const { shownAt } = store.getState().toast_norvela;
  failure.showUnlessHandled(() => {
    const isToastUnchanged = store.getState().toast_norvela.shownAt === shownAt;
    if (isToastUnchanged) host.showToast(i18n.t('couldnt_load_content'), 'trouble');
  });
}

/** Doesn't use `instanceof`, because responses on phones are of a class of their own. */
const isResponse = (failure: unknown): failure is Response =>
  typeof failure === 'object' && failure !== null && 'status' in failure;
