import type { Configuration } from 'react-native-ux-cam';
import { settings } from '@/settings';
import { outsideService } from './outsideService';
import type { SessionRecording } from './sessionRecording.types';

const key = settings.services.sessionRecordingKey;
const loadSdk = outsideService(
  'Session recording',
  key,
  async () => (await import('react-native-ux-cam')).default,
);

/** Starts a new recording. Undefined until the recorder is loaded. */
let startNewRecording: (() => void) | undefined;
let activeRecorder: Awaited<ReturnType<typeof loadSdk>>;
let screen: string | undefined;
/** Whether recording was stopped. That can happen before the recorder is ready. */
let stopped = false;

export const sessionRecording: SessionRecording = {
  start: async (occlusions) => {
    const recorder = await loadSdk();
    if (!recorder || stopped) return;
    // The recorder accepts more options than its types declare.
    const configuration = {
      userAppKey: key,
      enableAutomaticScreenNameTagging: false,
      enableImprovedScreenCapture: true,
      // Otherwise the recorder would start by itself whenever the customer returns to the application, even
      // on the home screen, which must not be recorded.
      enableMultiSessionRecord: false,
      occlusions: occlusions as unknown as Configuration['occlusions'],
    };
    recorder.optIntoSchematicRecordings();
    startNewRecording = () => recorder.startWithConfiguration(configuration);
    startNewRecording();
    activeRecorder = recorder;
    if (screen) recorder.tagScreenName(screen);
  },
  startRecording: () => {
    stopped = false;
    startNewRecording?.();
  },
  stopRecording: () => {
    stopped = true;
    activeRecorder?.stopSessionAndUploadData();
  },
  setScreenName: (name) => {
    screen = name;
    activeRecorder?.tagScreenName(name);
  },
  logEvent: (name, params = {}) => {
    if (!stopped) activeRecorder?.logEvent(name, params);
  },
};
