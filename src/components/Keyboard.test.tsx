import { fireEvent, render, screen } from '@testing-library/react-native';
import { Keyboard } from './Keyboard';
import { INPUT_NUMBER_KEYS } from './keypadKeys';

const key = (name: string) => screen.getByTestId(`input-keyboard-${name}`, { includeHiddenElements: true });

test('the blank key is the biometric one, and only where biometry is on', async () => {
  const [onPress, onBiometricPress] = [jest.fn(), jest.fn()];
  const handlers = { keys: INPUT_NUMBER_KEYS, onPress, onBiometricPress };
  const { rerender } = await render(<Keyboard {...handlers} />);
  await fireEvent.press(key(' '));
  expect(onBiometricPress).not.toHaveBeenCalled();

  await rerender(<Keyboard {...handlers} biometric />);
  await fireEvent.press(key(' '));
  expect(onBiometricPress).toHaveBeenCalledTimes(1);
  expect(onPress).not.toHaveBeenCalled();
});

test('holding clears everything on the backspace and does nothing elsewhere', async () => {
  const [onPress, clearAll] = [jest.fn(), jest.fn()];
  await render(<Keyboard onPress={onPress} clearAll={clearAll} />);
  await fireEvent(key('7'), 'longPress');
  expect(clearAll).not.toHaveBeenCalled();
  await fireEvent(key('←'), 'longPress');
  expect(clearAll).toHaveBeenCalledTimes(1);
  expect(onPress).not.toHaveBeenCalled();
});
