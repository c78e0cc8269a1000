import type { TrackingStatus } from './tracking.types';

/** Browsers have no such permission. */
export async function requestTrackingPermission(): Promise<TrackingStatus> {
  return 'not-determined';
}
