import { getLanguage } from '@/i18n/i18n';
import { store } from '@/store/store';
import { SessionManager } from '../session/SessionManager';
import { identityHeaders } from '../userAgent';
import { readSessionId } from './sessionHeaders';

export interface RequestConfig {
  headers: Record<string, string>;
  cache?: RequestCache;
  /** Not sent; the response layer compares the next one with it. */
  sessionId?: string;
  /** Milliseconds; a minute unless said otherwise. */
  timeout?: number;
  /** For strangers whose answers say everything with their status and may be no JSON. */
  ignoresBody?: boolean;
}

/** The usual request to our back ends: `extraHeaders` win over the usual ones of the same name. */
export async function APIConfig(userPart?: string, extraHeaders?: Record<string, string>) {
  const token = await SessionManager.getInstance().checkAccessToken();
  return configFor(token, userPart, extraHeaders);
}

/** The same for a known token, or in nobody's name: a login says who is there, the session before it doesn't. */
export async function configFor(
  token: string | undefined,
  userPart?: string,
  extraHeaders: Record<string, string> = {},
): Promise<RequestConfig> {
  const [language, sessionId, identity] = await Promise.all([
    getLanguage(),
    readSessionId(),
    identityHeaders(userPart),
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
