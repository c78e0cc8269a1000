import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { States, TransactionButton } from './TransactionButton';

const Stack = createNativeStackNavigator();
const onFinish = jest.fn();

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  onFinish.mockClear();
});

async function pay(onPress: () => Promise<States | undefined>, taps = 1) {
  await render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Payment">
          {() => <TransactionButton text="Pay" onPress={onPress} onFinish={onFinish} />}
        </Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const { onClick } = screen.getByRole('button', { name: 'Pay' }).props;
  await act(async () => {
    for (let tap = 0; tap < taps; tap += 1) onClick({});
  });
}

test('two taps in one moment pay once', async () => {
  const onPress = jest.fn(() => new Promise<States>(() => undefined));
  await pay(onPress, 2);
  expect(onPress).toHaveBeenCalledTimes(1);
});

test.each<[string, () => Promise<States | undefined>, States | undefined]>([
  ['a refusal', async () => States.CAN, States.CAN],
  ['a payment under way', async () => States.PRO, States.PRO],
  ['an unknown outcome', async () => undefined, undefined],
  ['a failure that nobody caught', () => Promise.reject(new Error('no answer')), States.CAN],
])('%s is told at once, and the button stays dead', async (_name, onPress, outcome) => {
  const asked = jest.fn(onPress);
  await pay(asked);
  expect(onFinish.mock.calls).toEqual([[outcome]]);
  await fireEvent.press(screen.getByText('Pay'));
  expect(asked).toHaveBeenCalledTimes(1);
});

test('a success is told after its animation, once', async () => {
  await pay(async () => States.COM);
  await act(async () => jest.advanceTimersByTime(1900));
  expect(onFinish).not.toHaveBeenCalled();
  await act(async () => jest.advanceTimersByTime(5000));
  expect(onFinish.mock.calls).toEqual([[States.COM]]);
});
