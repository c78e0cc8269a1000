import { Camera } from 'expo-camera';
import type { FilmPermissions } from './recordingPermissions.types';

export const recordingPermissions: FilmPermissions = {
  askForCamera: () => Camera.requestCameraPermissionsAsync(),
  askForSound: async () => (await Camera.requestMicrophonePermissionsAsync()).granted,
  hasSound: async () => (await Camera.getMicrophonePermissionsAsync()).granted,
};
