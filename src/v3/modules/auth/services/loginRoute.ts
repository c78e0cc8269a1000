import { TOO_MANY_REQUESTS } from '@/api/request/answer';
import type { LoginOutcome } from './loginActions';

export type RouteAfterLogin =
  'HomeLoader' | 'VerifyEmailCode' | 'VerifyDevice' | 'TwoFactorScreen' | 'TwoFactorMethods';

/**
 * Returns the screen that a login leads to. Undefined if the customer stays on the current screen: without an
 * outcome, or after a failure that a message has already explained.
 */
export function getRouteAfterLogin(outcome: LoginOutcome | undefined): RouteAfterLogin | undefined {
  if (!outcome) return undefined;
  if (outcome.type === 'LOGIN_SUCCESS_GET') return 'HomeLoader';
  const { kerboErrorWithCode, kerboError, selectedMethod, needsOTP } = outcome.payload;
  if (kerboErrorWithCode === 'required') return 'VerifyEmailCode';
  if (kerboError === 'required') return 'VerifyDevice';
  if (selectedMethod) return 'TwoFactorScreen';
  return needsOTP ? 'TwoFactorMethods' : undefined;
}

/** Whether the back end has refused the login, as opposed to an outage, too many tries or a lost response. */
export function isLoginRefused(outcome: LoginOutcome): boolean {
  if (outcome.type !== 'LOGIN_FAILURE_GET') return false;
  const { status = 0 } = outcome.payload;
  return status >= 400 && status < 500 && status !== TOO_MANY_REQUESTS;
}
