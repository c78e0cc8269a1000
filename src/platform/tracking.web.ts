import type { TrackingStatus } from './tracking.types';

/** Browsers have no such question. */
export async function askForTracking(): Promise<TrackingStatus> {
  return 'not-determined';
}
