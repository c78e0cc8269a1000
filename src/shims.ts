import { Platform, StyleSheet } from 'react-native';

/**
 * Adds the globals that packages written for browsers need and phones lack. Phones have text encoding, URLs,
 * promises and big integers.
 */
if (typeof globalThis.crypto?.getRandomValues !== 'function') {
  const { getRandomValues } = require('expo-crypto') as typeof import('expo-crypto');
  Object.defineProperty(globalThis, 'crypto', { value: { ...globalThis.crypto, getRandomValues } });
}

// Android finds a font by the name of its file, "Lato-Bold.ttf", iOS by the name inside the file. The name
// inside is "Norvela-Bold", because the licence reserves "Lato" for the unchanged font.
if (Platform.OS === 'ios') {
  StyleSheet.setStyleAttributePreprocessor('fontFamily', (name?: string) =>
    name?.replace(/^Lato-/, 'Norvela-'),
  );
}
