import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { endpoints } from '@/api/endpoints';
import { answeringTimers, testSandbox } from '@/api/testing/testSandbox';
import { getPushHandlers, type PushKind, type PushPayload } from '@/app/services/pushEvents';
import { subscribeToEvent } from '@/app/shared/events';
import { navigationRef } from '@/app/shared/navigation';
import { setLogged, setShortActivationApproved } from '@/store/appActions';
import { loginConstants } from '@/store/constants/loginConstants';
import type { AppAction } from '@/store/slice';
import { store } from '@/store/store';
import { connectPushes } from './pushHandlers';

const sandbox = testSandbox();
const Nothing = () => null;
const Stack = createNativeStackNavigator();

beforeAll(connectPushes);
beforeEach(() => {
  jest.useFakeTimers(answeringTimers);
});
afterEach(() => {
  jest.useRealTimers();
});

const receive = (payload: PushPayload, kind: PushKind = 'FOREGROUND') =>
  act(async () => {
    await Promise.all((getPushHandlers()?.handlers[kind] ?? []).map((handle) => handle(payload, kind)));
  });

test.each([
  ['TwoFactorScreen', ['123456']],
  ['LoginPIN', []],
])('when a push brings a code on the screen %s, the login sends the codes %j', async (screen, codes) => {
  sandbox.control.failNext(endpoints.loginUrl, 400);
  const data = { username: 'argentina@zelto.test', password: 'Zelto1234' };
  store.dispatch(setLogged(false));
  store.dispatch({ type: loginConstants.REQUEST, payload: { data } });
  store.dispatch({ type: loginConstants.FAILURE_GET, payload: { needsOTP: true } } as AppAction);
  store.dispatch({
    type: loginConstants.SET_METHOD,
    payload: { needsOTP: true, selectedMethod: { method: 'push' } },
  } as AppAction);
  await render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator initialRouteName={screen}>
        {['LoginPIN', 'TwoFactorScreen'].map((name) => (
          <Stack.Screen key={name} name={name} component={Nothing} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await receive({ token: '123456' });
  const sent = sandbox.control.requests(endpoints.loginUrl);
  expect(sent.map(({ body }) => (body as { otp: string }).otp)).toEqual(codes);
});

test.each(['FOREGROUND', 'BACKGROUND'] as const)(
  'a %s message approves the short validation',
  async (kind) => {
    store.dispatch(setShortActivationApproved(false));
    await receive({ action: 'VALIDATION_FIFTEEN_DAYS_PUSH_ACTION' }, kind);
    expect(store.getState().app.shortValidationFifteenDays).toBe(true);
  },
);

test('reports a message to the screens at once, and a code again two seconds later', async () => {
  const heard: boolean[] = [];
  const subscription = subscribeToEvent('Pushs', ({ retry }) => heard.push(retry));
  await receive({ title: 'Bitcoin is moving' });
  await receive({ token: '' });
  expect(heard).toEqual([false, false]);
  jest.advanceTimersByTime(2_000);
  expect(heard).toEqual([false, false, true]);
  subscription.unsubscribe();
});
