import { PermissionsAndroid } from 'react-native';
import type { AskForSound } from './cameraSound.types';

export const askForSound: AskForSound = async (question, onPrompt) => {
  onPrompt(true);
  const answer = await PermissionsAndroid.request('android.permission.RECORD_AUDIO', question);
  onPrompt(false);
  return answer === 'granted';
};
