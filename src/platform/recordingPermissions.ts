import { Camera } from 'expo-camera';
import type { VideoPermissions } from './recordingPermissions.types';

export const recordingPermissions: VideoPermissions = {
  requestCamera: () => Camera.requestCameraPermissionsAsync(),
  requestMicrophone: async () => (await Camera.requestMicrophonePermissionsAsync()).granted,
  hasMicrophonePermission: async () => (await Camera.getMicrophonePermissionsAsync()).granted,
};
