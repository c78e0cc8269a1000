import { codeEntry } from '@/store/constants/security';

export const { INPUT_DECIMAL_KEYS, INPUT_NUMBER_KEYS } = codeEntry;
export const BACKSPACE_KEY = '←';
/** Stands for the biometric key in a list of keys, in the place of the decimal point. */
export const BIOMETRIC_KEY = ' ';
