import { act } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { type KnownDestination, openRoute } from '@/app/shared/navigation';
import { store } from '@/store/store';
import { openLink, press, type } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';
import { wait } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { loginAction } from './services/loginActions';
import { logout } from './services/logout';
import { generateRecoverPassword } from './services/passwordActions';
import { saveData } from './services/registerActions';

const sandbox = testSandbox();

const PASSWORD = 'Zelto1234';
const NEW_PASSWORD = 'Nueva1234';
const CODE_FIELD = 'two-factor-screen-otp-input';

async function openLoggedOut() {
  await sandbox.signIn('argentina@zelto.test');
  await renderRoute({ name: 'Onboarding' });
  await act(() => store.dispatch(logout()));
  sandbox.control.clearRequests();
}
async function openLogin(email: string) {
  await openLoggedOut();
  await press('btn-login');
  await type('input-email', email);
  await type('input-password', PASSWORD);
}
async function logIn(email: string) {
  await openLogin(email);
  await press('btn-login');
}
async function openWithSecondFactors(route: KnownDestination) {
  const username = 'methods@zelto.test';
  const otp = sandbox.control.generatorCode(username);
  await store.dispatch(loginAction({ username, password: PASSWORD, otp, selectedMethod: 'app' }));
  sandbox.control.clearRequests();
  await renderRoute(route);
}
async function typePasswords(...passwords: string[]) {
  for (const password of passwords) {
    await type('input-password', password);
    await press('btn-next');
  }
  await type('input-repeat-pass', NEW_PASSWORD);
  await press('btn-next');
}

testRequests(sandbox, [
  {
    name: 'login',
    open: () => openLogin('mexico@zelto.test'),
    send: () => press('btn-login'),
    request: 'POST /authentication/login/',
    result: 'Create PIN',
    isRepeatable: true,
  },
  {
    name: 'another code by text message',
    async open() {
      sandbox.control.failNext('/api/2fa/devices/*/generate-challenge/', 503);
      await logIn('sms@zelto.test');
    },
    send: () => press('btn-send-again'),
    request: 'PUT /api/2fa/devices/*/generate-challenge/',
    result: "We've sent a 6-digit code to",
    isRepeatable: true,
  },
  {
    name: 'another code by e-mail',
    open: () => logIn('code@zelto.test'),
    async fill() {
      await press('btn-enter-email-code');
      await wait(61_000);
      sandbox.control.failNext('/authentication/resend-complete-login-code/', 503);
      await press('btn-send-again');
    },
    send: () => press('btn-send-again'),
    request: 'POST /authentication/resend-complete-login-code/',
    // The seconds until the next code can be requested.
    result: /^\d\d$/,
    isRepeatable: true,
  },
  {
    name: 'another e-mail to confirm the address',
    async open() {
      await openLoggedOut();
      await act(async () => openRoute({ name: 'OpenEmail' }));
    },
    fill: () => act(() => store.dispatch(saveData({ username: 'unconfirmed@zelto.test' }))),
    async send() {
      await wait(31_000);
      await press('resend-email');
      const link = sandbox.control.lastMessage('unconfirmed@zelto.test')?.link;
      if (link) await openLink(link);
    },
    request: 'POST /api/users/resend-email/',
    result: /^Your email is confirmed/,
    isRepeatable: true,
  },
  {
    name: 'e-mail for a new password',
    open: { name: 'ResetPassword' },
    fill: () => type('input-email', 'mexico@zelto.test'),
    send: () => press('send'),
    request: 'POST /api/users/reset-password/',
    result: /^You'll get a link to change your password/,
    isRepeatable: true,
  },
  {
    name: 'new password by a link',
    async open() {
      await openLoggedOut();
      await press('btn-login');
      await store.dispatch(generateRecoverPassword('mexico@zelto.test'));
    },
    async send() {
      await openLink(sandbox.control.lastMessage('mexico@zelto.test')?.link);
      await typePasswords(NEW_PASSWORD);
    },
    request: 'POST /api/users/reset-password/*/',
    result: /^Your password has been changed/,
  },
  {
    name: 'new password in the profile',
    open: { name: 'Settings' },
    async send() {
      await press('btn-settings-change-password');
      await typePasswords(PASSWORD, NEW_PASSWORD);
    },
    request: 'PUT /api/users/password/',
    result: /^Your password has been changed/,
  },
  {
    name: 'new second factor',
    open: { name: 'Create2faSmsInputNumber' },
    fill: () => type('Phone', '011 5555-1234'),
    send: () => press('btn-send-code'),
    request: 'POST /api/v2/2fa/actions/',
    result: CODE_FIELD,
    isRepeatable: true,
  },
  {
    name: 'first code of a second factor',
    open: { name: 'Create2faSmsInputNumber' },
    async fill() {
      await type('Phone', '011 5555-1234');
      await press('btn-send-code');
      await type(CODE_FIELD, sandbox.control.lastMessage('argentina@zelto.test')?.code ?? '');
    },
    send: () => press('btn-two-factor-screen-continue'),
    request: 'PUT /api/2fa/devices/*/confirm/',
    result: "You've activated a new 2FA method",
  },
  {
    name: 'code generator from another phone',
    open: () => logIn('methods@zelto.test'),
    async fill() {
      await press('Zelto');
      await press('Import Zelto Code');
    },
    async send() {
      await type('input-backup-code', 'gezd gnbv gy3t qojq gezd gnbv gy3t qojq');
      await press('btn-import');
    },
    request: 'PUT /api/v2/2fa/devices/*/',
    result: CODE_FIELD,
    isRepeatable: true,
  },
]);

testScreens(sandbox, [
  {
    name: 'countries of the sign-up',
    open: openLoggedOut,
    async fill() {
      await press('btn-register');
      await type('input-email', 'nueva@zelto.test');
      await press('register-email-next-button');
      await type('input-password', PASSWORD);
      await press('register-password-next-button');
    },
  },
  { name: 'second factors', open: () => openWithSecondFactors({ name: 'ListMethods2fa' }) },
  {
    name: 'second factors that can confirm a change',
    open: () =>
      openWithSecondFactors({
        name: 'OtpActionValidatonList',
        params: { handleAction: async () => true },
      }),
  },
]);
