import 'react-native-gesture-handler/jestSetup';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { TextView } from '../../text/TextView';
import { BottomSheet } from './BottomSheet';

it('shows its title as a heading, calls onClose for the back button, the backdrop and screen readers, and closes when show is false', async () => {
  const onClose = jest.fn();
  const draw = (show: boolean) => (
    <BottomSheet testID="sheet" show={show} onClose={onClose} title="Colours">
      <TextView>Red</TextView>
    </BottomSheet>
  );
  const view = await render(draw(true));
  await fireEvent(screen.getByTestId('sheet'), 'requestClose');
  const backdrop = screen.getByLabelText('Close');
  await fireEvent.press(backdrop);
  await fireEvent(backdrop, 'accessibilityTap');
  const windows = screen.container.queryAll(({ props }) => props.onAccessibilityEscape);
  for (const sheetWindow of windows) await fireEvent(sheetWindow, 'accessibilityEscape');
  expect(onClose).toHaveBeenCalledTimes(4);
  // With it, TalkBack would press the centre of the backdrop, which lies behind a tall sheet.
  expect(backdrop).not.toHaveProp('tabIndex');
  expect(screen.getByRole('heading', { name: 'Colours' })).toBeOnTheScreen();
  expect(screen.getByText('Red')).toBeOnTheScreen();
  await view.rerender(draw(false));
  expect(screen.queryByText('Red')).toBeNull();
});

it('moves the screen reader to its title', async () => {
  await render(
    <BottomSheet show onClose={() => undefined} title="Colours">
      <TextView isHeading>Red</TextView>
    </BottomSheet>,
  );
  const title = expect.objectContaining({ props: expect.objectContaining({ children: 'Colours' }) });
  const focus = AccessibilityInfo.sendAccessibilityEvent;
  await waitFor(() => expect(focus).toHaveBeenCalledWith(title, 'focus'));
});
