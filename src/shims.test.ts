import { readdirSync, readFileSync } from 'node:fs';
import { StyleSheet } from 'react-native';

jest.mock('expo/metro-config', () => ({
  getDefaultConfig: () => ({ transformer: {}, resolver: { assetExts: [] } }),
}));

const FONTS = 'packages/norvela/src/assets/fonts';

test('requests every font on iOS by the name inside its file', () => {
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

test("WalletConnect doesn't replace the phones' URL class, which encodes host names as browsers do", () => {
  const { resolver } = require('../metro.config');
  const context = { resolveRequest: () => ({ type: 'sourceFile' }) };
  const source = readFileSync(require.resolve('@walletconnect/react-native-compat'), 'utf8');
  const shims = [...source.matchAll(/^import "(.+)";/gm)].map(([, name]) => name);
  const loaded = shims.filter((name) => resolver.resolveRequest(context, name, 'ios').type !== 'empty');
  // `fast-text-encoding` doesn't replace globals that already exist.
  expect(loaded).toEqual(['fast-text-encoding']);
});
