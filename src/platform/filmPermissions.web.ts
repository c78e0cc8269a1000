import type { FilmPermissions } from './filmPermissions.types';

/** A browser asks for camera and microphone in one question. */
export const filmPermissions: FilmPermissions = {
  askForCamera: async () => {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true, video: true });
    for (const track of stream.getTracks()) track.stop();
  },
  askForSound: async () => true,
  hasSound: async () => true,
};
