import type { CameraInstance, Video } from '@/platform/camera.types';
import { device } from '@/platform/device';
import { recordingPermissions } from '@/platform/recordingPermissions';
import { settings } from '@/settings';
import { CaptureSession, type SessionProps } from './CaptureSession';

jest.mock('@/platform/recordingPermissions', () => ({
  recordingPermissions: {
    requestMicrophone: jest.fn(async () => true),
    hasMicrophonePermission: jest.fn(async () => false),
  },
}));

const photo = { uri: 'file:///1.jpg', width: 3, height: 4 };
const idCard = { type: 'PDF417', data: 'ANA' } as const;

const camera = {
  takePictureAsync: jest.fn(async () => photo),
  recordAsync: jest.fn((): Promise<Video> => new Promise(() => undefined)),
  stopRecording: jest.fn(),
  pausePreview: jest.fn(),
  resumePreview: jest.fn(),
} satisfies CameraInstance;

const callbacks = {
  t: (key: string) => key,
  setAskingPermission: jest.fn(),
  onBarCodeRead: jest.fn(),
  onTakePicture: jest.fn(),
  onTakeVideo: jest.fn(),
  onRecording: jest.fn(),
};

function open(props: Partial<SessionProps> = {}) {
  const session = new CaptureSession({ ...callbacks, ...props });
  session.open();
  session.use(camera);
  session.handleStatus('READY');
  return session;
}

const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(device, 'getDeviceIsEmulator').mockReturnValue(false);
});

test('reads one code at a time, and none while the caller is busy', async () => {
  const session = open({ scan: true });
  const both = [session.handleBarcode(idCard), session.handleBarcode(idCard)];
  await Promise.all(both);
  expect(callbacks.onBarCodeRead.mock.calls).toEqual([[idCard, photo]]);

  session.update({ ...callbacks, scan: true, loading: true });
  await session.handleBarcode(idCard);
  await session.handleShutterPress();
  expect(camera.takePictureAsync).toHaveBeenCalledTimes(1);
});

test('a photo that fails or never resolves blocks neither the code nor the shutter', async () => {
  const session = open({ scan: true });
  camera.takePictureAsync.mockRejectedValueOnce(new Error('busy'));
  await session.handleBarcode(idCard);
  camera.takePictureAsync.mockReturnValueOnce(new Promise(() => undefined));
  open({ scan: true }).handleBarcode(idCard);
  await pass(3000);
  expect(callbacks.onBarCodeRead.mock.calls).toEqual([[idCard], [idCard]]);

  camera.takePictureAsync.mockRejectedValueOnce(new Error('busy'));
  await session.handleShutterPress();
  await session.handleShutterPress();
  expect(callbacks.onTakePicture.mock.calls).toEqual([[undefined], [photo]]);
});

test('reports a possible permission prompt only until the camera has a status', async () => {
  const session = new CaptureSession(callbacks);
  session.open();
  expect(callbacks.setAskingPermission).toHaveBeenLastCalledWith(true);
  session.handleStatus('READY');
  expect(callbacks.setAskingPermission).toHaveBeenLastCalledWith(false);
  session.close();
  expect(callbacks.setAskingPermission.mock.calls).toEqual([[true], [false], [false]]);
});

test('pauses the preview while the application is inactive', () => {
  const session = open();
  for (const state of ['inactive', 'active', 'active'] as const) session.handleAppStateChange(state);
  expect(camera.pausePreview).toHaveBeenCalledTimes(1);
  expect(camera.resumePreview).toHaveBeenCalledTimes(1);
});

describe('a recording of 8 seconds', () => {
  const video = { uri: 'file:///1.mp4' };
  let finish: (result: Promise<Video>) => void;
  const start = async () => {
    camera.recordAsync.mockImplementation(
      () =>
        new Promise((resolve) => {
          finish = resolve;
        }),
    );
    const session = open({ video: true, videoSeconds: 8 });
    await pass(500);
    session.startRecording();
    return session;
  };

  test('is stopped after 9 seconds and passed to the callbacks of the last render', async () => {
    const session = await start();
    await pass(8999);
    expect(camera.stopRecording).not.toHaveBeenCalled();
    await pass(1);
    expect(camera.stopRecording).toHaveBeenCalledTimes(1);

    const onTakeVideo = jest.fn();
    session.update({ ...callbacks, onTakeVideo });
    finish(Promise.resolve(video));
    await pass(0);
    expect(onTakeVideo.mock.calls).toEqual([[video]]);
  });

  test('calls back without a video if it fails or is cut short by a call', async () => {
    await start();
    finish(Promise.reject(new Error('no space')));
    await pass(0);
    const session = await start();
    session.handleAppStateChange('background');
    finish(Promise.resolve(video));
    await pass(0);
    expect(callbacks.onTakeVideo.mock.calls).toEqual([[undefined], [undefined]]);
  });

  test('is dropped if the camera has been closed', async () => {
    const session = await start();
    session.close();
    finish(Promise.resolve(video));
    await pass(20_000);
    expect(callbacks.onTakeVideo).not.toHaveBeenCalled();
  });

  test('waits until a refused microphone is allowed in the settings', async () => {
    jest.mocked(recordingPermissions.requestMicrophone).mockResolvedValueOnce(false);
    const setMicrophoneRefused = jest.fn();
    const session = open({ video: true, setMicrophoneRefused });
    const comeBack = async () => {
      for (const state of ['background', 'active'] as const) session.handleAppStateChange(state);
      await pass(0);
    };
    await pass(500);
    await comeBack();
    expect(camera.recordAsync).not.toHaveBeenCalled();
    expect(setMicrophoneRefused.mock.calls).toEqual([[true]]);

    jest.mocked(recordingPermissions.hasMicrophonePermission).mockResolvedValueOnce(true);
    await comeBack();
    await comeBack();
    expect(camera.recordAsync).toHaveBeenCalledTimes(1);
    expect(setMicrophoneRefused.mock.lastCall).toEqual([false]);
  });
});

test('simulates a camera on an emulator', async () => {
  jest.mocked(device.getDeviceIsEmulator).mockReturnValue(true);
  const session = open({ scan: true });
  await pass(2000);
  expect(callbacks.onBarCodeRead.mock.calls[0][0].data).toContain('@');
  await session.handleShutterPress();
  expect(callbacks.onTakePicture.mock.calls[0][0].base64).toBeTruthy();
  expect(camera.takePictureAsync).not.toHaveBeenCalled();
});

test('simulates no camera in a released build, even on an emulator', async () => {
  jest.mocked(device.getDeviceIsEmulator).mockReturnValue(true);
  const released = jest.replaceProperty(settings, 'simulatesCamera', false);
  open({ scan: true });
  await pass(2000);
  released.restore();
  expect(callbacks.onBarCodeRead).not.toHaveBeenCalled();
});
