import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { changeLanguage } from '@/i18n/i18n';
import { cropPhoto } from '@/platform/cameraCrop';
import { store } from '@/store/store';
import { Landscape } from './Landscape';
import { testCamera } from './testCamera';

jest.mock('@/platform/camera', () => require('./testCamera'));
jest.mock('@/platform/cameraCrop', () => ({
  cropPhoto: jest.fn(async () => ({ uri: 'file:///document.jpg', base64: 'cropped' })),
}));

const setLoading = jest.fn();
const onTakePicture = jest.fn(async () => undefined);
const onPressBack = jest.fn();

beforeAll(() => changeLanguage('en'));
beforeEach(async () => {
  jest.clearAllMocks();
  await render(
    <Provider store={store}>
      <Landscape {...{ setLoading, onTakePicture, onPressBack }} />
    </Provider>,
  );
  await act(async () => testCamera.props?.onStatus('READY'));
});

const press = () => fireEvent.press(screen.getByRole('button', { name: 'Take photo' }));

test('crops the photo to the window, and reports the size of the whole photo', async () => {
  await press();
  expect(cropPhoto).toHaveBeenCalledWith('file:///photo.jpg', {
    originX: 450,
    originY: 1100,
    width: 2100,
    height: 1800,
  });
  const photo = { uri: 'file:///document.jpg', base64: 'cropped', width: 3000, height: 4000 };
  expect(onTakePicture.mock.calls).toEqual([[photo]]);
});

test('takes one photo at a time, and the next one after a failure', async () => {
  let fail = (_: Error) => {};
  jest.mocked(cropPhoto).mockImplementationOnce(
    () =>
      new Promise((_, reject) => {
        fail = reject;
      }),
  );
  await press();
  await press();
  await act(async () => fail(new Error('no space')));
  expect(testCamera.takePictureAsync).toHaveBeenCalledTimes(1);
  expect(onTakePicture).not.toHaveBeenCalled();
  expect(setLoading.mock.calls).toEqual([[true], [false]]);
  expect(testCamera.resumePreview).toHaveBeenCalledTimes(1);

  onTakePicture.mockRejectedValueOnce(new Error('no network'));
  await press();
  await press();
  expect(onTakePicture).toHaveBeenCalledTimes(2);
  expect(setLoading).toHaveBeenLastCalledWith(false);
});

test('explains how to allow the camera if it was refused', async () => {
  await act(async () => testCamera.props?.onStatus('NOT_AUTHORIZED'));
  expect(screen.getByText('Camera is disabled')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Open settings' })).toBeOnTheScreen();
});

test('a camera that cannot be opened can be tried again', async () => {
  await act(async () => testCamera.props?.onStatus('FAILED'));
  expect(screen.queryByTestId('camera')).toBeNull();
  await fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByTestId('camera')).toBeOnTheScreen();
  await act(async () => testCamera.props?.onStatus('FAILED'));
  await fireEvent.press(screen.getByRole('button', { name: 'Go to Home' }));
  expect(onPressBack).toHaveBeenCalledTimes(1);
});
