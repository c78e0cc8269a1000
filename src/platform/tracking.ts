import { inFront } from './inFront';
import type { TrackingStatus } from './tracking.types';

const STATUS: Record<string, TrackingStatus> = {
  granted: 'authorized',
  denied: 'denied',
  undetermined: 'not-determined',
};

/** The system asks once in the life of an installation; afterwards this only reads the answer. */
export async function askForTracking(): Promise<TrackingStatus> {
  const tracking = await import('expo-tracking-transparency');
  let answer = await tracking.getTrackingPermissionsAsync();
  if (!answer.granted) {
    // Over another question, as the one about notifications, iOS doesn't show this one and says that nobody has answered.
    await inFront();
    answer = await tracking.requestTrackingPermissionsAsync();
  }
  return STATUS[answer.status] ?? 'not-determined';
}
