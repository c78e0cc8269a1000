import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen, userEvent } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { connectAnalytics } from '@/app/shared/analytics';
import { getRootRoutes, navigationRef, openRoute } from '@/app/shared/navigation';
import { saveData } from '@/app/shared/unlock';
import { decryptText } from '@/platform/passphraseCipher';
import { loginConstants } from '@/store/constants/loginConstants';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import { PINCodeRepeat } from './PINCodeRepeat';
import TypeConfirmNewPin from './TypeConfirmNewPin';

const Stack = createNativeStackNavigator();
const Nothing = () => null;
const credentials = { username: 'ana@mail.test', password: 'Secreta1' };
const track = jest.fn(async () => undefined);
const onPressNext = jest.fn();

const FirstRepeat = () => <PINCodeRepeat onPressNext={onPressNext} onPressBack={jest.fn()} firstMount />;

beforeEach(() => {
  jest.clearAllMocks();
  const nothing = async () => undefined;
  connectAnalytics({ track, screen: nothing, identify: nothing, forget: nothing });
  store.dispatch({ type: loginConstants.REQUEST, payload: { data: credentials } });
  store.dispatch(saveData({ pin: '123456' }));
});

async function open(Screen: ComponentType) {
  await renderScreen(Screen);
}
async function press(keys: string) {
  for (const key of keys) await userEvent.press(screen.getByTestId(`input-keyboard-${key}`));
}
const typed = () => screen.getByRole('progressbar').props['aria-valuenow'];

const repetitions = { 'the first PIN': FirstRepeat, 'a new PIN': TypeConfirmNewPin };

test.each([
  { pin: 'the first PIN', keys: '7', digits: 1, isCounted: true },
  { pin: 'the first PIN', keys: '←', digits: 5, isCounted: false },
  { pin: 'a new PIN', keys: '7', digits: 0, isCounted: false },
  { pin: 'a new PIN', keys: '←', digits: 0, isCounted: false },
] as const)(
  'after a wrong repetition of $pin, the key $keys leaves $digits digits',
  async ({ pin, keys, digits, isCounted }) => {
    await open(repetitions[pin]);
    await press('123455');
    expect(screen.getByRole('alert')).toHaveTextContent(/error/);
    await press(keys);
    expect(screen.getByRole('alert')).not.toHaveTextContent(/error/);
    expect(typed()).toBe(digits);
    expect(track.mock.calls).toHaveLength(isCounted ? 1 : 0);
  },
);

test('goes on to the next step when the first PIN is repeated correctly', async () => {
  await open(FirstRepeat);
  await press('123456');
  expect(onPressNext).toHaveBeenCalledTimes(1);
});

test('unlocks the login with the changed PIN, and closes only the screens of the PIN change', async () => {
  jest.useFakeTimers();
  const routes = ['UnlockSettings', 'ModifyPin', 'TypeNewPin', 'TypeConfirmNewPin'].map((name) => ({ name }));
  await render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef} initialState={{ routes }}>
        <Stack.Navigator>
          {[...routes, { name: 'ActivityClass' }].map(({ name }) => (
            <Stack.Screen
              key={name}
              name={name}
              component={name === 'TypeConfirmNewPin' ? TypeConfirmNewPin : Nothing}
            />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await press('123456');
  const { credentials: sealed } = store.getState().biometry;
  expect(decryptText(sealed ?? '', '123456')).toBe(JSON.stringify(credentials));
  await act(async () => openRoute({ name: 'ActivityClass' as string }));
  await act(async () => jest.advanceTimersByTime(2_000));
  expect(getRootRoutes()?.map(({ name }) => name)).toEqual(['UnlockSettings', 'ActivityClass']);
  jest.useRealTimers();
});
