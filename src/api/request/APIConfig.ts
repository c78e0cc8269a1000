import { getLanguage } from '@/i18n/i18n';
import { store } from '@/store/store';
import { SessionManager } from '../session/SessionManager';
import { getIdentityHeaders } from '../userAgent';
import { readSessionId } from './sessionHeaders';

export interface RequestConfig {
  headers: Record<string, string>;
  cache?: RequestCache;
  /** Not sent. The response layer compares the session id of the response with it. */
  sessionId?: string;
  /** In milliseconds. By default one minute, or longer if the request contains a photo. */
  timeout?: number;
  /** Whether to read only the status of the response. For third parties, whose responses may not be JSON. */
  ignoresBody?: boolean;
}

/**
 * Creates the usual configuration of a request to our back ends. `extraHeaders` replace the usual headers of
 * the same name.
 */
export async function APIConfig(userPart?: string, extraHeaders?: Record<string, string>) {
  const token = await SessionManager.getInstance().checkAccessToken();
  return createRequestConfig({ token, userPart, extraHeaders });
}

interface RequestConfigOptions {
  /** The access token of a session. */
  token?: string;
  userPart?: string;
  extraHeaders?: Record<string, string>;
}

/**
 * Same as `APIConfig`, with a given token or without any. A login is sent without one, since the previous
 * session may be another customer's.
 */
export async function createRequestConfig({
  token,
  userPart,
  extraHeaders = {},
}: RequestConfigOptions = {}): Promise<RequestConfig> {
  const [language, sessionId, identity] = await Promise.all([
    getLanguage(),
    readSessionId(),
    getIdentityHeaders(userPart),
  ]);
  const { country } = store.getState().account.data;
  return {
    sessionId,
    cache: 'no-cache',
    headers: {
      'Cache-Control': 'no-cache',
      ...identity,
      'Content-Type': 'application/json',
      'QZ-Accept-Language': language,
      ...(country ? { Country: country } : {}),
      ...(token ? { Authorization: `Bearer ${token}` } : {}),
      ...extraHeaders,
    },
  };
}
