import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { lockAfterInactivity } from '@/app/lock/appLock';
import { keepLockOnTop } from '@/app/lock/keepLockOnTop';
import { navigationRef } from '@/app/shared/navigation';
import { showLockToast } from '@/app/shared/toast';
import { setCredentials } from '@/app/shared/unlock';
import { setChallenge } from '@/store/appActions';
import { store } from '@/store/store';
import { loginAction } from '@/v3/modules/auth/services/loginActions';
import { logout } from '@/v3/modules/auth/services/logout';
import { unlockWithCredentials } from './unlock';

const sandbox = testSandbox();
const Stack = createNativeStackNavigator();
const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name);
let change: (state: AppStateStatus) => void = () => undefined;

beforeAll(() => {
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    change = listener as typeof change;
    return { remove: () => undefined };
  });
  lockAfterInactivity();
});

const open = (routes: string[]) =>
  render(
    <NavigationContainer ref={navigationRef} initialState={{ routes: routes.map((name) => ({ name })) }}>
      <Stack.Navigator UNSTABLE_router={keepLockOnTop}>
        {[
          'LoginPIN',
          'Onboarding',
          'HomeLoader',
          'VerifyDevice',
          'Home',
          'LoginPINModal',
          'FreezeAccount',
        ].map((name) => (
          <Stack.Screen key={name} name={name}>
            {() => null}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );

async function beAwayForAnHour() {
  change('background');
  const later = Date.now() + 3_600_000;
  const clock = jest.spyOn(Date, 'now').mockReturnValue(later);
  await act(async () => change('active'));
  clock.mockRestore();
}

test.each([
  ['the renewal of a session', 'argentina@zelto.test', '/api/sso/token/refresh/', ['HomeLoader']],
  ['a new login', 'argentina@zelto.test', '/auth/authentication/login/', ['HomeLoader']],
  [
    'a new login that needs a link from an e-mail',
    'link@zelto.test',
    '/auth/authentication/login/',
    ['LoginPIN', 'VerifyDevice'],
  ],
])(
  'a correct PIN is ignored if the response to %s comes an hour later, but the next PIN is accepted',
  async (_what, username, path, opened) => {
    const credentials = { username, password: 'Zelto1234' };
    sandbox.control.setTokenLifetimes({ access: 30 });
    if (path.endsWith('refresh/')) await store.dispatch(loginAction(credentials));
    sandbox.control.setTokenLifetimes({ access: 600 });
    store.dispatch(setCredentials(credentials, '123456'));
    store.dispatch(setChallenge(true));
    await open(['LoginPIN']);

    const answer = sandbox.control.hold(path);
    const opening = unlockWithCredentials(credentials, false);
    await answer.arrived;
    await beAwayForAnHour();
    answer.release();
    await act(() => opening);
    expect([stack(), store.getState().app.challenge]).toEqual([['LoginPIN'], true]);

    await act(() => unlockWithCredentials(credentials, false));
    expect(stack()).toEqual(opened);
  },
);

test.each([
  ['stays open after the unlock', () => undefined, ['Home', 'FreezeAccount'], true],
  [
    'can log out, which the unlock does not undo',
    () => store.dispatch(logout()),
    ['Home', 'LoginPINModal', 'FreezeAccount'],
    false,
  ],
])(
  'a screen opened by an e-mail link while the unlock awaits its response %s',
  async (_what, press, left, isLogged) => {
    const credentials = { username: 'argentina@zelto.test', password: 'Zelto1234' };
    sandbox.control.setTokenLifetimes({ access: 30 });
    await store.dispatch(loginAction(credentials));
    store.dispatch(setCredentials(credentials, '123456'));
    store.dispatch(setChallenge(true));
    await open(['Home', 'LoginPINModal']);

    const answer = sandbox.control.hold('/api/sso/token/refresh/');
    const opening = unlockWithCredentials(credentials, true);
    await answer.arrived;
    await act(async () => navigationRef.dispatch(StackActions.push('FreezeAccount')));
    await act(async () => press());
    answer.release();
    await act(() => opening);
    expect([stack(), store.getState().app.logged]).toEqual([left, isLogged]);
  },
);

test.each([
  ['an outage', 500, '<h1>Server Error (500)</h1>', 'LoginPIN'],
  ['a refusal without a reason', 400, {}, 'LoginPIN'],
  ['a refusal by a gateway', 403, { message: 'Forbidden' }, 'LoginPIN'],
  ['a refusal with a reason', 400, { detail: 'Not today' }, 'Onboarding'],
])('%s of the new login by PIN (%i %j) leads to %s', async (_what, status, body, route) => {
  await open(['LoginPIN']);
  sandbox.control.failNext('/auth/authentication/login/', status, body);
  await act(() => unlockWithCredentials({ username: 'argentina@zelto.test', password: 'Zelto1234' }, false));
  expect([stack(), store.getState().toast_norvela.showToast]).toEqual([[route], true]);
});

test('a new login by PIN hides the message that the session has expired', async () => {
  store.dispatch(setChallenge(true));
  await open(['LoginPIN']);
  showLockToast('Your session has expired. Please log in again.');
  await act(() => unlockWithCredentials({ username: 'argentina@zelto.test', password: 'Zelto1234' }, false));
  expect([stack(), store.getState().toast_norvela.showToast]).toEqual([['HomeLoader'], false]);
});
