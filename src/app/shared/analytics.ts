/** One event of the product analytics: an action, a screen view, or both. */
export interface AnalyticsEvent {
  segment?: { name: string; params?: Record<string, unknown> };
  segmentView?: { name: string; params?: Record<string, unknown> };
}

export interface AnalyticsClient {
  track(name: string, params?: Record<string, unknown>): Promise<void>;
  screen(name: string, params?: Record<string, unknown>): Promise<void>;
}

let client: AnalyticsClient | undefined;

/** Start-up hands in the service's client. Until then, and without a key, events go nowhere. */
export function connectAnalytics(connected: AnalyticsClient): void {
  client = connected;
}

/** The action goes first. A lost event is nobody's business. */
export async function logEvent({ segment, segmentView }: AnalyticsEvent): Promise<void> {
  try {
    if (segment) await client?.track(segment.name, segment.params);
    if (segmentView) await client?.screen(segmentView.name, segmentView.params);
  } catch {
    // Analytics never disturbs what the user is doing.
  }
}
