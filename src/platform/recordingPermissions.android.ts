import { Camera } from 'expo-camera';
import { PermissionsAndroid } from 'react-native';
import type { FilmPermissions } from './recordingPermissions.types';

const { RECORD_AUDIO } = PermissionsAndroid.PERMISSIONS;

/** If the user has refused the microphone before, `reason` is shown before the system asks again. */
export const recordingPermissions: FilmPermissions = {
  askForCamera: () => Camera.requestCameraPermissionsAsync(),
  askForSound: async (reason) => (await PermissionsAndroid.request(RECORD_AUDIO, reason)) === 'granted',
  hasSound: () => PermissionsAndroid.check(RECORD_AUDIO),
};
