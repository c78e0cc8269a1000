import { fireEvent, render, screen } from '@testing-library/react-native';
import { Tooltip } from './Tooltip';

it('opens and closes its bubble with each press', async () => {
  await render(<Tooltip textBubble="Three withdrawals are free" />);
  const icon = screen.getByRole('button', { name: 'Three withdrawals are free' });
  await fireEvent.press(icon);
  expect(screen.getByText('Three withdrawals are free')).toBeOnTheScreen();
  await fireEvent.press(icon);
  expect(screen.queryByText('Three withdrawals are free')).toBeNull();
});
