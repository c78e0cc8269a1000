import { render, screen, userEvent } from '@testing-library/react-native';
import { ColorPalleteLight } from '../../theme/palettes';
import { NorvelaButton, type NorvelaButtonProps } from './NorvelaButton';

const icon = () => null;

it('calls its action without arguments, but never while it is disabled or loading', async () => {
  const onPress = jest.fn();
  const draw = (props: { disabled?: boolean; loading?: boolean }) => (
    <NorvelaButton {...props} buttonType="PRIMARY" text="Pagar" onPress={onPress} />
  );
  const view = await render(draw({}));
  const user = userEvent.setup();
  await user.press(screen.getByRole('button', { name: 'Pagar' }));
  expect(onPress.mock.calls).toEqual([[]]);

  await view.rerender(draw({ disabled: true }));
  await user.press(screen.getByRole('button', { name: 'Pagar' }));
  await view.rerender(draw({ disabled: true, loading: true }));
  await user.press(screen.getByRole('progressbar', { name: 'Pagar' }));
  expect(onPress).toHaveBeenCalledTimes(1);
});

it.each([
  {
    props: { iconOnly: true, text: 'Pagar' },
    reason: 'No se puede definir iconOnly como verdadero cuando icon',
  },
  { props: { iconOnly: true, icon, text: 'Pagar' }, reason: 'No se puede definir text cuando iconOnly' },
  {
    props: { buttonType: 'TERTIARY', loading: true },
    reason: 'La variante no existe cuando buttonType es distinto',
  },
  {
    props: { buttonType: 'TEXT_LINK', iconOnly: true, icon },
    reason: 'La variante no existe cuando buttonType es TEXT_LINK y iconOnly es verdadero',
  },
])('refuses an impossible combination: $reason', async ({ props, reason }) => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const impossible = { buttonType: 'PRIMARY', ...props } as NorvelaButtonProps;
  await expect(render(<NorvelaButton {...impossible} />)).rejects.toThrow(
    `Error en NorvelaButton\n${reason}`,
  );
});

it('passes the icon a size and a colour that match the button', async () => {
  const drawIcon = jest.fn(() => null);
  await render(
    <>
      <NorvelaButton buttonType="SECONDARY" buttonSize="MEDIUM" iconOnly icon={drawIcon} />
      <NorvelaButton buttonType="TEXT_LINK" buttonSize="LARGE" text="Ver" showIcon icon={drawIcon} disabled />
    </>,
  );
  const { primary, disabled } = ColorPalleteLight.textColor;
  expect(drawIcon.mock.calls).toEqual([
    [16, primary],
    [16, disabled],
  ]);
});
