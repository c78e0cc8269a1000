import type { LoginOutcome } from './loginActions';

export type RouteAfterLogin =
  'HomeLoader' | 'VerifyEmailCode' | 'VerifyDevice' | 'TwoFactorScreen' | 'TwoFactorMethods';

/**
 * Returns the screen that a login leads to; the first match decides. Undefined if the customer stays where
 * they are, and has been told why.
 */
export function routeAfterLogin(outcome: LoginOutcome | undefined): RouteAfterLogin | undefined {
  if (!outcome) return undefined;
  if (outcome.type === 'LOGIN_SUCCESS_GET') return 'HomeLoader';
  const { kerboErrorWithCode, kerboError, selectedMethod, needsOTP } = outcome.payload;
  if (kerboErrorWithCode === 'required') return 'VerifyEmailCode';
  if (kerboError === 'required') return 'VerifyDevice';
  if (selectedMethod) return 'TwoFactorScreen';
  return needsOTP ? 'TwoFactorMethods' : undefined;
}

/** Whether the back end has refused the login, as opposed to an outage, too many tries or a lost response. */
export const isRefused = (outcome: LoginOutcome): boolean => {
  const status = outcome.type === 'LOGIN_FAILURE_GET' ? (outcome.payload.status ?? 0) : 0;
  return status >= 400 && status < 500 && status !== 429;
};
