import { plainStorage } from '@/platform/plainStorage';

const SESSION_ID_KEY = '@Session-id';
/** Placeholder while no response has contained a session id yet, or if the device can't store it. */
const NO_SESSION_ID = 'xtrapwnjbwvllkthylwn';
export const SESSION_EXPIRES_KEY = '@Session-expires';

/** The session id and its expiry as stored on the device before the request. */
export interface KnownSession {
  sessionId?: string;
  expires: string | null;
}

export const readSessionId = async (): Promise<string> =>
  (await plainStorage.getItem(SESSION_ID_KEY).catch(() => null)) || NO_SESSION_ID;

/**
 * Stores the session id and its expiry from a response if they are new. Callers don't wait for the storage.
 */
export function storeSessionHeaders(headers: Headers, known: KnownSession): void {
  storeHeader(SESSION_EXPIRES_KEY, '@Session-expires-error', headers.get('x-session-expires'), known.expires);
  storeHeader(SESSION_ID_KEY, '@session-id-error', headers.get('x-session-id'), known.sessionId);
}

async function storeHeader(
  key: string,
  errorKey: string,
  value: string | null,
  storedValue: string | null | undefined,
) {
  if (!value || value === storedValue) return;
  try {
    await plainStorage.setItem(key, value);
  } catch (error) {
    await plainStorage.setItem(errorKey, String(error)).catch(() => undefined);
  }
}
