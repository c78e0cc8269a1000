import { BACKSPACE_KEY } from '@/components/keypadKeys';
import type { LoginOutcome } from '@/v3/modules/auth/services/loginActions';
import { getRouteAfterLogin, type RouteAfterLogin } from '@/v3/modules/auth/services/loginRoute';
import { isPinComplete, pressPinKey } from '@/v3/modules/auth/services/pinEntry';

interface UnlockRecord {
  username?: string;
  password?: string;
}

/** Parses the decrypted login. Returns null if it can't be read because the passphrase was wrong. */
export function parseUnlockRecord(plainText: string | null): UnlockRecord | null {
  try {
    const record: unknown = JSON.parse(plainText ?? '');
    return typeof record === 'object' && record !== null ? record : null;
  } catch {
    return null;
  }
}

/** Returns the PIN entry after a key press. A wrong PIN stays visible until the next digit. */
export function getNextPin(pin: string, key: string, isWrong: boolean): string {
  const shouldStartAnew = isWrong && isPinComplete(pin) && key !== BACKSPACE_KEY;
  return shouldStartAnew ? key : pressPinKey(pin, key);
}

type UnlockStep = { open: RouteAfterLogin } | { message: string } | 'connectionProblem' | 'refused' | 'none';

/**
 * The statuses with which the login service refuses a customer. Others, such as 404 or 408, come from a gateway
 * that can't reach the service: they must not remove the stored login.
 */
const REFUSAL_STATUSES: readonly (number | undefined)[] = [400, 401, 403];

/** Returns the next step after a new login with the unlocked credentials. */
export function getStepAfterLogin(outcome: LoginOutcome | undefined): UnlockStep {
  const route = getRouteAfterLogin(outcome);
  if (route) return { open: route };
  if (outcome?.type !== 'LOGIN_FAILURE_GET') return 'none';
  const { error, reason, status } = outcome.payload;
  const isTechnicalError = /code:/i.test(error ?? reason);
  if (isTechnicalError) return 'none';
  if (!REFUSAL_STATUSES.includes(status)) return 'connectionProblem';
  // A gateway can refuse a request, too, but without the login service's text.
  return error ? 'refused' : { message: reason };
}
