import { render, screen, within } from '@testing-library/react-native';
import { Text } from 'react-native';
import { BottomSheet } from '../BottomSheet/BottomSheet';
import { IsInScreenContext } from './DialogsAllowedContext';
import { TopLayer, TopLayerContext } from './TopLayer';

const app = (isOpen: boolean) => (
  <TopLayerContext value={<Text>Copied</Text>}>
    <BottomSheet show={isOpen} onClose={() => undefined} testID="sheet">
      <Text>Address</Text>
    </BottomSheet>
    <TopLayer />
  </TopLayerContext>
);

it.each([
  ['on iOS, a dialog outside of any screen opens in an overlay over the whole window', false],
  ['on iOS, a dialog of a screen opens without such an overlay', true],
])('%s', async (_case, isInScreen) => {
  await render(<IsInScreenContext value={isInScreen}>{app(true)}</IsInScreenContext>);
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
