import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { TextInput, View } from 'react-native';
import { NorvelaButton } from '../NorvelaButton/NorvelaButton';
import { pressWatch } from './lastPress';
import { useOnce } from './useOnce';

const onPress = jest.fn();
const app = (caption: string) => (
  <View testID="app" {...pressWatch}>
    <NorvelaButton buttonType="PRIMARY" text={caption} onPress={onPress} />
  </View>
);
const touch = () => fireEvent(screen.getByTestId('app'), 'touchStartCapture');
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const wait = (time: number) => act(async () => jest.advanceTimersByTime(time));

function Form() {
  const { run } = useOnce(onPress);
  return (
    <>
      <TextInput aria-label="Alias" onSubmitEditing={run} />
      <NorvelaButton buttonType="PRIMARY" text="Save" onPress={run} />
    </>
  );
}

it('sends a form only once, by Enter or by its button, and again after the response', async () => {
  let answer: () => void = () => undefined;
  onPress.mockImplementation(
    () =>
      new Promise<void>((resolve) => {
        answer = resolve;
      }),
  );
  await render(<Form />);
  const { onSubmitEditing } = screen.getByLabelText('Alias').props;
  // Both calls come before the next render.
  await act(async () => {
    onSubmitEditing();
    onSubmitEditing();
  });
  await press('Save');
  expect(onPress).toHaveBeenCalledTimes(1);
  await act(async () => answer());
  await press('Save');
  expect(onPress).toHaveBeenCalledTimes(2);
});

beforeEach(() => {
  jest.useFakeTimers();
  onPress.mockReset();
});
afterEach(() => jest.useRealTimers());

it('ignores presses on a button whose caption a press has just changed, and no other presses', async () => {
  const view = await render(app('Continue 1'));
  await press('Continue 1');
  await touch();
  await view.rerender(app('Continue 2'));
  await press('Continue 2');
  expect(onPress).toHaveBeenCalledTimes(2);

  await view.rerender(app('Confirm'));
  await wait(450);
  await press('Confirm');
  expect(onPress).toHaveBeenCalledTimes(2);
  await wait(100);
  await press('Confirm');
  expect(onPress).toHaveBeenCalledTimes(3);

  await wait(1000);
  await view.rerender(app('Send'));
  await press('Send');
  expect(onPress).toHaveBeenCalledTimes(4);
});
