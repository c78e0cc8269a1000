import { Platform } from 'react-native';
import { loadSound } from '@/platform/sound';

const sound = loadSound(require('../assets/ding.wav'));
const VOLUME = Platform.OS === 'ios' ? 0.4 : 0.1;

/** Plays the sound that confirms a movement in front of the camera. */
export const ding = () => sound.play(VOLUME);
