import { loginConstants } from '@/store/constants/loginConstants';
import type { LoginOutcome } from '@/v3/modules/auth/services/loginActions';
import { type RouteAfterLogin, routeAfterLogin } from '@/v3/modules/auth/services/loginRoute';
import { isFullPin, pressPinKey } from '@/v3/modules/auth/services/pinEntry';

interface UnlockRecord {
  username?: string;
  password?: string;
}

/** The stored login under this passphrase; null when the passphrase doesn't open it. */
export function parseUnlockRecord(plain: string | null): UnlockRecord | null {
  try {
    const record: unknown = JSON.parse(plain ?? '');
    return typeof record === 'object' && record !== null ? record : null;
  } catch {
    return null;
  }
}

/** The entry after a key. A wrong PIN stays in sight until the next digit begins a new one. */
export function nextEntry(pin: string, key: string, wrong: boolean): string {
  return wrong && isFullPin(pin) && key !== '←' ? key : pressPinKey(pin, key);
}

type UnlockStep = { open: RouteAfterLogin } | { tell: string } | 'connectionProblem' | 'refused' | 'none';

/** Whether the service was there at all. */
const isRefusal = (status: number | undefined) =>
  status !== undefined && status >= 400 && status < 500 && status !== 429;

/** What follows a re-login with the unlocked credentials. */
export function stepAfterLogin(outcome: LoginOutcome | undefined): UnlockStep {
  const open = routeAfterLogin(outcome);
  if (open) return { open };
  if (outcome?.type !== 'LOGIN_FAILURE_GET') return 'none';
  const { error, reason, status } = outcome.payload;
  if (error && /code:/i.test(error)) return 'none';
  if (!isRefusal(status)) return 'connectionProblem';
  // The stored login is only removed when the service itself calls it wrong: on the way there others refuse, too, in words of theirs.
  return error?.includes(loginConstants.INVALID_CREDENTIALS) ? 'refused' : { tell: reason };
}
