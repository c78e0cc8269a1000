import { plainStorage } from '@/platform/plainStorage';
import { store } from '@/store/store';
import { createLogoutCheck } from '../userEpoch';
import { createRequestConfig, type RequestConfig } from './APIConfig';
import { Aborted } from './answer';
import { beginRequest } from './customerRequest';
import { FetchApi } from './FetchApi';
import { findUnexpiredReducer } from './findUnexpiredReducer';
import { errorInterceptor, okInterceptor } from './interceptors';
import { SESSION_EXPIRES_KEY } from './sessionHeaders';

type Verb = 'request' | 'get' | 'delete' | 'post' | 'put' | 'patch';
type RawApi = { [Name in Verb]: (...request: Parameters<FetchApi[Name]>) => Promise<Response> };

/**
 * Returns a client for one request to the back ends. `constantKey`, the type of the request's action, decides
 * whether a fresh store slice is returned instead and which failures are shown to the user. `forceFetch`
 * always asks the back end. If `handleErrors` is false, only a lost connection is shown to the user. If
 * `useInterceptors` is false, the caller gets the platform's own responses and errors and handles all of them.
 * With a `config`, the session isn't checked, and the response is returned even if the user has logged out
 * meanwhile.
 *
 * | `constantKey` | lost connection | refusal (400, 403, 405, 409) | back-end error (500) |
 * |---|---|---|---|
 * | `BACKGROUND_REQUEST` | hidden | hidden | hidden |
 * | in `BACKEND_IGNORED_ERRORS` | shown | hidden, except an exceeded limit | hidden |
 * | any other | shown | shown | shown |
 *
 * For the keys in `WITHOUT_CONNECTION_TOAST`, a lost connection is hidden too. A time-out is always hidden.
 */
export function createApi(
  constantKey: string,
  forceFetch?: boolean,
  config?: RequestConfig,
  handleErrors?: boolean,
  useInterceptors?: true,
): Promise<FetchApi>;
export function createApi(
  constantKey: string,
  forceFetch: boolean,
  config: RequestConfig | undefined,
  handleErrors: boolean,
  useInterceptors: false,
): Promise<RawApi>;
export async function createApi(
  constantKey: string,
  forceFetch = false,
  config?: RequestConfig,
  handleErrors = true,
  useInterceptors = true,
): Promise<unknown> {
  // In testing mode, callers must expect the platform's `fetch` function instead of a client.
  if (store.getState().app.testing) return fetch;
  const hasLoggedOut = createLogoutCheck();
  // The session is checked even if a slice is returned, because this is how its end is noticed.
  const { token, receive } = await beginRequest({
    withoutSession: Boolean(config),
    authorization: config?.headers.Authorization,
  });
  const freshSlice = forceFetch ? undefined : findUnexpiredReducer(constantKey);
  if (freshSlice) {
    const storeApi = new FetchApi({ headers: {} });
    storeApi.setRequestInterceptor(() => freshSlice);
    // Bypasses `fetchUpToDate`: stored data must not mark running requests to the same URL as outdated.
    storeApi.get = storeApi.request;
    return storeApi;
  }

  const expires = await plainStorage.getItem(SESSION_EXPIRES_KEY).catch(() => null);
  const requestConfig = config ?? (await createRequestConfig({ token }));
  const knownSession = { sessionId: requestConfig.sessionId, expires };
  const api = new FetchApi(requestConfig);
  if (!useInterceptors) return api;
  api.setResponseInterceptors(
    (response) => receive(response, () => okInterceptor(response, knownSession, requestConfig.ignoresBody)),
    (failure, { signal }) => {
      const isAborted = signal?.aborted || hasLoggedOut();
      return errorInterceptor(isAborted ? new Aborted() : failure, constantKey, handleErrors);
    },
  );
  return api;
}
