import 'react-native-gesture-handler/jestSetup';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { TextView } from '../../text/TextView';
import { BottomSheet } from './BottomSheet';

it('shows its title as a heading, calls onClose for the back button and the backdrop, and closes when show is false', async () => {
  const onClose = jest.fn();
  const draw = (show: boolean) => (
    <BottomSheet testID="sheet" show={show} onClose={onClose} title="Colours">
      <TextView>Red</TextView>
    </BottomSheet>
  );
  const view = await render(draw(true));
  await fireEvent(screen.getByTestId('sheet'), 'requestClose');
  await fireEvent.press(screen.getByLabelText('Close'));
  expect(onClose).toHaveBeenCalledTimes(2);
  expect(screen.getByRole('heading', { name: 'Colours' })).toBeOnTheScreen();
  expect(screen.getByText('Red')).toBeOnTheScreen();
  await view.rerender(draw(false));
  expect(screen.queryByText('Red')).toBeNull();
});
