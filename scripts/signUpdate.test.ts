import { execFileSync } from 'node:child_process';
import { generateKeyPairSync, verify } from 'node:crypto';
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gunzipSync } from 'node:zlib';

const folder = mkdtempSync(join(tmpdir(), 'update-'));
afterAll(() => rmSync(folder, { recursive: true }));

/** In place of a certificate, its public key is enough to check signatures. */
function createKeyFiles() {
  const { privateKey, publicKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  return {
    publicKey,
    'key.pem': privateKey.export({ type: 'pkcs8', format: 'pem' }),
    'certificate.pem': publicKey.export({ type: 'spki', format: 'pem' }),
  };
}

// The hash of the native code takes some seconds.
test('signs the manifest of an update, keeps a copy of it, and compresses the code', () => {
  const { publicKey, ...keyFiles } = createKeyFiles();
  const files = {
    ...keyFiles,
    'index.hbc': 'code',
    picture: 'pixels',
    'metadata.json': JSON.stringify({
      fileMetadata: { android: { bundle: 'index.hbc', assets: [{ path: 'picture', ext: 'png' }] } },
    }),
  };
  for (const [name, content] of Object.entries(files)) writeFileSync(join(folder, name), content);

  const signUpdate = (env = {}) =>
    execFileSync('node', ['scripts/signUpdate.ts', folder, join(folder, 'key.pem')], {
      env: {
        ...process.env,
        EXPO_PUBLIC_SANDBOX: 'http://localhost:4010',
        UPDATES_CERTIFICATE: join(folder, 'certificate.pem'),
        ...env,
      },
      stdio: 'pipe',
    });
  signUpdate();

  const [name = ''] = readdirSync(join(folder, 'trial'));
  const [, headers = '', manifest = ''] =
    readFileSync(join(folder, 'trial', name), 'utf8').match(
      /^--update\r\n(.*?)\r\n\r\n(.*)\r\n--update--\r\n$/s,
    ) ?? [];
  const [, signature = ''] = headers.match(/^expo-signature: sig="(.*?)"/m) ?? [];
  expect(verify('sha256', Buffer.from(manifest), publicKey, Buffer.from(signature, 'base64'))).toBe(true);
  expect(gunzipSync(readFileSync(join(folder, 'index.hbc.gz'))).toString()).toBe('code');
  const { id, ...update } = JSON.parse(manifest);
  expect(readFileSync(join(folder, `${id}.json`), 'utf8')).toBe(manifest);
  expect(update).toMatchObject({
    runtimeVersion: name.replace('manifest-android-', ''),
    metadata: { commit: expect.any(String) },
    launchAsset: { url: 'index.hbc' },
    assets: [{ key: 'picture', fileExtension: '.png' }],
  });

  // With another key for stored data, an update is for other builds.
  signUpdate({ EXPO_PUBLIC_SECRET_KEY: 'another key' });
  expect(readdirSync(join(folder, 'trial'))).toHaveLength(2);

  // After the certificate was replaced, too. Phones then refuse what the old key has signed.
  const newFiles = createKeyFiles();
  writeFileSync(join(folder, 'certificate.pem'), newFiles['certificate.pem']);
  expect(() => signUpdate()).toThrow('refuse this update');
  expect(readdirSync(join(folder, 'trial'))).toHaveLength(2);
  writeFileSync(join(folder, 'key.pem'), newFiles['key.pem']);
  signUpdate();
  expect(readdirSync(join(folder, 'trial'))).toHaveLength(3);
}, 120_000);
