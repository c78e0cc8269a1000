import { fireEvent, render, screen } from '@testing-library/react-native';
import { Switch } from './Switch';

const control = () => screen.getByRole('switch');

it('starts on, keeps its own state and reports each change', async () => {
  const onValueChange = jest.fn();
  const view = await render(<Switch onValueChange={onValueChange} />);
  expect(control()).toBeChecked();
  await fireEvent.press(control());
  expect(control()).not.toBeChecked();
  await view.rerender(<Switch defaultValue onValueChange={onValueChange} />);
  expect(control()).not.toBeChecked();
  await fireEvent.press(control());
  expect(onValueChange.mock.calls).toEqual([[false], [true]]);
});

it("with activeDisabled, turns on, can't be changed and calls onValueChange once", async () => {
  const onValueChange = jest.fn();
  const view = await render(<Switch defaultValue={false} onValueChange={onValueChange} />);
  await view.rerender(<Switch activeDisabled onValueChange={onValueChange} />);
  await fireEvent.press(control());
  expect(control()).toBeChecked();
  expect(control()).toBeDisabled();
  expect(onValueChange.mock.calls).toEqual([[true]]);
});
