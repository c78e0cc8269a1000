import { fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import '@/i18n/i18n';
import { Keyboard } from './Keyboard';
import { INPUT_NUMBER_KEYS } from './keypadKeys';

const key = (name: string) => screen.getByTestId(`input-keyboard-${name}`, { includeHiddenElements: true });

test('the blank key asks for biometrics if they are enabled, and otherwise does nothing', async () => {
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

test('a long press clears everything on the backspace key and does nothing on other keys', async () => {
  const [onPress, clearAll] = [jest.fn(), jest.fn()];
  await render(<Keyboard onPress={onPress} clearAll={clearAll} />);
  await fireEvent(key('7'), 'longPress');
  expect(clearAll).not.toHaveBeenCalled();
  await fireEvent(key('←'), 'longPress');
  expect(clearAll).toHaveBeenCalledTimes(1);
  expect(onPress).not.toHaveBeenCalled();
});

describe('keys pressed with two thumbs at once', () => {
  afterEach(() => jest.restoreAllMocks());

  const finger = (identifier: string, target: string, locationX = 50, locationY = 25) => ({
    identifier,
    target,
    locationX,
    locationY,
  });
  type Finger = ReturnType<typeof finger>;
  const touch = (name: 'touchStart' | 'touchEnd', changed: Finger, down: Finger[]) =>
    fireEvent(key(changed.target), name, { nativeEvent: { touches: down, changedTouches: [changed] } });

  async function keypad() {
    const typedKeys: string[] = [];
    await render(<Keyboard onPress={(pressed) => typedKeys.push(pressed)} />);
    const layout = { width: 300, height: 200 };
    await fireEvent(key('1').parent as never, 'layout', { nativeEvent: { layout } });
    return typedKeys;
  }

  test('are typed on iOS, which reports a press for the first key only', async () => {
    const typedKeys = await keypad();
    const [left, right, again] = [finger('a', '1'), finger('b', '3'), finger('c', '1')];
    await touch('touchStart', left, [left]);
    await touch('touchStart', right, [left, right]);
    await fireEvent.press(key('1'));
    await touch('touchEnd', left, [right]);
    await touch('touchStart', again, [right, again]);
    await touch('touchEnd', right, [again]);
    await touch('touchEnd', again, []);
    await fireEvent.press(key('1'));
    expect(typedKeys).toEqual(['1', '3', '1']);
  });

  test('are typed on Android, which sends both touches to the first key and reports the press last', async () => {
    jest.replaceProperty(Platform, 'OS', 'android');
    const typedKeys = await keypad();
    const [left, right] = [finger('a', '4'), finger('b', '4', 250, -25)];
    await touch('touchStart', left, [left]);
    await touch('touchStart', right, [left, right]);
    await touch('touchEnd', left, [right]);
    await touch('touchEnd', right, []);
    await fireEvent.press(key('4'));
    expect(typedKeys).toEqual(['4', '3']);
  });
});
