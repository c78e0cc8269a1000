import { Camera } from 'expo-camera';
import type { VideoPermissions } from './recordingPermissions.types';

export const recordingPermissions: VideoPermissions = {
  requestCamera: () => Camera.requestCameraPermissionsAsync(),
  requestMicrophone: async () => (await Camera.requestMicrophonePermissionsAsync()).granted,
  hasSound: async () => (await Camera.getMicrophonePermissionsAsync()).granted,
};
