import type { AskForSound } from './cameraSound.types';

/** The device asks by itself when a recording begins. */
export const askForSound: AskForSound = async () => true;
