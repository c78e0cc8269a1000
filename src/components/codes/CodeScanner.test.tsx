import { act, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { renderScreen } from '@/testing/renderScreen';
import { CodeScanner } from './CodeScanner';

jest.mock('../capture/CameraScanner', () => ({ CameraScanner: () => null }));

test('the status bar is light only while the scanner covers the screen', async () => {
  let close = () => {};
  await renderScreen(() => {
    const [isVisible, setVisible] = useState(true);
    close = () => setVisible(false);
    return <CodeScanner isVisible={isVisible} onRead={close} onClose={close} />;
  });
  const getStyles = () =>
    screen.container.queryAll(({ type }) => type === 'RNSScreen').map(({ props }) => props.statusBarStyle);
  expect(getStyles()).toEqual(['light']);
  await act(async () => close());
  expect(getStyles()).toEqual(['dark']);
});
