import type { VideoPermissions } from './recordingPermissions.types';

/** `requestCamera` asks for the microphone too, because a browser can ask for both in one prompt. */
export const recordingPermissions: VideoPermissions = {
  requestCamera: async () => {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true, video: true });
    for (const track of stream.getTracks()) track.stop();
  },
  requestMicrophone: async () => true,
  hasMicrophonePermission: async () => true,
};
