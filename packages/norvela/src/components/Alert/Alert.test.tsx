import { render, screen, userEvent } from '@testing-library/react-native';
import { Alert } from './Alert';

it('stays closed after a press on its close button, even when showAlert is set', async () => {
  const onClose = jest.fn();
  const view = await render(<Alert titleText="Verificá tu cuenta" onClose={onClose} />);
  await userEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(onClose).toHaveBeenCalledTimes(1);
  await view.rerender(<Alert titleText="Verificá tu cuenta" onClose={onClose} showAlert />);
  expect(screen.queryByText('Verificá tu cuenta')).toBeNull();
});

it.each([
  { lines: 1, action: true },
  { lines: 2, action: true },
  { lines: 3, action: false },
])('with numberOfLinesForTitle $lines, shows an action: $action', async ({ lines, action }) => {
  const onPressAction = jest.fn();
  await render(
    <Alert numberOfLinesForTitle={lines} showAction actionName="Ver más" onPressAction={onPressAction} />,
  );
  const link = screen.queryByRole('button', { name: 'Ver más' });
  if (link) await userEvent.press(link);
  expect(onPressAction).toHaveBeenCalledTimes(action ? 1 : 0);
});
