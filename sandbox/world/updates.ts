import { createWorldState } from './state.ts';
import type { World } from './world.ts';

const getReleases = createWorldState(() => ({ newestId: undefined as string | undefined }));

export const getNewestReleaseId = (world: World): string | undefined => getReleases(world).newestId;

/** Publishes a new script of the application. */
export function publishUpdate(world: World): void {
  getReleases(world).newestId = world.random.uuid();
}
