import { plainStorage } from '@/platform/plainStorage';
import { SessionManager } from '../session/SessionManager';
import { currentUserEpoch } from '../userEpoch';
import { configFor, type RequestConfig } from './APIConfig';
import { Aborted } from './answer';
import { FetchApi } from './FetchApi';
import { findUnexpiredReducer } from './findUnexpiredReducer';
import { errorInterceptor, okInterceptor } from './interceptors';
import { SESSION_EXPIRES_KEY } from './sessionHeaders';

/**
 * The way to the back ends for one request. `constantKey`, the type of its request action, decides whether a fresh
 * slice answers it and how its failures are shown. `forceFetch` asks the back end in any case, `handleErrors` false
 * shows nothing but a lost connection.
 */
export async function createApi(
  constantKey: string,
  forceFetch = false,
  config?: RequestConfig,
  handleErrors = true,
): Promise<FetchApi> {
  const asker = currentUserEpoch();
  // Even if a slice answers: this is how a session that has ended is noticed.
  const token = config ? undefined : await SessionManager.getInstance().checkAccessToken();
  const kept = forceFetch ? undefined : findUnexpiredReducer(constantKey);
  if (kept) return new FetchApi({ headers: {} }, async () => kept);

  const expires = await plainStorage.getItem(SESSION_EXPIRES_KEY);
  const usedConfig = config ?? (await configFor(token));
  const known = { sessionId: usedConfig.sessionId, expires };
  return new FetchApi(usedConfig, async (url, options) => {
    try {
      const response = await fetch(url, options);
      if (response.status === 401) SessionManager.getInstance().doubt(usedConfig.headers.Authorization);
      return await okInterceptor(response, known, usedConfig.ignoresBody);
    } catch (failure) {
      const isWanted = !options.signal?.aborted && asker === currentUserEpoch();
      const reason = isWanted ? failure : new Aborted();
      return errorInterceptor(reason, constantKey, handleErrors);
    }
  });
}
