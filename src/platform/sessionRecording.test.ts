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

test('a recorder that is ready too late films nothing of the home', async () => {
  const starting = sessionRecording.start([]);
  sessionRecording.stopRecording();
  await starting;
  expect(UXCam.startWithConfiguration).not.toHaveBeenCalled();
});

test('the screen on which it starts has its name, by which its fields are hidden', async () => {
  sessionRecording.startRecording();
  sessionRecording.nameScreen('view_login_email');
  await sessionRecording.start([]);
  expect(UXCam.startWithConfiguration).toHaveBeenCalledTimes(1);
  expect(UXCam.tagScreenName).toHaveBeenLastCalledWith('view_login_email');
});

test('it hears of events only while it films', () => {
  sessionRecording.logEvent('select_login_continue');
  sessionRecording.stopRecording();
  sessionRecording.logEvent('select_home_buy');
  expect(UXCam.logEvent).toHaveBeenCalledTimes(1);
});

test('a login after the home is filmed anew', () => {
  sessionRecording.startRecording();
  expect(UXCam.startWithConfiguration).toHaveBeenCalledTimes(2);
});
