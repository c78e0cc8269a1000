import { plainStorage } from '@/platform/plainStorage';

const SESSION_ID_KEY = '@Session-id';
/** Stands for a session that no answer has named yet, or that the device can't keep. */
const NO_SESSION_ID = 'xtrapwnjbwvllkthylwn';
export const SESSION_EXPIRES_KEY = '@Session-expires';

/** What was known of the session before the request. */
export interface KnownSession {
  sessionId?: string;
  expires: string | null;
}

export const readSessionId = async (): Promise<string> =>
  (await plainStorage.getItem(SESSION_ID_KEY).catch(() => null)) || NO_SESSION_ID;

/** Keeps what an answer says about the session, where it says something new. Nobody waits for the storage. */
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
