import { execFileSync, spawnSync } from 'node:child_process';
import { createHash, randomUUID, sign, verify } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { gzipSync } from 'node:zlib';

/**
 * Signs an update over the air. `expo export` creates the files of the update. This script adds the responses
 * with which a server offers them to phones, in the format of the Expo Updates protocol. They are signed here
 * and not on the server, so that an attacker who controls the server can't change the application.
 */
const [folder = '', privateKeyFile = ''] = process.argv.slice(2);

interface Files {
  bundle: string;
  assets: { path: string; ext: string }[];
}
interface Build {
  runtimeVersion: string;
  /** What the runtime version is the hash of. `fingerprint.config.js` adds the certificate. */
  fingerprintSources: { id?: string; contents?: string }[];
}
const metadata: { fileMetadata: Record<string, Files> } = JSON.parse(
  readFileSync(join(folder, 'metadata.json'), 'utf8'),
);

// The commit ends in "-dirty" if tracked files have uncommitted changes. Outside a repository it is unknown.
const git = spawnSync('git', ['describe', '--always', '--dirty', '--exclude=*'], { encoding: 'utf8' });
const commit = git.stdout?.trim() || 'unknown';

// From this folder the server offers the update to a part of the phones first.
const trialFolder = join(folder, 'trial');
mkdirSync(trialFolder, { recursive: true });

const describeFile = (path: string, extension: string) => ({
  // The name of an asset is its hash. By this key phones find the assets that they already have.
  key: basename(path),
  hash: createHash('sha256')
    .update(readFileSync(join(folder, path)))
    .digest('base64url'),
  contentType: 'application/octet-stream',
  fileExtension: `.${extension}`,
  url: path,
});

for (const [platform, { bundle, assets }] of Object.entries(metadata.fileMetadata)) {
  const build = execFileSync('expo-updates', ['runtimeversion:resolve', '--platform', platform], {
    encoding: 'utf8',
  });
  const { runtimeVersion, fingerprintSources }: Build = JSON.parse(build);
  const id = randomUUID();
  const manifest = JSON.stringify({
    id,
    createdAt: new Date().toISOString(),
    runtimeVersion,
    launchAsset: describeFile(bundle, 'bundle'),
    assets: assets.map(({ path, ext }) => describeFile(path, ext)),
    metadata: { commit },
    extra: {},
  });
  const signature = sign('sha256', Buffer.from(manifest), readFileSync(privateKeyFile));
  const certificate = fingerprintSources.find(({ id }) => id === 'updatesCertificate')?.contents;
  if (!certificate || !verify('sha256', Buffer.from(manifest), certificate, signature)) {
    throw new Error("Phones would refuse this update, because the key doesn't fit UPDATES_CERTIFICATE.");
  }
  const response = [
    '--update',
    'content-disposition: form-data; name="manifest"',
    'content-type: application/json',
    // iOS only finds this header if its name is in small letters.
    `expo-signature: sig="${signature.toString('base64')}", keyid="main", alg="rsa-v1_5-sha256"`,
    '',
    manifest,
    '--update--',
    '',
  ].join('\r\n');
  // The server sends this copy, which is less than half as large.
  writeFileSync(join(folder, `${bundle}.gz`), gzipSync(readFileSync(join(folder, bundle))));
  writeFileSync(join(trialFolder, `manifest-${platform}-${runtimeVersion}`), response);
  // Crash reports name the id of the update.
  writeFileSync(join(folder, `${id}.json`), manifest);
  console.log(`Signed update ${id} for ${platform}: commit ${commit}, runtime version ${runtimeVersion}.`);
}
