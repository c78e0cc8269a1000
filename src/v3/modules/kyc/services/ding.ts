import { Platform } from 'react-native';
import { loadSound } from '@/platform/sound';

const sound = loadSound(require('../assets/ding.wav'));

/** Confirms what the user did before the camera. */
export const ding = () => sound.play(Platform.OS === 'ios' ? 0.4 : 0.1);
