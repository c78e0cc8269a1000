import type { ExpoConfig } from 'expo/config';

const HOST = { EXPO_PUBLIC_CARD_BRAZIL_HOST: 'https://card.zelto.example' };
const SANDBOX = { EXPO_PUBLIC_SANDBOX: 'http://sandbox.zelto.example' };
const SECRETS = { EXPO_PUBLIC_SECRET_KEY: 'a'.repeat(50), EXPO_PUBLIC_EMAIL_CODE_KEY: '1234567890' };

const configure = (env: Record<string, string>) => {
  const environment = jest.replaceProperty(process, 'env', { ...process.env, ...env });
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
  ['the sandbox', {}, undefined],
  ['another back end with its own secrets', { ...HOST, ...SECRETS, ...SANDBOX }, undefined],
  ['another back end without one of its addresses', { ...HOST, ...SECRETS }, 'EXPO_PUBLIC_MAIN_HOST'],
  ["another back end with the sandbox's secrets", HOST, 'EXPO_PUBLIC_SECRET_KEY, EXPO_PUBLIC_EMAIL_CODE_KEY'],
])('checks the settings of a build for %s', (_, env, missing) => {
  if (missing) expect(() => configure(env)).toThrow(missing);
  else expect(() => configure(env)).not.toThrow();
});

test('declares associated domains for iOS only if the links have real hosts', () => {
  expect(configure({})?.ios).not.toHaveProperty('associatedDomains');
  const { ios } = configure({ EXPO_PUBLIC_APP_DOMAIN: 'app.zelto.test' }) ?? {};
  expect(ios?.associatedDomains).toEqual(['applinks:app.zelto.test', 'webcredentials:app.zelto.test']);
});
