import { plainStorage } from '@/platform/plainStorage';

const SESSION_ID_KEY = '@Session-id';
/** Placeholder while no response has contained a session id yet, or if the device can't store it. */
const NO_SESSION_ID = 'xtrapwnjbwvllkthylwn';
export const SESSION_EXPIRES_KEY = '@Session-expires';

/** The session id and its expiry as the device knew them before the request. */
export interface KnownSession {
  sessionId?: string;
  expires: string | null;
}

export const readSessionId = async (): Promise<string> =>
  (await plainStorage.getItem(SESSION_ID_KEY).catch(() => null)) || NO_SESSION_ID;

/**
 * Stores the session id and its expiry from a response if they are new. Callers don't wait for the storage.
 */
export function keepSessionHeaders(headers: Headers, known: KnownSession): void {
  keep(SESSION_EXPIRES_KEY, '@Session-expires-error', headers.get('x-session-expires'), known.expires);
  keep(SESSION_ID_KEY, '@session-id-error', headers.get('x-session-id'), known.sessionId);
}

async function keep(key: string, errorKey: string, value: string | null, known: string | null | undefined) {
  if (!value || value === known) return;
  try {
    await plainStorage.setItem(key, value);
  } catch (error) {
    await plainStorage.setItem(errorKey, String(error)).catch(() => undefined);
  }
}
