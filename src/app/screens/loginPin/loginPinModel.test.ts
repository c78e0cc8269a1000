import type { LoginRefusal } from '@/v3/modules/auth/services/loginActions';
import { getNextPin, getStepAfterLogin } from './loginPinModel';

const refusal = (fields: Partial<LoginRefusal>) => ({
  type: 'LOGIN_FAILURE_GET' as const,
  payload: {
    reason: '',
    needsOTP: false,
    kerboError: null,
    kerboErrorWithCode: null,
    selectedMethod: false,
    mayBeUsedUp: false,
    ...fields,
  },
});

test.each([
  ['a login already under way', undefined, 'none'],
  [
    'e-mail code before device link',
    { kerboErrorWithCode: 'required', kerboError: 'required' },
    { open: 'VerifyEmailCode' },
  ],
  ['device link before second factor', { kerboError: 'required', needsOTP: true }, { open: 'VerifyDevice' }],
  ['the only second factor', { selectedMethod: true, needsOTP: true }, { open: 'TwoFactorScreen' }],
  [
    'several second factors',
    { needsOTP: true, error: 'OTP needed', status: 401 },
    { open: 'TwoFactorMethods' },
  ],
  ['a technical error code', { error: 'Error code: 17', status: 400 }, 'none'],
  ['no response', {}, 'connectionProblem'],
  ['an outage with a reason', { error: 'Service unavailable', status: 503 }, 'connectionProblem'],
  ['too many requests', { error: 'Throttled', status: 429 }, 'connectionProblem'],
  ['a time-out of the gateway', { error: 'Request timeout', status: 408 }, 'connectionProblem'],
  [
    'an e-mail address that must be confirmed',
    { reason: 'Open our mail', status: 401 },
    { message: 'Open our mail' },
  ],
  ['a refusal by a proxy', { reason: 'There was an error', status: 403 }, { message: 'There was an error' }],
  ['a frozen account', { error: 'Your account is frozen', status: 403 }, 'refused'],
  ['a changed password', { error: 'Las credenciales no son validas', status: 401 }, 'refused'],
] as const)('%s: the login outcome %j leads to %j', (_case, fields, step) => {
  expect(getStepAfterLogin(fields && refusal(fields))).toEqual(step);
});

test.each([
  ['12345', '6', false, '123456'],
  ['123456', '7', false, '123456'],
  ['123456', '7', true, '7'],
  ['123456', '←', true, '12345'],
  ['', '←', false, ''],
])('entry "%s" and key "%s" (wrong PIN: %s) give "%s"', (pin, key, wrong, next) => {
  expect(getNextPin(pin, key, wrong)).toBe(next);
});
