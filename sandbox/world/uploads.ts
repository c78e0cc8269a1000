import { createWorldState } from './state.ts';
import type { World } from './world.ts';

interface Upload {
  key: string;
  /** Form fields that must be sent to the storage host with the file, in this order. */
  fields: Record<string, string>;
  content?: Buffer;
}

/** The uploads by purpose. */
const getUploads = createWorldState(() => new Map<string, Upload>());

/** Prepares an upload, which replaces an earlier one for the same purpose. */
export function createUpload(purpose: string, world: World): Upload {
  const key = world.random.hex(24);
  const upload = { key, fields: { key, policy: world.random.hex(40), signature: world.random.hex(40) } };
  getUploads(world).set(purpose, upload);
  return upload;
}

export function findUpload(purpose: string, world: World): Upload | undefined {
  return getUploads(world).get(purpose);
}

export function findUploadByKey(key: string, world: World): Upload | undefined {
  return [...getUploads(world).values()].find((upload) => upload.key === key);
}
