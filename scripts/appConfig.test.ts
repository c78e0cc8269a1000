const HOST = { EXPO_PUBLIC_MAIN_HOST: 'https://api.zelto.example' };
const SECRETS = { EXPO_PUBLIC_SECRET_KEY: 'a'.repeat(50), EXPO_PUBLIC_EMAIL_CODE_KEY: '1234567890' };

test.each([
  ['the sandbox', {}, undefined],
  ['other back ends with secrets of its own', { ...HOST, ...SECRETS }, undefined],
  [
    "other back ends with the sandbox's secrets",
    HOST,
    'EXPO_PUBLIC_SECRET_KEY and EXPO_PUBLIC_EMAIL_CODE_KEY',
  ],
])('a build for %s', (_, env, missing) => {
  const environment = jest.replaceProperty(process, 'env', { ...process.env, ...env });
  const configure = () => jest.isolateModules(() => require('../app.config'));
  if (missing) expect(configure).toThrow(missing);
  else expect(configure).not.toThrow();
  environment.restore();
});
