import { fireEvent, render, screen } from '@testing-library/react-native';
import { TextView } from '../../text/TextView';
import { Modal } from './Modal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('has one close button, closes when the back button is pressed, and opens again only when show changes to true', async () => {
  const onClose = jest.fn();
  const draw = (show: boolean) => (
    <Modal testID="modal" show={show} onClose={onClose}>
      <TextView>Terms</TextView>
    </Modal>
  );
  const view = await render(draw(true));
  expect(screen.getAllByRole('button', { name: 'Close' })).toHaveLength(1);
  await fireEvent(screen.getByTestId('modal'), 'requestClose');
  await view.rerender(draw(true));
  expect(screen.queryByText('Terms')).toBeNull();
  expect(onClose).toHaveBeenCalledTimes(1);

  await view.rerender(draw(false));
  await view.rerender(draw(true));
  expect(screen.getByText('Terms')).toBeOnTheScreen();
});
