import type { SessionRecording } from './sessionRecording.types';

/** Nobody films a page. */
export const sessionRecording: SessionRecording = {
  start: async () => undefined,
  startRecording: () => undefined,
  stopRecording: () => undefined,
  nameScreen: () => undefined,
  logEvent: () => undefined,
};
