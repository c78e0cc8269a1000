import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactElement, useState } from 'react';
import { States, TransactionButton } from './TransactionButton';

const Stack = createNativeStackNavigator();
const onFinish = jest.fn();

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  onFinish.mockClear();
});

const open = (button: ReactElement) =>
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Payment">{() => button}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );

async function pay(onPress: () => Promise<States | 'unsent' | undefined>, taps = 1) {
  await open(<TransactionButton text="Pay" onPress={onPress} onFinish={onFinish} />);
  const { onClick } = screen.getByRole('button', { name: 'Pay' }).props;
  await act(async () => {
    for (let tap = 0; tap < taps; tap += 1) onClick({});
  });
}

test('a double tap pays only once', async () => {
  const onPress = jest.fn(() => new Promise<States>(() => undefined));
  await pay(onPress, 2);
  expect(onPress).toHaveBeenCalledTimes(1);
});

test.each<[string, () => Promise<States | undefined>, States | undefined]>([
  ['a refusal', async () => States.CAN, States.CAN],
  ['a pending payment', async () => States.PRO, States.PRO],
  ['an unknown outcome', async () => undefined, undefined],
  ['a rejected promise', () => Promise.reject(new Error('no answer')), States.CAN],
])('%s is reported at once, and the button stays disabled', async (_name, onPress, outcome) => {
  const onPressMock = jest.fn(onPress);
  await pay(onPressMock);
  expect(onFinish.mock.calls).toEqual([[outcome]]);
  await fireEvent.press(screen.getByText('Pay'));
  expect(onPressMock).toHaveBeenCalledTimes(1);
});

test('the button can be pressed again if the payment was never sent', async () => {
  const onPress = jest.fn(async () => 'unsent' as const);
  await pay(onPress);
  await fireEvent.press(screen.getByText('Pay'));
  expect(onPress).toHaveBeenCalledTimes(2);
  expect(onFinish).not.toHaveBeenCalled();
});

function Payment() {
  const [id, setId] = useState<number>();
  const onPress = async () => {
    setId(7);
    return States.PRO;
  };
  return <TransactionButton text="Pay" onPress={onPress} onFinish={() => onFinish(id)} />;
}

test('onFinish sees the state that onPress has set', async () => {
  await open(<Payment />);
  await fireEvent.press(screen.getByText('Pay'));
  expect(onFinish.mock.calls).toEqual([[7]]);
});

test('a success is reported once, after its animation', async () => {
  await pay(async () => States.COM);
  await act(async () => jest.advanceTimersByTime(1900));
  expect(onFinish).not.toHaveBeenCalled();
  await act(async () => jest.advanceTimersByTime(5000));
  expect(onFinish.mock.calls).toEqual([[States.COM]]);
});
