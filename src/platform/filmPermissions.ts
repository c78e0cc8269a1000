import { Camera } from 'expo-camera';
import type { FilmPermissions } from './filmPermissions.types';

export const filmPermissions: FilmPermissions = {
  askForCamera: () => Camera.requestCameraPermissionsAsync(),
  askForSound: async () => (await Camera.requestMicrophonePermissionsAsync()).granted,
  hasSound: async () => (await Camera.getMicrophonePermissionsAsync()).granted,
};
