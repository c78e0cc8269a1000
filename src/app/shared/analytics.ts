import type { AnalyticsClient, EventParams } from '@/platform/analytics.types';
import { withoutSecrets } from '@/platform/secrets';
import { sessionRecording } from '@/platform/sessionRecording';

/** One event of the product analytics: an action, a screen view, or both. */
export interface AnalyticsEvent {
  segment?: { name: string; params?: EventParams };
  segmentView?: { name: string; params?: EventParams };
}

let connect: (client: AnalyticsClient | undefined) => void = () => undefined;

/** The service is loaded after the first screen; what that one has to tell waits here. */
const connected = new Promise<AnalyticsClient | undefined>((resolve) => {
  connect = resolve;
});

/** Called once at start-up. Without a client events are dropped. */
export const connectAnalytics = (client: AnalyticsClient | undefined): void => connect(client);

/** Failures are ignored: analytics must never disturb what the user is doing. */
function send(tell: (client: AnalyticsClient) => Promise<void>): void {
  connected.then((client) => client && tell(client)).catch(() => undefined);
}

/** The product analytics. Secrets are left out of whatever it is given. */
export const segmentSetup = {
  track(name: string, params?: EventParams): void {
    const told = withoutSecrets(params);
    sessionRecording.logEvent(name, told);
    send((client) => client.track(name, told));
  },
  screen(name: string, params?: EventParams): void {
    // The recorder hides text fields by these names.
    sessionRecording.nameScreen(name);
    const told = withoutSecrets(params);
    send((client) => client.screen(name, told));
  },
  /** Ties the events that follow to this user. */
  identify(userId: string, traits?: EventParams): void {
    const told = withoutSecrets(traits);
    send((client) => client.identify(userId, told));
  },
  /** The next customer of this device is another one. */
  forget: (): void => send((client) => client.forget()),
};

/** The action goes first. */
export function logEvent({ segment, segmentView }: AnalyticsEvent): void {
  if (segment) segmentSetup.track(segment.name, segment.params);
  if (segmentView) segmentSetup.screen(segmentView.name, segmentView.params);
}
