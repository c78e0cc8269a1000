import { Platform, StyleSheet } from 'react-native';

/**
 * Globals that packages written for browsers look for. The engines of all three platforms bring text encoding, URLs,
 * promises and big integers themselves.
 */
if (typeof globalThis.crypto?.getRandomValues !== 'function') {
  const { getRandomValues } = require('expo-crypto') as typeof import('expo-crypto');
  Object.defineProperty(globalThis, 'crypto', { value: { ...globalThis.crypto, getRandomValues } });
}

// Android knows a typeface by its file, "Lato-Bold.ttf", iOS by the name inside, which the licence keeps for the
// unchanged font.
if (Platform.OS === 'ios') {
  StyleSheet.setStyleAttributePreprocessor('fontFamily', (name?: string) =>
    name?.replace(/^Lato-/, 'Norvela-'),
  );
}
