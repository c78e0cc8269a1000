import type { AnalyticsClient, EventParams } from '@/platform/analytics.types';
import { redactSecrets } from '@/platform/secrets';
import { sessionRecording } from '@/platform/sessionRecording';

/** One event of the product analytics: an action, a screen view, or both. */
export interface AnalyticsEvent {
  segment?: { name: string; params?: EventParams };
  segmentView?: { name: string; params?: EventParams };
}

let connect: (client: AnalyticsClient | undefined) => void = () => undefined;

/** Resolves with the analytics service, which loads after the first screen. Earlier events wait for it. */
const connected = new Promise<AnalyticsClient | undefined>((resolve) => {
  connect = resolve;
});

/** Called once at start-up. Without a client events are dropped. */
export const connectAnalytics = (client: AnalyticsClient | undefined): void => connect(client);

/** Failures are ignored: analytics must never disturb what the user is doing. */
function send(callClient: (client: AnalyticsClient) => Promise<void>): void {
  connected.then((client) => (client ? callClient(client) : undefined)).catch(() => undefined);
}

/** The product analytics. Secrets are removed from everything that is sent. */
export const segmentSetup = {
  track(name: string, params?: EventParams): void {
    const safeParams = redactSecrets(params);
    sessionRecording.logEvent(name, safeParams);
    send((client) => client.track(name, safeParams));
  },
  screen(name: string, params?: EventParams): void {
    // The session recorder decides by this name whether to hide the screen.
    sessionRecording.setScreenName(name);
    const safeParams = redactSecrets(params);
    send((client) => client.screen(name, safeParams));
  },
  /** Ties the events that follow to this user. */
  identify(userId: string, traits?: EventParams): void {
    const safeTraits = redactSecrets(traits);
    send((client) => client.identify(userId, safeTraits));
  },
  /** Stops assigning events to this customer, because the next one on this device may be another. */
  forget: (): void => send((client) => client.forget()),
};

/** Sends the action first, then the screen view. */
export function logEvent({ segment, segmentView }: AnalyticsEvent): void {
  if (segment) segmentSetup.track(segment.name, segment.params);
  if (segmentView) segmentSetup.screen(segmentView.name, segmentView.params);
}
