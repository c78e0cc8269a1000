import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { connectHost, type WalletHost } from '../host';
import { ScreenBoundary } from './ScreenBoundary';

test('a screen that fails to render can be retried, or left', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const LoadError: WalletHost['LoadError'] = ({ onRetry }) => <Text onPress={onRetry}>Again</Text>;
  connectHost({ report: jest.fn(), LoadError });
  let isBroken = true;
  const Screen = () => {
    if (isBroken) throw new Error('Opened without what it shows.');
    return <Text>Whole</Text>;
  };
  await render(
    <ScreenBoundary showHomeButton>
      <Screen />
    </ScreenBoundary>,
  );
  expect(screen.getByTestId('broken-screen-go-home')).toBeOnTheScreen();
  isBroken = false;
  await fireEvent.press(screen.getByText('Again'));
  expect(screen.getByText('Whole')).toBeOnTheScreen();
});
