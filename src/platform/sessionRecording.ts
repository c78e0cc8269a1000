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

/** Films anew. */
let film: (() => void) | undefined;
let running: Awaited<ReturnType<typeof open>>;
let screen: string | undefined;
/** The recorder may be ready only after the screens that it was meant for. */
let stopped = false;

export const sessionRecording: SessionRecording = {
  start: async (hiding) => {
    const recorder = await open();
    if (!recorder || stopped) return;
    // The recorder reads more than its own types name.
    const configuration = {
      userAppKey: key,
      enableAutomaticScreenNameTagging: false,
      enableImprovedScreenCapture: true,
      // It would film by itself whenever somebody comes back to the application, also to the home.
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
