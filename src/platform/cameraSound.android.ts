import { PermissionsAndroid } from 'react-native';
import type { AskForSound } from './cameraSound.types';

export const askForSound: AskForSound = async (question, onPrompt) => {
  onPrompt(true);
  try {
    return (await PermissionsAndroid.request('android.permission.RECORD_AUDIO', question)) === 'granted';
  } catch {
    return false;
  } finally {
    onPrompt(false);
  }
};
