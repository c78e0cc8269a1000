import { act } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { connectPushes } from '@/app/pushes/pushHandlers';
import { getPushHandlers } from '@/app/services/pushEvents';
import { type KnownDestination, openRoute } from '@/app/shared/navigation';
import { saveData, setCredentials } from '@/app/shared/unlock';
import { chooseFirstRoute } from '@/app/startup/firstRoute';
import { startAutoRefresh } from '@/app/startup/startAutoRefresh';
import { rnBiometrics } from '@/platform/biometrics';
import { store } from '@/store/store';
import { beAwayFor, getScreenName, openLink, press, readTexts, type, typeOnKeypad } from '@/testing/customer';
import { fillInTradeTransfer, RECEIVER_CHANGED } from '@/testing/payments';
import { alerts, spendInBackground, wait, waitFor } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { loginAction } from '@/v3/modules/auth/services/loginActions';
import { logout } from '@/v3/modules/auth/services/logout';
import { generateRecoverPassword } from '@/v3/modules/auth/services/passwordActions';

const mockKeychain = new Map<string, string>();
jest.mock('expo-local-authentication', () => ({
  AuthenticationType: { FACIAL_RECOGNITION: 2 },
  hasHardwareAsync: async () => true,
  isEnrolledAsync: async () => true,
  supportedAuthenticationTypesAsync: async () => [2],
}));
jest.mock('expo-secure-store', () => ({
  canUseBiometricAuthentication: () => true,
  getItemAsync: async (name: string) => mockKeychain.get(name) ?? null,
  setItemAsync: async (name: string, text: string) => mockKeychain.set(name, text),
  deleteItemAsync: async (name: string) => mockKeychain.delete(name),
}));

const sandbox = testSandbox();
beforeEach(() => mockKeychain.clear());

const PIN = '123456';
/** In milliseconds. After this absence the application asks for the PIN, but the session is still valid. */
const FOUR_MINUTES = 240_000;
/** In milliseconds. After this absence the access token has expired, too. */
const HALF_AN_HOUR = 1_800_000;

/** Opens a screen for a customer who has logged in with the password and chosen a PIN. */
async function openWithPin(username: string, route: KnownDestination) {
  const credentials = { username, password: 'Zelto1234' };
  await store.dispatch(loginAction(credentials));
  store.dispatch(saveData({ pin: PIN }));
  store.dispatch(setCredentials(credentials, PIN));
  return renderRoute(route);
}

const endSession = (email: string) => sandbox.control.endSessions(email);
const countLogins = () => sandbox.control.requests('/authentication/login/').length;

test.each([
  { what: 'is still open', away: FOUR_MINUTES, prepare: () => undefined, opens: 'Settings', logins: 0 },
  { what: 'has expired', away: HALF_AN_HOUR, prepare: endSession, opens: 'BottomTabNavigator', logins: 1 },
  {
    what: 'was ended by a new password',
    away: HALF_AN_HOUR,
    prepare: (email: string) => {
      endSession(email);
      sandbox.control.customer(email).password = 'Nueva1234';
    },
    opens: 'Onboarding',
    logins: 1,
  },
])(
  'after an absence, the right PIN leads to $opens if the session $what',
  async ({ away, prepare, opens, logins }) => {
    const email = 'brasil@zelto.test';
    expect(await openWithPin(email, { name: 'Settings' })).toContain(email);
    sandbox.control.clearRequests();
    prepare(email);
    expect(await beAwayFor(away)).not.toContain(email);
    await typeOnKeypad(PIN);
    expect(getScreenName()).toBe(opens);
    expect(countLogins()).toBe(logins);
  },
);

test('if an outage prevents the check of the session, the PIN screen stays, and the next attempt unlocks', async () => {
  await openWithPin('brasil@zelto.test', { name: 'Settings' });
  sandbox.control.clearRequests();
  sandbox.control.failNext('/api/sso/token/refresh/', 503);
  await beAwayFor(HALF_AN_HOUR);
  expect(await typeOnKeypad(PIN)).toContain('Connection problem. Try again');
  expect([getScreenName(), countLogins()]).toEqual(['LoginPINModal', 0]);
  await typeOnKeypad(PIN);
  expect(getScreenName()).toBe('Settings');
});

test('asks for the password after three wrong PINs in a row, but counts anew after the right one', async () => {
  await openWithPin('brasil@zelto.test', { name: 'Settings' });
  for (const pin of ['111111', '111111', PIN, '111111', '111111']) {
    const isUnlocked = getScreenName() === 'Settings';
    if (isUnlocked) await beAwayFor(FOUR_MINUTES);
    const texts = await typeOnKeypad(pin);
    expect(texts.includes('The PIN is incorrect')).toBe(pin !== PIN);
  }
  expect(await typeOnKeypad('111111')).toContain('We need you to re-enter your credentials');
  await press('Continue');
  expect(getScreenName()).toBe('Onboarding');
});

const getAddressOf = (email: string) => sandbox.getAddress(email, 'ETH', 'polygon').address;

test('warns a customer who is sending coins if a link or a notification changes the receiver while the application is locked', async () => {
  connectPushes();
  await openWithPin('argentina@zelto.test', { name: 'BottomTabNavigator' });
  const [first, second] = [getAddressOf('brasil@zelto.test'), getAddressOf('mexico@zelto.test')];
  expect(await openLink(`zelto://send/crypto/${first}/polygon/ETH/0.01`)).toEqual(
    expect.arrayContaining([first, expect.stringMatching(/^A link filled in these details/)]),
  );
  await beAwayFor(FOUR_MINUTES);
  const locked = await openLink(`zelto://send/crypto/${second}/polygon/ETH/0.01`);
  expect(locked).toContain('Log in with your PIN');
  expect(locked).not.toContain(second);
  expect(await typeOnKeypad(PIN)).toEqual(expect.arrayContaining([second, RECEIVER_CHANGED]));
  // Until the warning has disappeared.
  await wait(10_000);
  expect(await readTexts()).not.toContain(RECEIVER_CHANGED);
  await beAwayFor(FOUR_MINUTES);
  await act(async () => getPushHandlers()?.openLink(`zelto://send/crypto/${first}/polygon/ETH/0.01`));
  expect(await typeOnKeypad(PIN)).toEqual(expect.arrayContaining([first, RECEIVER_CHANGED]));
});

test('shows the result of a transfer after the unlock if it has ended while the application was locked', async () => {
  await openWithPin('argentina@zelto.test', { name: 'BottomTabNavigator' });
  await openLink(`zelto://send/crypto/${getAddressOf('brasil@zelto.test')}/polygon/ETH/0.01`);
  await press('send-confirm-accept');
  const payment = sandbox.control.hold('/api/v3/transactions/', { method: 'POST' });
  const pressed = press('btn-send-confirm');
  await payment.arrived;
  await spendInBackground(FOUR_MINUTES);
  payment.release();
  expect(await pressed).toContain('Log in with your PIN');
  expect(await typeOnKeypad(PIN)).toContain('Transfer in process');
});

test('shows the result of a transfer after the unlock if its response was lost while the application was locked', async () => {
  await openWithPin('trader@zelto.test', { name: 'ZeltoTradeTransfer' });
  await fillInTradeTransfer('BTC', '0,001');
  const path = '/api/v3/balance/internal-movement/';
  const transfer = sandbox.control.hold(path, { processed: true, loss: 'drop' });
  const pressed = press('btn-trade-transfer-screen');
  await transfer.arrived;
  await spendInBackground(FOUR_MINUTES);
  transfer.release();
  await pressed;
  expect(await typeOnKeypad(PIN)).toContain('Successful transfer!');
});

test('requests nothing while the application is locked, and shows received money and a cancelled card after the unlock', async () => {
  const email = 'tarjeta@zelto.test';
  connectPushes();
  const stopAutoRefresh = startAutoRefresh();
  const cardOffer = 'Request your Zelto Card';
  expect(await openWithPin(email, { name: 'BottomTabNavigator' })).not.toContain(cardOffer);
  await beAwayFor(FOUR_MINUTES);
  sandbox.control.receive(email, '123', 'USDT');
  sandbox.control.stopCard(email, 'deleted');
  sandbox.control.clearRequests();
  const pushHandlers = getPushHandlers()?.handlers.FOREGROUND ?? [];
  expect(pushHandlers).not.toEqual([]);
  await act(async () => {
    for (const handle of pushHandlers) handle({ title: 'USDT' }, 'FOREGROUND');
  });
  await readTexts();
  expect(sandbox.control.requests()).toEqual([]);
  const texts = await typeOnKeypad(PIN);
  stopAutoRefresh();
  expect(texts.join()).toMatch(/You received.*≈\s123,00\sUSDT/);
  expect(texts).toContain(cardOffer);
});

test('after a change of the PIN only the new one unlocks the application', async () => {
  await openWithPin('argentina@zelto.test', { name: 'UnlockSettings' });
  await press('btn-unlock-modify-pin');
  await press('modify-your-pin-button');
  await typeOnKeypad('222222');
  expect(await typeOnKeypad('222222')).toContain("You've changed your PIN");
  await waitFor(() => expect(getScreenName()).toBe('UnlockSettings'));
  await beAwayFor(FOUR_MINUTES);
  expect(await typeOnKeypad(PIN)).toContain('The PIN is incorrect');
  await typeOnKeypad('222222');
  expect([getScreenName(), alerts]).toEqual(['UnlockSettings', []]);
});

/** Returns the screen that the next start of the application would open. */
const getFirstScreen = () => store.dispatch(chooseFirstRoute());

test('a new password that is set through the link in an e-mail also removes the PIN', async () => {
  const email = 'argentina@zelto.test';
  await openWithPin(email, { name: 'Settings' });
  await store.dispatch(generateRecoverPassword(email));
  await beAwayFor(FOUR_MINUTES);
  expect(await openLink(sandbox.control.lastMessage(email, 'mail')?.link)).toContain('Create your password');
  for (const field of ['input-password', 'input-repeat-pass']) {
    await type(field, 'Nueva1234');
    await press('btn-next');
  }
  expect([getScreenName(), getFirstScreen()]).toEqual(['Login', 'Onboarding']);
});

test('a logout on the PIN screen ends the session and leaves nothing to unlock on the phone', async () => {
  await openWithPin('argentina@zelto.test', { name: 'Settings' });
  await beAwayFor(FOUR_MINUTES);
  await press('Log out');
  await press('Yes, log out');
  expect([getScreenName(), getFirstScreen()]).toEqual(['Onboarding', 'Onboarding']);
  expect(sandbox.control.requests('/api/sso/logout/')).toMatchObject([{ status: 200 }]);
});

test.each([
  {
    what: 'a logout while the home screen is loading',
    slowUrl: /./,
    // When the customer returns, the home screen loads its data again. Such a short absence needs no PIN.
    start: () => beAwayFor(120_000),
    end: () => logout(),
  },
  {
    what: 'a session that has expired during a transfer',
    slowUrl: /\/api\/v3\/transactions\/$/,
    async start() {
      await openLink(`zelto://send/crypto/${getAddressOf('brasil@zelto.test')}/polygon/ETH/0.01`);
      await press('send-confirm-accept');
      await press('btn-send-confirm');
      expect(sandbox.getSent('/api/v3/transactions/')).toHaveLength(1);
    },
    // Without a full logout, the PIN and the customer's data stay on the phone.
    end: () => logout(false),
  },
])('after $what, the next customer sees nothing of the previous one', async ({ slowUrl, start, end }) => {
  const email = 'argentina@zelto.test';
  await openWithPin(email, { name: 'BottomTabNavigator' });
  const stopAutoRefresh = startAutoRefresh();
  const { fetch } = globalThis;
  // The responses to the slow requests arrive only after the next customer has logged in.
  const nextLogin = Promise.withResolvers<void>();
  const slowConnection = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, options) => {
    const response = await fetch(url, options);
    if (slowUrl.test(String(url))) await nextLogin.promise;
    return response;
  });
  await start();
  slowConnection.mockRestore();
  stopAutoRefresh();
  await act(() => store.dispatch(end()));

  // This customer has no money and no transactions.
  const home = await openWithPin('new@zelto.test', { name: 'BottomTabNavigator' });
  nextLogin.resolve();
  const laterHome = await readTexts();
  // Prices may have changed in the meantime. The amounts of this customer are all 0.
  const withoutPrices = (texts: string[]) => texts.filter((text) => !/[1-9]/.test(text));
  expect(home).toEqual(expect.arrayContaining(['0,00', 'No recent transactions']));
  expect(withoutPrices(laterHome)).toEqual(withoutPrices(home));
  expect(JSON.stringify(store.getState())).not.toContain(email);
});

test('unlocks with the face once that is set up, and asks for the PIN after another face was added', async () => {
  await openWithPin('argentina@zelto.test', { name: 'UnlockSettings' });
  await press('switch-biometrics');
  await press('btn-biometric-configure');
  expect(getScreenName()).toBe('BottomTabNavigator');
  await beAwayFor(FOUR_MINUTES);
  await waitFor(() => expect(getScreenName()).toBe('BottomTabNavigator'));

  // Phones delete what only a face unlocks when another face is added.
  mockKeychain.clear();
  expect((await beAwayFor(FOUR_MINUTES)).at(-1)).toMatch(/have changed. Enter your PIN/);
  await typeOnKeypad(PIN);
  expect(getScreenName()).toBe('BottomTabNavigator');
});

test.each([
  { when: 'after the prompt', delay: 0 },
  // The application checks the session every minute.
  { when: 'while the prompt is open', delay: 60_000 },
])('asks for the face only once if the session turns out to have expired $when', async ({ delay }) => {
  const email = 'argentina@zelto.test';
  await openWithPin(email, { name: 'UnlockSettings' });
  await press('switch-biometrics');
  await press('btn-biometric-configure');
  const { createSignature } = rnBiometrics;
  const scanFace = jest.spyOn(rnBiometrics, 'createSignature').mockImplementation(async (prompt) => {
    await new Promise((resolve) => setTimeout(resolve, delay));
    return createSignature(prompt);
  });
  endSession(email);
  await beAwayFor(HALF_AN_HOUR);
  await wait(delay);
  await waitFor(() => expect(getScreenName()).toBe('BottomTabNavigator'));
  expect(scanFace).toHaveBeenCalledTimes(1);
});

test('asks for the PIN again as soon as the unlock with the face is turned off', async () => {
  await openWithPin('argentina@zelto.test', { name: 'UnlockSettings' });
  await press('switch-biometrics');
  await press('btn-biometric-configure');
  await act(async () => openRoute({ name: 'UnlockSettings' }));
  await press('switch-biometrics');
  expect(await beAwayFor(FOUR_MINUTES)).toContain('Log in with your PIN');
  expect(store.getState().biometry.bioCredentials).toBeNull();
});
