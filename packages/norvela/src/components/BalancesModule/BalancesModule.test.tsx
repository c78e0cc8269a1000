import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { View } from 'react-native';
import { ThemeProvider } from '../../theme/ThemeProvider';
import { pressTrackingProps } from '../presses/lastPress';
import { BalancesModule } from './BalancesModule';

it('keeps the amounts hidden after a press on the eye, even when mounted again', async () => {
  const stored = new Map<string, string>();
  const storage = {
    getItem: async (key: string) => stored.get(key) ?? null,
    setItem: async (key: string, value: string) => void stored.set(key, value),
  };
  const draw = () =>
    render(
      <ThemeProvider storage={storage}>
        <BalancesModule balance="1.250 USDC" balanceFiat="ARS 1.500.000" actions={[]} />
      </ThemeProvider>,
    );

  const view = await draw();
  await userEvent.press(screen.getByRole('button', { name: 'Hide amounts' }));
  expect(screen.getAllByText('******')).toHaveLength(2);
  expect(screen.queryByText('1.250 USDC')).toBeNull();
  await view.unmount();

  await draw();
  await userEvent.press(await screen.findByRole('button', { name: 'Show amounts' }));
  expect(screen.getByText('1.250 USDC')).toBeOnTheScreen();
});

it('leaves out hidden actions and ignores presses on disabled ones', async () => {
  const [send, receive] = [jest.fn(), jest.fn()];
  await render(
    <BalancesModule
      actions={[
        { title: 'Enviar', onPress: send },
        { title: 'Recibir', onPress: receive, disabled: true },
        { title: 'Vender', show: false },
      ]}
    />,
  );
  for (const button of screen.getAllByTestId('norvela-balance-module-button')) await userEvent.press(button);
  expect([send, receive].map((action) => action.mock.calls.length)).toEqual([1, 0]);
  expect(screen.getByRole('button', { name: 'Recibir' })).toBeDisabled();
  expect(screen.queryByText('Vender')).toBeNull();
});

it('ignores presses for a moment on an action that a press has just replaced', async () => {
  const unfreeze = jest.fn();
  const card = (title: string) => (
    <View testID="app" {...pressTrackingProps}>
      <BalancesModule actions={[{ title, onPress: unfreeze }]} />
    </View>
  );
  const view = await render(card('Freeze'));
  await fireEvent(screen.getByTestId('app'), 'touchStartCapture');
  await view.rerender(card('Unfreeze'));
  await fireEvent.press(screen.getByRole('button', { name: 'Unfreeze' }));
  expect(unfreeze).not.toHaveBeenCalled();
});
