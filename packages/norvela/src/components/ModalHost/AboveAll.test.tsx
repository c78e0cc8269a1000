import { render, screen, within } from '@testing-library/react-native';
import { Text } from 'react-native';
import { BottomSheet } from '../BottomSheet/BottomSheet';
import { AboveAll, AboveAllHere } from './AboveAll';
import { IsInScreen } from './DialogsAllowed';

const app = (isOpen: boolean) => (
  <AboveAll value={<Text>Copied</Text>}>
    <BottomSheet show={isOpen} onClose={() => undefined} testID="sheet">
      <Text>Address</Text>
    </BottomSheet>
    <AboveAllHere />
  </AboveAll>
);

it.each([
  ['what belongs to no screen covers the window of an iPhone', false],
  ["a screen's own dialog is part of it", true],
])('%s', async (_case, isInScreen) => {
  await render(<IsInScreen value={isInScreen}>{app(true)}</IsInScreen>);
  expect(screen.getByText('Address')).toBeOnTheScreen();
  const windows = screen.container.queryAll(({ type }) => type === 'RNSFullWindowOverlay');
  expect(windows).toHaveLength(isInScreen ? 0 : 1);
});

it('shows a message only once, inside the open bottom sheet', async () => {
  const view = await render(app(false));
  expect(screen.getByText('Copied')).toBeOnTheScreen();
  await view.rerender(app(true));
  expect(screen.getAllByText('Copied')).toHaveLength(1);
  expect(within(screen.getByTestId('sheet')).getByText('Copied')).toBeOnTheScreen();
});
