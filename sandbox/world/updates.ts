import { createPrivateKey, sign } from 'node:crypto';
import { settings } from '../settings.ts';
import { createWorldState } from './state.ts';
import type { World } from './world.ts';

interface Release {
  id: string;
  content: Buffer;
  signature: string;
}

const getReleases = createWorldState(() => ({ newest: undefined as Release | undefined }));

export const getNewestRelease = (world: World): Release | undefined => getReleases(world).newest;

/** Publishes a new script of the application. If `signed` is false, its signature is invalid. */
export function publishUpdate(
  world: World,
  { signed = true, size = 100_000 }: { signed?: boolean; size?: number },
): void {
  const content = Buffer.alloc(size, world.random.hex(32));
  const privateKey = createPrivateKey({
    key: Buffer.from(settings.updatesKey, 'base64'),
    format: 'der',
    type: 'pkcs8',
  });
  const signature = signed
    ? sign('sha256', content, { key: privateKey, dsaEncoding: 'ieee-p1363' })
    : Buffer.from(world.random.hex(64), 'utf8');
  getReleases(world).newest = { id: world.random.uuid(), content, signature: signature.toString('base64') };
}
