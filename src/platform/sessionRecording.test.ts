import UXCam from 'react-native-ux-cam';
import { sessionRecording } from './sessionRecording';

jest.mock('@/settings', () => ({ settings: { services: { sessionRecordingKey: 'key' } } }));
jest.mock('react-native-ux-cam', () => ({
  __esModule: true,
  default: {
    optIntoSchematicRecordings: jest.fn(),
    startWithConfiguration: jest.fn(),
    stopSessionAndUploadData: jest.fn(),
    tagScreenName: jest.fn(),
    logEvent: jest.fn(),
  },
}));

test("doesn't record the home screen if the recorder is ready too late", async () => {
  const starting = sessionRecording.start([]);
  sessionRecording.stopRecording();
  await starting;
  expect(UXCam.startWithConfiguration).not.toHaveBeenCalled();
});

test('names the current screen when recording starts, so that its fields are hidden', async () => {
  sessionRecording.startRecording();
  sessionRecording.setScreenName('view_login_email');
  await sessionRecording.start([]);
  expect(UXCam.startWithConfiguration).toHaveBeenCalledTimes(1);
  expect(UXCam.tagScreenName).toHaveBeenLastCalledWith('view_login_email');
});

test('logs events only while recording', () => {
  sessionRecording.logEvent('select_login_continue');
  sessionRecording.stopRecording();
  sessionRecording.logEvent('select_home_buy');
  expect(UXCam.logEvent).toHaveBeenCalledTimes(1);
});

test('starts a new recording for a login after the home screen', () => {
  sessionRecording.startRecording();
  expect(UXCam.startWithConfiguration).toHaveBeenCalledTimes(2);
});
