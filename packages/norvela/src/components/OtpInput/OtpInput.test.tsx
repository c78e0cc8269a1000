import { fireEvent, render, screen } from '@testing-library/react-native';
import { ColorPalleteLight as theme } from '../../theme/palettes';
import { OtpInput } from './OtpInput';

const field = () => screen.getByLabelText('Code');

it('shows an error until the field gets the focus, and again for the next error', async () => {
  const draw = (state: 'DEFAULT' | 'ERROR') => (
    <OtpInput accessibilityLabel="Code" state={state} onChangeText={jest.fn()} />
  );
  const error = { borderColor: theme.stroke.error, color: theme.textColor.error };

  const view = await render(draw('ERROR'));
  expect(field()).toHaveStyle(error);
  await fireEvent(field(), 'focus');
  expect(field()).toHaveStyle({ borderColor: theme.stroke.primaryLight, color: theme.textColor.neutralDark });
  await fireEvent(field(), 'blur');
  expect(field()).toHaveStyle({ borderColor: theme.stroke.neutralDark });

  await view.rerender(draw('DEFAULT'));
  await view.rerender(draw('ERROR'));
  expect(field()).toHaveStyle(error);
});

it('accepts only digits, keeps only the new code when one is appended, and shows a new value', async () => {
  const onChangeText = jest.fn();
  const view = await render(<OtpInput accessibilityLabel="Code" value="" onChangeText={onChangeText} />);
  await fireEvent.changeText(field(), '12');
  expect(onChangeText).toHaveBeenCalledWith('12');
  expect(field()).toHaveDisplayValue('12');
  for (const refused of ['12a', '1234567']) await fireEvent.changeText(field(), refused);
  expect(onChangeText).toHaveBeenCalledTimes(1);
  await fireEvent.changeText(field(), '12135790');
  expect(onChangeText).toHaveBeenLastCalledWith('135790');
  await fireEvent.changeText(field(), '\u200E12\u0663-456 ');
  expect(onChangeText).toHaveBeenLastCalledWith('123456');
  await fireEvent.changeText(field(), '123456246810');
  expect(onChangeText).toHaveBeenLastCalledWith('246810');
  await view.rerender(<OtpInput accessibilityLabel="Code" value="654321" onChangeText={onChangeText} />);
  expect(field()).toHaveDisplayValue('654321');
});
