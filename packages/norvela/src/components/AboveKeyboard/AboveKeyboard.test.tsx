import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Keyboard, Text } from 'react-native';
import { BottomSheet } from '../BottomSheet/BottomSheet';
import { AboveKeyboard } from './AboveKeyboard';

const WINDOW = 812;
const KEYBOARD = 300;
const move = (name: string, height: number) =>
  act(() =>
    DeviceEventEmitter.emit(name, {
      duration: 0,
      endCoordinates: { screenX: 0, screenY: WINDOW - height, width: 375, height },
    }),
  );

/** Returns the sum of the bottom paddings of all views around the text. */
function roomBelow(text: string): number {
  let room = 0;
  for (let box = screen.getByText(text).parent; box; box = box.parent) {
    const style = [box.props.style].flat(9).filter(Boolean);
    room += Object.assign({}, ...style).paddingBottom ?? 0;
  }
  return room;
}

const app = (isSheetOpen: boolean) => (
  <>
    <AboveKeyboard>
      <Text>screen</Text>
    </AboveKeyboard>
    <AboveKeyboard below={80}>
      <Text>above tabs</Text>
    </AboveKeyboard>
    <AboveKeyboard isFocused={false}>
      <Text>left screen</Text>
    </AboveKeyboard>
    <BottomSheet show={isSheetOpen} onClose={() => undefined}>
      <Text>sheet</Text>
    </BottomSheet>
  </>
);

it('keeps the screen or bottom sheet in front above the keyboard, and changes nothing else', async () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const animate = jest.spyOn(Keyboard, 'scheduleLayoutAnimation');
  const view = await render(app(false));
  await move('keyboardWillShow', KEYBOARD);
  expect(animate).toHaveBeenCalled();
  animate.mockClear();
  await move('keyboardWillShow', KEYBOARD);
  expect(animate).not.toHaveBeenCalled();
  expect(['screen', 'above tabs', 'left screen'].map(roomBelow)).toEqual([KEYBOARD, KEYBOARD - 80, 0]);

  expect(dismiss).not.toHaveBeenCalled();
  await view.rerender(app(true));
  expect(dismiss).toHaveBeenCalled();
  await move('keyboardWillHide', 0);
  const atRest = roomBelow('sheet');
  await move('keyboardWillShow', KEYBOARD);
  expect(roomBelow('sheet') - atRest).toBe(KEYBOARD);
  expect(['screen', 'above tabs', 'left screen'].map(roomBelow)).toEqual([0, 0, 0]);
});

it('keeps no space for the keyboard in a screen that opens while the keyboard closes', async () => {
  const opening = await render(<Text>before</Text>);
  for (const name of ['keyboardWillShow', 'keyboardDidShow']) await move(name, KEYBOARD);
  await move('keyboardWillHide', 0);
  await opening.rerender(app(false));
  await move('keyboardDidHide', 0);
  expect(roomBelow('screen')).toBe(0);
});
