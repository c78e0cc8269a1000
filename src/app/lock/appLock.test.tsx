import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { enterHome } from '@/app/shared/enterHome';
import { navigationRef } from '@/app/shared/navigation';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import { resetBiometry, setCredentials } from '@/app/shared/unlock';
import { setAskingPermission, setChallenge } from '@/store/appActions';
import { store } from '@/store/store';
import {
  getUnseenResult,
  isUnlockPending,
  LOCK_AFTER,
  lockAfterInactivity,
  useIsPrivacyCoverShown,
} from './appLock';

const Nothing = () => null;
const Stack = createNativeStackNavigator();
const PRIVATE = ['Home', 'SwapResult', 'BottomTabNavigator'];
const PUBLIC = [
  'LoginPIN',
  'LoginPINModal',
  'TwoFactorScreen',
  'VerifyEmailCode',
  'CheckDevice',
  'HomeLoader',
];

let change: (state: AppStateStatus) => void = () => undefined;

beforeAll(() => {
  jest.useFakeTimers();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    change = listener as typeof change;
    return { remove: () => undefined };
  });
  lockAfterInactivity();
});
beforeEach(() => {
  store.dispatch(setCredentials({ username: 'ana', password: 'x' }, '123456'));
  store.dispatch(setAskingPermission(false));
  store.dispatch(setChallenge(false));
});

const open = (stack: string[]) =>
  render(
    <NavigationContainer ref={navigationRef} initialState={{ routes: stack.map((name) => ({ name })) }}>
      <Stack.Navigator>
        {[...PRIVATE, ...PUBLIC].map((name) => (
          <Stack.Screen key={name} name={name} component={Nothing} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

/**
 * Puts the application into the background and returns to it after `away` milliseconds. `wayBack` lists the
 * states that the platform reports on the return.
 */
async function leaveFor(away: number, wayBack: AppStateStatus[] = ['active']) {
  await act(async () => {
    change('inactive');
    change('background');
  });
  jest.setSystemTime(Date.now() + away);
  await act(async () => wayBack.forEach(change));
}

test('asks for the PIN only after more than three minutes away', async () => {
  await open(['Home']);
  await leaveFor(LOCK_AFTER);
  expect([stack(), isUnlockPending(), store.getState().app.challenge]).toEqual([['Home'], false, false]);

  await leaveFor(LOCK_AFTER + 1);
  expect([stack(), isUnlockPending(), store.getState().app.challenge]).toEqual([
    ['Home', 'LoginPINModal'],
    true,
    true,
  ]);
});

test('returns the result of a payment that has ended behind the PIN screen, unless the customer has seen it', async () => {
  createScreenGroup({
    key: 'SWAP_SCREENS_GROUP_KEY',
    screens: [
      {
        name: 'Swap',
        resultScreens: ['SwapResult'],
        component: lazyScreen(async () => ({ default: Nothing })),
      },
    ],
  });
  const result = { name: 'SwapResult', params: { id: '7' } };
  await open(['Home']);
  await leaveFor(LOCK_AFTER + 1);
  const [home, pin] = navigationRef.getRootState()?.routes ?? [];
  await act(async () => navigationRef.reset({ index: 2, routes: [home, result, pin] } as never));
  await leaveFor(1_000);
  expect(getUnseenResult()).toEqual(result);

  // The customer has seen the result before the lock appeared.
  await act(async () => navigationRef.reset({ index: 1, routes: [home, result] } as never));
  expect(getUnseenResult()).toBeUndefined();
  await leaveFor(LOCK_AFTER + 1);
  expect(stack()).toEqual(['Home', 'SwapResult', 'LoginPINModal']);
  expect(getUnseenResult()).toBeUndefined();
});

test('after a long absence, closes the code screens that lie over the PIN screen', async () => {
  const asked = ['LoginPIN', 'TwoFactorScreen', 'VerifyEmailCode', 'HomeLoader'];
  await open(asked);
  await leaveFor(LOCK_AFTER);
  expect(stack()).toEqual(asked);
  await leaveFor(3_600_000);
  expect(stack()).toEqual(['LoginPIN']);
});

test('going home from the screen of an old e-mail link keeps the screens below it and asks for no extra PIN', async () => {
  connectRoutes((name) => ({ component: Nothing, access: PRIVATE.includes(name) ? 'signedIn' : 'everyone' }));
  const beneath = ['BottomTabNavigator', 'SwapResult'];
  await open([...beneath, 'CheckDevice']);
  await act(async () => enterHome());
  expect(stack()).toEqual(beneath);

  await open([...beneath, 'CheckDevice']);
  await act(async () => change('background'));
  await act(async () => enterHome());
  await act(async () => change('active'));
  expect([stack(), isUnlockPending()]).toEqual([beneath, false]);

  await open([...beneath, 'CheckDevice']);
  await leaveFor(LOCK_AFTER + 1);
  await act(async () => enterHome());
  expect(stack()).toEqual([...beneath, 'LoginPINModal']);
});

test('covers the screens if the PIN is accepted while the application is in the background', async () => {
  await open(['Home', 'LoginPINModal']);
  const { result } = await renderHook(useIsPrivacyCoverShown);
  await act(async () => change('background'));
  await act(async () => navigationRef.goBack());
  expect(result.current).toBe(true);
  await act(async () => change('active'));
  expect(result.current).toBe(false);
});

test('locks the application if the clock was set back meanwhile', async () => {
  await open(['Home']);
  await leaveFor(-3_600_000);
  expect(stack()).toEqual(['Home', 'LoginPINModal']);

  // The clock is set back to one minute after the customer left, although an hour has passed.
  await open(['Home']);
  await act(async () => change('background'));
  const now = Date.now();
  jest.advanceTimersByTime(3_600_000);
  jest.setSystemTime(now + 60_000);
  await act(async () => change('active'));
  expect(stack()).toEqual(['Home', 'LoginPINModal']);
});

test('the lock applies even before the application is active again', async () => {
  await open(['Home']);
  await leaveFor(LOCK_AFTER + 1, []);
  expect(isUnlockPending()).toBe(true);
  await act(async () => change('active'));
  expect(isUnlockPending()).toBe(true);
});

test.each([
  ['the platform reports "inactive" on the return', ['Home'], true, () => undefined],
  [
    'the application had opened a system dialog',
    ['Home'],
    false,
    () => store.dispatch(setAskingPermission(true)),
  ],
  ['no login is stored', ['Home'], false, () => store.dispatch(resetBiometry())],
  ['the PIN is already being asked for', ['LoginPIN'], false, () => undefined],
])(
  'after ten minutes away, when %s and the screens %j are open, the PIN screen opens: %s',
  async (_case, before, locks, prepare) => {
    prepare();
    await open(before);
    await leaveFor(600_000, ['inactive', 'active']);
    expect(stack()).toEqual(locks ? [...before, 'LoginPINModal'] : before);
  },
);

test('locks the application after an hour even if a system dialog was open', async () => {
  store.dispatch(setAskingPermission(true));
  await open(['Home']);
  await leaveFor(3_600_000);
  expect(stack()).toEqual(['Home', 'LoginPINModal']);
});

test('a system dialog without a result prevents the lock for one absence only', async () => {
  store.dispatch(setAskingPermission(true));
  await open(['Home']);
  await leaveFor(600_000);
  expect(stack()).toEqual(['Home']);
  await leaveFor(600_000);
  expect(stack()).toEqual(['Home', 'LoginPINModal']);
});

test('after a short absence, the application stays locked even if a public screen has replaced the PIN screen', async () => {
  store.dispatch(setChallenge(true));
  await open(['Home']);
  await leaveFor(1_000);
  expect(store.getState().app.challenge).toBe(true);

  await act(async () => {
    change('inactive');
    // The fingerprint was accepted.
    store.dispatch(setChallenge(false));
    change('active');
  });
  expect(store.getState().app.challenge).toBe(false);
});
