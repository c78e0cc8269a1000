import type { SessionRecording } from './sessionRecording.types';

/** Nothing is recorded in browsers. */
export const sessionRecording: SessionRecording = {
  start: async () => undefined,
  startRecording: () => undefined,
  stopRecording: () => undefined,
  setScreenName: () => undefined,
  logEvent: () => undefined,
};
