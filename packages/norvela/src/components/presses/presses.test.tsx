import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { TextInput, View } from 'react-native';
import { NorvelaButton } from '../NorvelaButton/NorvelaButton';
import { pressTrackingProps } from './lastPress';
import { useExclusivePress } from './useExclusivePress';

const onPress = jest.fn();
const app = (caption: string) => (
  <View testID="app" {...pressTrackingProps}>
    <NorvelaButton buttonType="PRIMARY" text={caption} onPress={onPress} />
  </View>
);
const touch = () => fireEvent(screen.getByTestId('app'), 'touchStartCapture');
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const wait = (time: number) => act(async () => jest.advanceTimersByTime(time));

function Form() {
  const { run } = useExclusivePress(onPress);
  return (
    <>
      <TextInput aria-label="Alias" onSubmitEditing={run} />
      <NorvelaButton buttonType="PRIMARY" text="Save" onPress={run} />
    </>
  );
}

it('submits a form only once until the response arrives, whether by Enter or by its button', async () => {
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

it('ignores presses on a button only if a press has just changed its caption', async () => {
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
