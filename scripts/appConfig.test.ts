import { readFileSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import '../app.config';
import { createEnvExample } from './envExample';

const RELEASE = { NODE_ENV: 'production' };
const HOST = { EXPO_PUBLIC_CARD_BRAZIL_HOST: 'https://card.zelto.example' };
const SANDBOX = { EXPO_PUBLIC_SANDBOX: 'http://sandbox.zelto.example' };
const SECRETS = { EXPO_PUBLIC_SECRET_KEY: 'a'.repeat(50), EXPO_PUBLIC_EMAIL_CODE_KEY: '1234567890' };

const configure = (env: Record<string, string>) => {
  const environment = jest.replaceProperty(process, 'env', { NODE_ENV: 'development', ...env });
  try {
    let config: ExpoConfig | undefined;
    jest.isolateModules(() => {
      config = require('../app.config').default;
    });
    return config;
  } finally {
    environment.restore();
  }
};

test.each([
  ['development', {}, undefined],
  [
    'a release',
    RELEASE,
    'EXPO_PUBLIC_SECRET_KEY, EXPO_PUBLIC_EMAIL_CODE_KEY, EXPO_PUBLIC_ERROR_MONITORING_DSN',
  ],
  ['a release for the sandbox', { ...RELEASE, ...SANDBOX }, undefined],
  ['the browser tests', { ...RELEASE, EXPO_PUBLIC_GALLERY: '1' }, undefined],
  ['another back end with its own secrets', { ...HOST, ...SECRETS, ...SANDBOX }, undefined],
  ['another back end without one of its addresses', { ...HOST, ...SECRETS }, 'EXPO_PUBLIC_MAIN_HOST'],
  ["another back end with the sandbox's secrets", HOST, 'EXPO_PUBLIC_SECRET_KEY, EXPO_PUBLIC_EMAIL_CODE_KEY'],
  ['another back end beside the sandbox', { ...HOST, ...SANDBOX }, 'set keys of your own'],
])('checks the settings of a build for %s', (_, env, missing) => {
  if (missing) expect(() => configure(env)).toThrow(missing);
  else expect(() => configure(env)).not.toThrow();
});

test('lists all settings in .env.example (`npx node scripts/envExample.ts` creates it)', () => {
  const variables = new Set(readFileSync('src/settings.ts', 'utf8').match(/EXPO_PUBLIC_(?!SANDBOX)\w+/g));
  const example = createEnvExample();
  expect([...variables].filter((name) => !example.includes(`${name}=\n`))).toEqual([]);
  expect(readFileSync('.env.example', 'utf8')).toBe(example);
});

test('declares associated domains for iOS only if the links have real hosts', () => {
  expect(configure({})?.ios).not.toHaveProperty('associatedDomains');
  const { ios } = configure({ EXPO_PUBLIC_APP_DOMAIN: 'app.zelto.test' }) ?? {};
  expect(ios?.associatedDomains).toEqual(['applinks:app.zelto.test', 'webcredentials:app.zelto.test']);
});
