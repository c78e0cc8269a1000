import type { TwoFactorMethod } from '@/store/slices/login';
import { store } from '@/store/store';
import { getRouteAfterLogin } from './loginRoute';
import { resendCode } from './secondFactor/resendCode';
import { sendToken } from './secondFactorCodeActions';
import { logIn, testLogins } from './testing/testLogins';

const sandbox = testLogins();

test('requests only one code after two quick presses', async () => {
  await logIn('methods@zelto.test');
  const sms = store.getState().login.methods.find(({ method }) => method === 'sms');
  if (!sms) throw new Error('The customer has lost the phone.');
  await Promise.all([store.dispatch(sendToken(sms)), store.dispatch(sendToken(sms))]);
  expect(sandbox.control.messages('methods@zelto.test', 'sms')).toHaveLength(1);
});

test('tells where the code arrives only after it was sent', async () => {
  await logIn('methods@zelto.test');
  const sms = store.getState().login.methods.find(({ method }) => method === 'sms') as TwoFactorMethod;
  const tell = jest.fn();
  const path = '/auth/api/2fa/devices/*/generate-challenge/';
  sandbox.control.failNext(path, 409);
  await resendCode(sms, tell);
  const request = sandbox.control.hold(path);
  const sending = resendCode(sms, tell);
  await request.arrived;
  expect(tell).not.toHaveBeenCalled();
  request.release();
  await sending;
  expect(tell).toHaveBeenCalledWith('check_your_sms');
});

test('logs in with a code that is typed while another one is still being requested', async () => {
  const request = sandbox.control.hold('/auth/api/2fa/devices/*/generate-challenge/');
  await logIn('sms@zelto.test');
  await request.arrived;
  const [factor] = sandbox.control.customer('sms@zelto.test').factors;
  if (factor) factor.sent = { code: '246810', until: Number.MAX_SAFE_INTEGER };
  const outcome = await logIn('sms@zelto.test', { otp: '246810', selectedMethod: 'sms' });
  request.release();
  expect(getRouteAfterLogin(outcome)).toBe('HomeLoader');
});
