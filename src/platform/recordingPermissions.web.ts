import type { FilmPermissions } from './recordingPermissions.types';

/** `askForCamera` asks for the microphone too, because a browser can ask for both in one prompt. */
export const recordingPermissions: FilmPermissions = {
  askForCamera: async () => {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true, video: true });
    for (const track of stream.getTracks()) track.stop();
  },
  askForSound: async () => true,
  hasSound: async () => true,
};
