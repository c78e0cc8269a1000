import { act, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { Camera } from './camera';

const mockAnswer = { granted: false };
jest.mock('expo-camera', () => ({
  Camera: {
    requestCameraPermissionsAsync: async () => mockAnswer,
    getCameraPermissionsAsync: async () => mockAnswer,
  },
  CameraView: 'CameraView',
}));

test('opens the camera once a refused permission is granted in the settings', async () => {
  const follow = jest.spyOn(AppState, 'addEventListener');
  const onStatus = jest.fn();
  await render(<Camera facing="back" pickText="" refusedText="" unreadableText="" onStatus={onStatus} />);
  expect(onStatus).toHaveBeenCalledWith('NOT_AUTHORIZED');
  expect(screen.toJSON()).not.toMatchObject({ type: 'CameraView' });
  mockAnswer.granted = true;
  await act(async () => follow.mock.lastCall?.[1]('active'));
  expect(screen.toJSON()).toMatchObject({ type: 'CameraView' });
});

test('reports a camera that never becomes ready as failed', async () => {
  jest.useFakeTimers();
  mockAnswer.granted = true;
  const onStatus = jest.fn();
  await render(<Camera facing="back" pickText="" refusedText="" unreadableText="" onStatus={onStatus} />);
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(onStatus.mock.calls).toEqual([['FAILED']]);
});
