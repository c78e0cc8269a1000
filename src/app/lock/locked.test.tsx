import { act } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { connectPushes } from '@/app/pushes/pushHandlers';
import { getPushHandlers } from '@/app/services/pushEvents';
import { type KnownDestination, openRoute } from '@/app/shared/navigation';
import { saveData, setCredentials } from '@/app/shared/unlock';
import { chooseFirstRoute } from '@/app/startup/firstRoute';
import { startAutoRefresh } from '@/app/startup/startAutoRefresh';
import { store } from '@/store/store';
import { beAwayFor, getScreenName, openLink, press, readTexts, type, typeOnKeypad } from '@/testing/customer';
import { alerts, changeAppState, sleep, waitFor } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { loginAction } from '@/v3/modules/auth/services/loginActions';
import { generateRecoverPassword } from '@/v3/modules/auth/services/passwordActions';
import { createAddress } from '../../../sandbox/world/addresses';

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

const PIN = '123456';
const FOUR_MINUTES = 240_000;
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
  {
    what: "can't be checked because of an outage",
    away: HALF_AN_HOUR,
    prepare: () => sandbox.control.failNext('/api/sso/token/refresh/', 503),
    opens: 'LoginPINModal',
    logins: 0,
  },
])(
  'after an absence, the right PIN leads to $opens if the session $what',
  async ({ away, prepare, opens, logins }) => {
    const email = 'brasil@zelto.test';
    await openWithPin(email, { name: 'Settings' });
    sandbox.control.clearRequests();
    prepare(email);
    expect(await beAwayFor(away)).not.toContain(email);
    await typeOnKeypad(PIN);
    expect(getScreenName()).toBe(opens);
    expect(sandbox.control.requests('/authentication/login/')).toHaveLength(logins);
    if (opens !== 'LoginPINModal') return;
    expect(await readTexts()).toContain('Connection problem. Try again');
    await typeOnKeypad(PIN);
    expect(getScreenName()).toBe('Settings');
  },
);

test('the right PIN gives new tries, and the third wrong one in a row leaves only the password', async () => {
  await openWithPin('brasil@zelto.test', { name: 'Settings' });
  for (const pin of ['111111', '111111', PIN, '111111', '111111']) {
    if (getScreenName() === 'Settings') await beAwayFor(FOUR_MINUTES);
    const texts = await typeOnKeypad(pin);
    expect(texts.includes('The PIN is incorrect')).toBe(pin !== PIN);
  }
  expect(await typeOnKeypad('111111')).toContain('We need you to re-enter your credentials');
  await press('Continue');
  expect(getScreenName()).toBe('Onboarding');
});

const addressOf = (email: string) => {
  const { control } = sandbox;
  return createAddress(control.customer(email), 'ETH', 'polygon', control.world).address ?? '';
};

test('warns a customer who is sending coins if a link has changed the receiver while the application was locked', async () => {
  await openWithPin('argentina@zelto.test', { name: 'BottomTabNavigator' });
  const [first, second] = [addressOf('brasil@zelto.test'), addressOf('mexico@zelto.test')];
  expect(await openLink(`zelto://send/crypto/${first}/polygon/ETH/0.01`)).toContain(first);
  await beAwayFor(FOUR_MINUTES);
  const locked = await openLink(`zelto://send/crypto/${second}/polygon/ETH/0.01`);
  expect(locked).toContain('Log in with your PIN');
  expect(locked).not.toContain(second);
  const texts = await typeOnKeypad(PIN);
  expect(texts).toContain(second);
  expect(texts).toContain(
    "The recipient's details have changed. Check who gets the money and confirm again.",
  );
});

test('shows the result of a transfer after the unlock if it has ended while the application was locked', async () => {
  await openWithPin('argentina@zelto.test', { name: 'BottomTabNavigator' });
  await openLink(`zelto://send/crypto/${addressOf('brasil@zelto.test')}/polygon/ETH/0.01`);
  await press('send-confirm-accept');
  const payment = sandbox.control.hold('/api/v3/transactions/', { method: 'POST' });
  const pressed = press('btn-send-confirm');
  await payment.arrived;
  await changeAppState('background');
  sleep(FOUR_MINUTES);
  await changeAppState('active');
  payment.release();
  expect(await pressed).toContain('Log in with your PIN');
  expect(await typeOnKeypad(PIN)).toContain('Transfer in process');
});

test('says after the unlock that a transfer was made if that became known while the application was locked', async () => {
  await openWithPin('trader@zelto.test', { name: 'ZeltoTradeTransfer' });
  await press('transfer-currency');
  await press('BTC');
  await press('change-currency-button');
  await type('transfer-amount', '0,001');
  const path = '/api/v3/balance/internal-movement/';
  const transfer = sandbox.control.hold(path, { processed: true, loss: 'drop' });
  const pressed = press('btn-trade-transfer-screen');
  await transfer.arrived;
  await changeAppState('background');
  sleep(FOUR_MINUTES);
  await changeAppState('active');
  transfer.release();
  await pressed;
  expect(await typeOnKeypad(PIN)).toContain('Successful transfer!');
});

test('money received and a card cancelled while the application was locked are requested and shown after the unlock', async () => {
  const email = 'tarjeta@zelto.test';
  connectPushes();
  const stopAutoRefresh = startAutoRefresh();
  const cardOffer = 'Request your Zelto Card';
  expect(await openWithPin(email, { name: 'BottomTabNavigator' })).not.toContain(cardOffer);
  await beAwayFor(FOUR_MINUTES);
  sandbox.control.receive(email, '123', 'USDT');
  sandbox.control.stopCard(email, 'deleted');
  sandbox.control.clearRequests();
  await act(async () => {
    for (const handle of getPushHandlers()?.handlers.FOREGROUND ?? [])
      handle({ title: 'USDT' }, 'FOREGROUND');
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

test('a new password from the link in an e-mail also removes the PIN, which still unlocks the old one', async () => {
  const email = 'argentina@zelto.test';
  await openWithPin(email, { name: 'Settings' });
  await store.dispatch(generateRecoverPassword(email));
  await beAwayFor(FOUR_MINUTES);
  expect(await openLink(sandbox.control.lastMessage(email, 'mail')?.link)).toContain('Create your password');
  for (const field of ['input-password', 'input-repeat-pass']) {
    await type(field, 'Nueva1234');
    await press('btn-next');
  }
  expect([getScreenName(), store.dispatch(chooseFirstRoute())]).toEqual(['Login', 'Onboarding']);
});

test('a logout on the PIN screen ends the session and leaves nothing to unlock on the phone', async () => {
  await openWithPin('argentina@zelto.test', { name: 'Settings' });
  await beAwayFor(FOUR_MINUTES);
  await press('Log out');
  await press('Yes, log out');
  expect([getScreenName(), store.dispatch(chooseFirstRoute())]).toEqual(['Onboarding', 'Onboarding']);
  expect(sandbox.control.requests('/api/sso/logout/')).toMatchObject([{ status: 200 }]);
});

test('unlocks with the face once that is set up, and asks for the PIN after another face was added', async () => {
  await openWithPin('argentina@zelto.test', { name: 'UnlockSettings' });
  await press('switch-biometrics');
  await press('btn-biometric-configure');
  expect(getScreenName()).toBe('BottomTabNavigator');
  await beAwayFor(FOUR_MINUTES);
  await waitFor(() => expect(getScreenName()).toBe('BottomTabNavigator'));

  mockKeychain.clear();
  expect((await beAwayFor(FOUR_MINUTES)).at(-1)).toMatch(/have changed. Enter your PIN/);
  await typeOnKeypad(PIN);
  expect(getScreenName()).toBe('BottomTabNavigator');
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
