import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { Input, type InputProps } from './Input';
import { InputPassword } from './InputPassword';

it('hides a password until the eye icon is pressed', async () => {
  const onPressIcon = jest.fn();
  await render(<InputPassword label="Contraseña" onPressIcon={onPressIcon} />);
  const field = screen.getByLabelText('Contraseña');
  expect(field).toHaveProp('secureTextEntry', true);
  await userEvent.press(screen.getByRole('button', { name: 'Show password' }));
  expect(field).toHaveProp('secureTextEntry', false);
  expect(field).toHaveProp('keyboardType', 'ascii-capable');
  expect(screen.getByRole('button', { name: 'Hide password' })).toBeOnTheScreen();
  expect(onPressIcon).toHaveBeenCalledTimes(1);
});

it.each([
  { type: 'Error', shown: true },
  { type: 'Success', shown: false },
] as const)('in the state $type, shows the error text: $shown', async ({ type, shown }) => {
  await render(<Input inputState={{ type, text: 'La dirección no existe' }} />);
  expect(screen.queryByText('La dirección no existe') !== null).toBe(shown);
});

it('calls onChangeText and onFocus, but not onChangeText while it is disabled', async () => {
  const [onChangeText, onFocus] = [jest.fn(), jest.fn()];
  const draw = (props: Partial<InputProps>) => (
    <Input
      testID="field"
      onChangeText={onChangeText}
      textInputProps={{ autoCapitalize: 'words', onFocus }}
      {...props}
    />
  );
  const view = await render(draw({}));
  await userEvent.type(screen.getByTestId('field'), 'ab');
  expect(onChangeText).toHaveBeenLastCalledWith('ab');
  expect(onFocus).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('field')).toHaveProp('autoCapitalize', 'none');

  await view.rerender(draw({ disabled: true }));
  await fireEvent.changeText(screen.getByTestId('field'), 'abc');
  expect(onChangeText).toHaveBeenCalledTimes(2);
});

it.each([
  { enabledIconPressable: false, presses: 1 },
  { enabledIconPressable: true, presses: 0 },
])('a disabled field accepts $presses presses on its icon', async ({ enabledIconPressable, presses }) => {
  const onPressIcon = jest.fn();
  await render(
    <Input disabled icon="QR" onPressIcon={onPressIcon} enabledIconPressable={enabledIconPressable} />,
  );
  await userEvent.press(screen.getByRole('button', { name: 'QR' }));
  expect(onPressIcon).toHaveBeenCalledTimes(presses);
});
