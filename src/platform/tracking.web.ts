import type { TrackingStatus } from './tracking.types';

/** Browsers have no such permission. */
export async function askForTracking(): Promise<TrackingStatus> {
  return 'not-determined';
}
