import { act } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { openRoute } from '@/app/shared/navigation';
import { checkBiometry, setCredentials } from '@/app/shared/unlock';
import { testCamera } from '@/components/capture/testCamera';
import { clipboard } from '@/platform/clipboard';
import { device } from '@/platform/device';
import { recordingPermissions } from '@/platform/recordingPermissions';
import { store } from '@/store/store';
import { getScreenName, openLink, press, readTexts, type, typeOnKeypad } from '@/testing/customer';
import { alerts, pressBackKey, wait, waitFor } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { loginAction } from '../services/loginActions';
import { logout } from '../services/logout';
import { totpService } from '../services/totpService';

jest.mock('@/platform/camera', () => require('@/components/capture/testCamera'));
jest.mock('@/platform/formFile', () => require('@/platform/formFile.web'));

const sandbox = testSandbox();

const CODE_FIELD = 'two-factor-screen-otp-input';
const PASSWORD = 'Zelto1234';
/** In milliseconds. Some messages take that long to arrive. */
const TEN_MINUTES = 600_000;

const lastCode = (email: string) => sandbox.control.lastMessage(email)?.code ?? '';
const lastMail = (email: string) => sandbox.control.lastMessage(email, 'mail');

/** Opens the application as it is after a logout. */
async function openLoggedOut() {
  await sandbox.signIn('argentina@zelto.test');
  await renderRoute({ name: 'Onboarding' });
  await act(() => store.dispatch(logout()));
}
async function logIn(email: string, password = PASSWORD) {
  if (getScreenName() === 'Onboarding') await press('btn-login');
  await type('input-email', email);
  await type('input-password', password);
  return press('btn-login');
}

test('a logout ends the session, and the next customer gets in with the right password and a new PIN', async () => {
  const first = 'argentina@zelto.test';
  await sandbox.signIn(first);
  store.dispatch(setCredentials({ username: first, password: PASSWORD }, '654321'));
  await renderRoute({ name: 'Settings' });
  await press('btn-settings-logout');
  await press('btn-confirm-logout');
  expect(sandbox.control.requests('/api/sso/logout/')).toMatchObject([{ status: 200 }]);
  // Otherwise the next start would ask for the PIN of the first customer.
  expect(store.dispatch(checkBiometry())).toBe(false);

  expect(await logIn('brasil@zelto.test', 'Mistyped1')).toContain('Mistyped1');
  expect(alerts).toEqual(['The email or password is incorrect. Check them and try again']);
  await logIn('brasil@zelto.test');
  await press('btn-configure-pin');
  await typeOnKeypad('123456');
  expect(await typeOnKeypad('123457')).toContain("The PINs don't match. Try again");
  const home = await typeOnKeypad('123456');
  expect(getScreenName()).toBe('BottomTabNavigator');
  expect(home).toContain('BRL');
  expect(home).not.toContain('ARS');
});

test.each([
  {
    what: 'a code by text message',
    email: 'sms@zelto.test',
    async confirm(email: string) {
      const first = lastCode(email);
      await type(CODE_FIELD, first === '000000' ? '111111' : '000000');
      const texts = await press('btn-two-factor-screen-continue');
      expect(texts).toContain('The 2FA you entered is wrong');
      expect(lastCode(email)).not.toBe(first);
      await type(CODE_FIELD, lastCode(email));
      await press('btn-two-factor-screen-continue');
    },
  },
  {
    what: 'a code by text message, whose response is lost',
    email: 'sms@zelto.test',
    async confirm(email: string) {
      sandbox.control.fault('/authentication/login/', { loss: 'drop', processed: true });
      const first = lastCode(email);
      await type(CODE_FIELD, first);
      const texts = await press('btn-two-factor-screen-continue');
      expect(texts).toContain('Connection problem. Try again');
      expect(texts).not.toContain('The 2FA you entered is wrong');
      // The exchange has accepted this code already and sends another one.
      await type(CODE_FIELD, first);
      await press('btn-two-factor-screen-continue');
      expect(lastCode(email)).not.toBe(first);
      await type(CODE_FIELD, lastCode(email));
      await press('btn-two-factor-screen-continue');
    },
  },
  {
    what: 'a code by e-mail',
    email: 'code@zelto.test',
    async confirm(email: string) {
      await press('btn-enter-email-code');
      await type(CODE_FIELD, '000000');
      expect([alerts, getScreenName()]).toEqual([['The code is not valid.'], 'VerifyEmailCode']);
      await press('btn-enter-email-code');
      await type(CODE_FIELD, lastCode(email));
    },
  },
  {
    what: 'a link by e-mail',
    email: 'link@zelto.test',
    confirm: async (email: string) => {
      await openLink(lastMail(email)?.link);
    },
  },
])('a login with $what leads to the choice of a PIN', async ({ email, confirm }) => {
  await openLoggedOut();
  await logIn(email);
  await wait(TEN_MINUTES);
  await confirm(email);
  expect(await readTexts()).toContain('Create PIN');
});

test('the late response to the code of a cancelled login leaves the sign-up open', async () => {
  const email = 'code@zelto.test';
  await openLoggedOut();
  await logIn(email);
  await press('btn-enter-email-code');
  const request = sandbox.control.hold('/authentication/complete-login-code/');
  const typed = type(CODE_FIELD, lastCode(email));
  await request.arrived;
  await pressBackKey();
  await pressBackKey();
  await act(async () => openRoute({ name: 'RegisterEmail' }));
  request.release();
  await typed;
  expect(getScreenName()).toBe('RegisterEmail');
});

test.each([
  { what: 'arrives', fault: undefined, message: 'Your password has been changed. Log in to continue' },
  {
    what: 'is lost',
    fault: { loss: 'drop', processed: true } as const,
    message:
      "We didn't get an answer Your password may already have changed. When you log in, try the new one first.",
  },
])(
  'only the new password opens the account if the response to the change $what',
  async ({ fault, message }) => {
    const email = 'argentina@zelto.test';
    await openLoggedOut();
    await press('btn-login');
    await press('Forgot your password?');
    await type('input-email', email);
    expect(await press('send')).toContain(email);
    const link = lastMail(email)?.link;
    await openLink(link);
    await type('input-password', 'Nueva1234');
    await press('btn-next');
    await type('input-repeat-pass', 'Nueva1234');
    if (fault) sandbox.control.fault('/api/users/reset-password/*', fault);
    const texts = await press('btn-next');
    expect([...texts, ...alerts]).toContain(message);

    await logIn(email, PASSWORD);
    expect(alerts.at(-1)).toMatch(/^The email or password is incorrect/);
    expect(await logIn(email, 'Nueva1234')).toContain('Create PIN');
  },
);

test.each([
  {
    what: 'arrives',
    fault: undefined,
    message:
      'Done! You have successfully frozen your account To use it again, write to support@zelto.example',
  },
  {
    what: 'is lost',
    fault: { loss: 'drop', processed: true } as const,
    message:
      "We didn't get an answer Your account may already be frozen. Log in to check: if it isn't, open the link in the email again.",
  },
])(
  'the link in the e-mail about a new device freezes the account, and a message says whether the response $what',
  async ({ fault, message }) => {
    const email = 'link@zelto.test';
    await openLoggedOut();
    await logIn(email);
    const link = lastMail(email)?.freezeLink;
    await openLink(link);
    if (fault) sandbox.control.fault('/api/login-attempt/freeze/*', fault);
    await press('Freeze my account');
    expect([alerts, getScreenName()]).toEqual([[message], 'Login']);
    expect(sandbox.control.customer(email).isFrozen).toBe(true);
    await logIn(email);
    expect(alerts.at(-1)).toBe('Your account is frozen. Write to support@zelto.example to recover it.');
    // The link works only once.
    await openLink(link);
    await press('Freeze my account');
    expect(alerts.at(-1)).toContain("if it isn't, change your password right away.");
  },
);

test('the video for a lost second factor is in review only after its whole upload, and then the password is enough', async () => {
  const email = 'sms@zelto.test';
  jest.spyOn(device, 'getDeviceIsEmulator').mockReturnValue(false);
  jest.spyOn(recordingPermissions, 'requestMicrophone').mockResolvedValue(true);
  testCamera.recordAsync.mockResolvedValue({ uri: 'data:video/mp4;base64,AAAA' });
  await openLoggedOut();
  await logIn(email);
  await act(async () => openRoute({ name: 'Reset2FA' }));
  await readTexts();
  await openLink(lastMail(email)?.link);
  await press('reset2fa-intro-button-primary-1');
  await press('reset2fa-intro-button-primary');
  const error = 'An unexpected error has occurred';
  const recordVideo = () => act(async () => testCamera.props?.onStatus('READY'));
  // The three steps of the upload. An expectation that fails prints the path of its step.
  for (const path of ['*/link-photos/', '/storage/uploads/*', '*/confirm-link-photos/']) {
    expect([path, ...(await readTexts())]).not.toContain(error);
    sandbox.control.failNext(path, 503);
    await recordVideo();
    await waitFor(async () => expect([path, ...(await readTexts())]).toContain(error));
    // Until the message has disappeared.
    await wait(10_000);
    expect([path, getScreenName()]).toEqual([path, 'Reset2faLifeProof']);
  }
  await recordVideo();
  await waitFor(() => expect(getScreenName()).toBe('Reset2faVideoPreview'));
  sandbox.control.failNext('*/to-review/', 503);
  expect(await press('btn-finish-reset')).toContain(error);
  expect(getScreenName()).toBe('Reset2faVideoPreview');
  await press('btn-finish-reset');
  expect(getScreenName()).toBe('Reset2faEnd');
  expect(sandbox.control.requests('*/to-review/').map(({ status }) => status)).toEqual([503, 200]);

  await press('reset2fa-end-button');
  sandbox.control.advance({ minutes: 1 });
  expect(await logIn(email)).toContain('Create PIN');
});

test('a customer whose recovery link no longer works gets another one', async () => {
  const email = 'sms@zelto.test';
  const requestLink = async () => {
    await logIn(email);
    await act(async () => openRoute({ name: 'Reset2FA' }));
    await readTexts();
    return lastMail(email)?.link;
  };
  await openLoggedOut();
  const link = await requestLink();
  sandbox.control.failNext('/auth/api/v2/2fa/reset/*/', 404);
  await openLink(link);
  await press('btn-link-over');
  expect(await requestLink()).not.toBe(link);
});

test("sends a friend's code again if two addresses were refused, and the new customer can log in", async () => {
  const email = 'nueva@zelto.test';
  const signUp = async (address: string) => {
    await type('input-email', address);
    await press('register-email-next-button');
    await type('input-password', PASSWORD);
    await press('register-password-next-button');
  };
  await openLoggedOut();
  await openLink('zelto://ref/ANA1');
  await signUp('argentina@zelto.test');
  await press('btn-preview');
  await press('btn-selector-item-🇦🇷  Argentina');
  await press('terms-checkbox');
  await press('privacy-checkbox');
  await press('continue-country');
  await waitFor(() => expect(getScreenName()).toBe('Onboarding'));
  sandbox.control.failNext('/authentication/register/', 400, { detail: 'Try again later.' });
  await press('btn-register');
  await signUp(email);
  await press('continue-country');
  await waitFor(() => expect(getScreenName()).toBe('Onboarding'));
  expect(alerts.at(-1)).toBe('Try again later.');

  await press('btn-register');
  await signUp(email);
  expect(await press('continue-country')).toContain(email);
  const request = { headers: { 'referral-code': 'ANA1' }, body: { username: email, country: 'AR' } };
  expect(sandbox.control.requests('/authentication/register/').slice(1)).toMatchObject([request, request]);
  const confirmed = 'Your email is confirmed. Log in to continue';
  sandbox.control.failNext('/api/users/confirm-mail/', 400);
  expect(await openLink(lastMail(email)?.link)).not.toContain(confirmed);
  expect(await openLink(lastMail(email)?.link)).toContain(confirmed);
  expect(await logIn(email)).toContain('Create PIN');
});

test("sends the codes of a new second factor to a number of the customer's country", async () => {
  await sandbox.signIn('colombia@zelto.test');
  await renderRoute({ name: 'Create2faSmsInputNumber' });
  await type('Phone', '300 123 4567');
  await press('btn-send-code');
  expect(sandbox.getSent('/api/v2/2fa/devices/')).toMatchObject([{ number: '+573001234567' }]);
});

test("offers the calling code of the customer's country if the account is loaded only after the form", async () => {
  await sandbox.signIn('colombia@zelto.test');
  sandbox.control.failNext('*/accounts/me/', 503);
  expect(await renderRoute({ name: 'Create2faSmsInputNumber' })).toContain('+57');
});

test('a code by text message adds a code generator, whose code then removes the text messages', async () => {
  const copySecret = jest.spyOn(clipboard, 'copySecret').mockResolvedValue();
  const email = 'sms@zelto.test';
  const credentials = { username: email, password: PASSWORD };
  await store.dispatch(loginAction(credentials));
  await waitFor(() => expect(lastCode(email)).not.toBe(''));
  await store.dispatch(loginAction({ ...credentials, otp: lastCode(email), selectedMethod: 'sms' }));
  await renderRoute({ name: 'ListMethods2fa' });
  await press('Zelto Code');
  await press('btn-create-method');
  await press(/54 9 11/);
  await type(CODE_FIELD, lastCode(email));
  await press('btn-two-factor-screen-continue');
  await press('secret-card');
  const { factors } = sandbox.control.customer(email);
  expect(copySecret).toHaveBeenCalledWith(factors.at(-1)?.secret);
  expect(await press('btn-continue')).toContain("You've activated a new 2FA method");
  await press('See my methods');
  await press(/54 9 11/);
  await press('btn-delete-method');
  // The new generator fills in its code by itself, and replaces it in the first second of each period of 30 seconds.
  await press('Zelto');
  await wait(31_000 - (Date.now() % 30_000));
  expect(await readTexts()).toContain(sandbox.control.generatorCode(email));
  expect(await press('btn-two-factor-screen-continue')).toContain("You've deactivated the 2FA method");
  expect(sandbox.control.customer(email).factors).toEqual([expect.objectContaining({ method: 'app' })]);
});

test.each([
  { kind: 'Zelto Code', steps: [], button: 'btn-create-method', path: '/api/v2/2fa/devices/' },
  {
    kind: 'Zelto Code',
    steps: ['btn-create-method'],
    button: 'btn-continue',
    path: '/api/2fa/devices/*/confirm/',
  },
  {
    kind: 'Authentication app',
    steps: ['btn-create-method', 'btn-continue'],
    button: 'btn-two-factor-screen-continue',
    path: '/api/2fa/devices/*/confirm/',
  },
])(
  'the next step of a new $kind stays closed if the customer has gone back before the response to $path',
  async ({ kind, steps, button, path }) => {
    const email = 'argentina@zelto.test';
    await store.dispatch(loginAction({ username: email, password: PASSWORD }));
    await renderRoute({ name: 'ListMethods2fa' });
    for (const step of [kind, ...steps]) await press(step);
    const asksForCode = getScreenName() === 'Create2faConfirmCode';
    if (asksForCode) await type(CODE_FIELD, sandbox.control.generatorCode(email));
    const request = sandbox.control.hold(path);
    const pressed = press(button);
    await request.arrived;
    await pressBackKey();
    request.release();
    await pressed;
    expect(getScreenName()).toBe('ListMethods2fa');
  },
);

test('a deletion leads back to the list of second factors even if the customer has left the code screen', async () => {
  const email = 'methods@zelto.test';
  const otp = sandbox.control.generatorCode(email);
  await store.dispatch(loginAction({ username: email, password: PASSWORD, otp, selectedMethod: 'app' }));
  await renderRoute({ name: 'ListMethods2fa' });
  await press(/54 9 11/);
  await press('btn-delete-method');
  await press(/54 9 11/);
  await type(CODE_FIELD, lastCode(email));
  const deletion = sandbox.control.hold('/api/2fa/devices/*/');
  const pressed = press('btn-two-factor-screen-continue');
  await deletion.arrived;
  await pressBackKey();
  deletion.release();
  await pressed;
  expect(getScreenName()).toBe('ListMethods2fa');
});

test('a second factor that was deleted on another device leaves the list when it is deleted here too', async () => {
  const email = 'methods@zelto.test';
  const customer = sandbox.control.customer(email);
  const otp = sandbox.control.generatorCode(email);
  await store.dispatch(loginAction({ username: email, password: PASSWORD, otp, selectedMethod: 'app' }));
  await renderRoute({ name: 'ListMethods2fa' });
  await press(/54 9 11/);
  customer.factors = customer.factors.filter(({ method }) => method !== 'sms');
  await press('btn-delete-method');
  await press('Authenticator');
  await type(CODE_FIELD, sandbox.control.generatorCode(email));
  const list = await press('btn-two-factor-screen-continue');
  expect(list).toContain("You've deactivated the 2FA method");
  expect(list).not.toContainEqual(expect.stringContaining('54 9 11'));
});

test.each([
  { what: 'another customer', email: 'brasil@zelto.test', isWarned: true },
  { what: 'the same customer', email: 'argentina@zelto.test', isWarned: false },
])(
  'the screens that replace the code generator on the device warn $what: $isWarned',
  async ({ email, isWarned }) => {
    totpService.restoreGenerator({ secret: 'AAAA', confirmed: true, username: 'argentina@zelto.test' });
    await store.dispatch(loginAction({ username: email, password: PASSWORD }));
    const warning = expect.stringContaining('creates the codes of arg***na@zelto.test');
    for (const name of ['Create2faZeltoGeneratorIntro', 'ImportZeltoGenerator'] as const) {
      const texts = await renderRoute({ name, params: { method: {} } } as never);
      expect(texts).toEqual(
        isWarned ? expect.arrayContaining([warning]) : expect.not.arrayContaining([warning]),
      );
    }
  },
);
