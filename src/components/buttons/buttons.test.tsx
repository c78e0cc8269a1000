import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Button, type ButtonProps } from './Button';

test.each<[ButtonProps, string]>([
  [{ text: 'Send' }, 'btn-Send'],
  [{ text: 'Send', testID: 'send-now' }, 'btn-send-now'],
  [{ text: 'Send', testID: 'send-now', id: 'btn-toggle-see' }, 'btn-toggle-see'],
])('%j has the test id %s', async (props, id) => {
  await render(<Button {...props} />);
  expect(screen.getByTestId(id)).toBeOnTheScreen();
});

test('a double tap calls onPress only once, even if the button is rendered again in between', async () => {
  jest.useFakeTimers();
  const onPress = jest.fn();
  const { rerender } = await render(<Button text="Pay" onPress={onPress} />);
  const press = () => fireEvent.press(screen.getByTestId('btn-Pay'));
  await press();
  await rerender(<Button text="Pay" small onPress={() => onPress()} />);
  await press();
  expect(onPress).toHaveBeenCalledTimes(1);
  await act(async () => jest.advanceTimersByTime(1100));
  await press();
  expect(onPress).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test.each<ButtonProps>([{ disabled: true }, { loading: true }])(
  'a button with %j ignores presses',
  async (state) => {
    const onPress = jest.fn();
    await render(<Button text="Pay" onPress={onPress} {...state} />);
    await fireEvent.press(screen.getByTestId('btn-Pay'));
    expect(onPress).not.toHaveBeenCalled();
  },
);
