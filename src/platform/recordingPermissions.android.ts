import { Camera } from 'expo-camera';
import { PermissionsAndroid } from 'react-native';
import type { VideoPermissions } from './recordingPermissions.types';

const { RECORD_AUDIO } = PermissionsAndroid.PERMISSIONS;

/** If the user has refused the microphone before, `reason` is shown before the system asks again. */
export const recordingPermissions: VideoPermissions = {
  requestCamera: () => Camera.requestCameraPermissionsAsync(),
  requestMicrophone: async (reason) => (await PermissionsAndroid.request(RECORD_AUDIO, reason)) === 'granted',
  hasMicrophonePermission: () => PermissionsAndroid.check(RECORD_AUDIO),
};
