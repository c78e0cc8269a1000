import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Zelto',
  slug: 'zelto',
  scheme: 'zelto',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  ios: { bundleIdentifier: 'com.zelto.app', supportsTablet: false },
  android: { package: 'com.zelto.app' },
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
};

export default config;
