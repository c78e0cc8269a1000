import type { TrackingStatus } from './tracking.types';
import { waitForForeground } from './waitForForeground';

const STATUSES: Record<string, TrackingStatus> = {
  granted: 'authorized',
  denied: 'denied',
  undetermined: 'not-determined',
};

/** The system asks the user once per installation. Later calls only read the decision. */
export async function requestTrackingPermission(): Promise<TrackingStatus> {
  const tracking = await import('expo-tracking-transparency');
  let permission = await tracking.getTrackingPermissionsAsync();
  if (!permission.granted) {
    // If another system prompt is open, such as the one for notifications, iOS doesn't show this one and
    // reports that the user hasn't decided.
    await waitForForeground();
    permission = await tracking.requestTrackingPermissionsAsync();
  }
  return STATUSES[permission.status] ?? 'not-determined';
}
