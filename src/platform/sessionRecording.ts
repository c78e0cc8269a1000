import type { Configuration } from 'react-native-ux-cam';
import { settings } from '@/settings';
import { createServiceLoader } from './outsideService';
import type { SessionRecording } from './sessionRecording.types';

const recorderKey = settings.services.sessionRecordingKey;
const loadSdk = createServiceLoader(
  'Session recording',
  recorderKey,
  async () => (await import('react-native-ux-cam')).default,
);

/** Starts a new recording. Undefined until the recorder is loaded. */
let startNewRecording: (() => void) | undefined;
let activeRecorder: Awaited<ReturnType<typeof loadSdk>>;
let currentScreenName: string | undefined;
/** Whether recording was stopped. That can happen before the recorder is ready. */
let isStopped = false;

export const sessionRecording: SessionRecording = {
  start: async (hidingRules) => {
    const recorder = await loadSdk();
    if (!recorder || isStopped) return;
    // The recorder accepts more options than its types declare.
    const configuration = {
      userAppKey: recorderKey,
      enableAutomaticScreenNameTagging: false,
      enableImprovedScreenCapture: true,
      // Otherwise the recorder would start by itself whenever the customer returns to the application, even
      // on the home screen, which must not be recorded.
      enableMultiSessionRecord: false,
      occlusions: hidingRules as unknown as Configuration['occlusions'],
    };
    recorder.optIntoSchematicRecordings();
    startNewRecording = () => recorder.startWithConfiguration(configuration);
    startNewRecording();
    activeRecorder = recorder;
    if (currentScreenName) recorder.tagScreenName(currentScreenName);
  },
  startRecording: () => {
    isStopped = false;
    startNewRecording?.();
  },
  stopRecording: () => {
    isStopped = true;
    activeRecorder?.stopSessionAndUploadData();
  },
  setScreenName: (name) => {
    currentScreenName = name;
    activeRecorder?.tagScreenName(name);
  },
  logEvent: (name, params = {}) => {
    if (!isStopped) activeRecorder?.logEvent(name, params);
  },
};
