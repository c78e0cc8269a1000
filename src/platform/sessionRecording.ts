import type { Configuration } from 'react-native-ux-cam';
import { settings } from '@/settings';
import { outsideService } from './outsideService';
import type { SessionRecording } from './sessionRecording.types';

const key = settings.services.sessionRecordingKey;
const open = outsideService(
  'Session recording',
  key,
  async () => (await import('react-native-ux-cam')).default,
);

/** Starts a new recording. Undefined until the recorder is loaded. */
let film: (() => void) | undefined;
let running: Awaited<ReturnType<typeof open>>;
let screen: string | undefined;
/** Whether recording was stopped. That can happen before the recorder is ready. */
let stopped = false;

export const sessionRecording: SessionRecording = {
  start: async (hiding) => {
    const recorder = await open();
    if (!recorder || stopped) return;
    // The recorder accepts more options than its types declare.
    const configuration = {
      userAppKey: key,
      enableAutomaticScreenNameTagging: false,
      enableImprovedScreenCapture: true,
      // Otherwise the recorder would start by itself whenever the customer returns to the application, even
      // on the home screen.
      enableMultiSessionRecord: false,
      occlusions: hiding as unknown as Configuration['occlusions'],
    };
    recorder.optIntoSchematicRecordings();
    film = () => recorder.startWithConfiguration(configuration);
    film();
    running = recorder;
    if (screen) recorder.tagScreenName(screen);
  },
  startRecording: () => {
    stopped = false;
    film?.();
  },
  stopRecording: () => {
    stopped = true;
    running?.stopSessionAndUploadData();
  },
  nameScreen: (name) => {
    screen = name;
    running?.tagScreenName(name);
  },
  logEvent: (name, params = {}) => {
    if (!stopped) running?.logEvent(name, params);
  },
};
