import { readdirSync, readFileSync } from 'node:fs';
import { StyleSheet } from 'react-native';

const FONTS = 'packages/norvela/src/assets/fonts';

test('iOS is asked for every typeface by the name that its file has inside', () => {
  const preprocess = jest.spyOn(StyleSheet, 'setStyleAttributePreprocessor');
  require('./shims');
  const [, nameOnIos] = preprocess.mock.lastCall ?? [];
  const faces = readdirSync(FONTS).filter((file) => file.endsWith('.ttf'));
  expect(faces).toHaveLength(5);
  for (const file of faces) {
    const inside = readFileSync(`${FONTS}/${file}`).swap16().toString('utf16le');
    expect(inside).toContain(nameOnIos?.(file.replace('.ttf', '')));
  }
});
