import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { device } from '@/platform/device';
import { store } from '@/store/store';
import { PortraitCamera } from './PortraitCamera';
import { testCamera } from './testCamera';

jest.mock('@/platform/camera', () => require('./testCamera'));

const t = (key: string) => key;

beforeEach(() => {
  jest.spyOn(device, 'getDeviceIsEmulator').mockReturnValue(false);
});

test('closes the camera while another screen covers it', async () => {
  const listeners = new Map<string, () => void>();
  const navigation = {
    addListener: (type: string, listener: () => void) => {
      listeners.set(type, listener);
      return () => undefined;
    },
  };
  const innerRef = jest.fn();
  await render(
    <Provider store={store}>
      <PortraitCamera title="Selfie" {...{ t, navigation, innerRef }} />
    </Provider>,
  );
  await act(async () => listeners.get('blur')?.());
  expect(screen.queryByTestId('camera')).toBeNull();
  await act(async () => listeners.get('focus')?.());
  expect(screen.getByTestId('camera')).toBeOnTheScreen();
  expect(innerRef.mock.calls.map(([camera]) => camera !== null)).toEqual([true, false, true]);
});

test('shows the sentence only while the video is recorded', async () => {
  await render(
    <Provider store={store}>
      <PortraitCamera video title="Film" sentence="The blue house" t={t} />
    </Provider>,
  );
  expect(screen.queryByText('The blue house')).toBeNull();
  await act(async () => testCamera.props?.onRecordingStart?.());
  expect(screen.getByText('The blue house')).toBeOnTheScreen();
});

test('says that the camera was refused until it is allowed', async () => {
  await render(
    <Provider store={store}>
      <PortraitCamera video title="Film" t={t} />
    </Provider>,
  );
  await act(async () => testCamera.props?.onStatus('NOT_AUTHORIZED'));
  expect(screen.getByRole('alert')).toHaveTextContent(/permissions_denied/);
  await act(async () => testCamera.props?.onStatus('READY'));
  expect(screen.queryByRole('alert')).toBeNull();
});
