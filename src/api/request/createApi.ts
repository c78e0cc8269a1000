import { plainStorage } from '@/platform/plainStorage';
import { store } from '@/store/store';
import { SessionManager } from '../session/SessionManager';
import { isGivenUp } from '../timeLimit';
import { guardAnswer, noteUser } from '../userEpoch';
import { configFor, type RequestConfig } from './APIConfig';
import { Aborted } from './answer';
import { FetchApi } from './FetchApi';
import { findUnexpiredReducer } from './findUnexpiredReducer';
import { errorInterceptor, okInterceptor } from './interceptors';
import { SESSION_EXPIRES_KEY } from './sessionHeaders';

type Verb = 'request' | 'get' | 'delete' | 'post' | 'put' | 'patch';
type RawApi = { [Name in Verb]: (...request: Parameters<FetchApi[Name]>) => Promise<Response> };

/**
 * The way to the back ends for one request. `constantKey`, the type of its request action, decides whether a fresh
 * slice answers it and how its failures are shown. `forceFetch` asks the back end in any case, `handleErrors` false
 * shows nothing but a lost connection. With `useInterceptors` false the caller gets the platform's own responses and
 * failures, and sees to everything. A request with a `config` of its own isn't tied to whoever is signed in.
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
  // Whoever has set the flag knows what comes.
  if (store.getState().app.testing) return fetch;
  const hasLeft = noteUser();
  const guard = config ? undefined : guardAnswer();
  // Even if a slice answers: this is how a session that has ended is noticed.
  const session = SessionManager.getInstance();
  const token = config ? undefined : await session.checkAccessToken();
  const kept = forceFetch ? undefined : findUnexpiredReducer(constantKey);
  if (kept) {
    const fromStore = new FetchApi({ headers: {} });
    fromStore.setRequestInterceptor(() => kept);
    // What is known already overtakes no question that is on its way.
    fromStore.get = fromStore.request;
    return fromStore;
  }

  const expires = await plainStorage.getItem(SESSION_EXPIRES_KEY).catch(() => null);
  const usedConfig = config ?? (await configFor(token));
  const known = { sessionId: usedConfig.sessionId, expires };
  const api = new FetchApi(usedConfig);
  if (!useInterceptors) return api;
  api.setResponseInterceptors(
    async (response) => {
      guard?.();
      if (response.status === 401) session.doubt(usedConfig.headers.Authorization);
      const answer = await okInterceptor(response, known, usedConfig.ignoresBody);
      guard?.();
      return answer;
    },
    (failure, { signal }) => {
      const isWanted = !isGivenUp(signal) && !hasLeft();
      return errorInterceptor(isWanted ? failure : new Aborted(), constantKey, handleErrors);
    },
  );
  return api;
}
