import { segmentSetup } from '@/app/shared/analytics';
import { EventsManager, type EventsProvider } from '@/app/shared/analyticsNamedEvents';
import type { EventParams } from '@/platform/analytics.types';
import { mobileAnalytics } from '@/platform/analyticsMobile';
import { anonymousAuth } from '@/platform/anonymousAuth';
import { redactSecrets } from '@/platform/secrets';
import { CrashHandler } from './crashHandler';
import { PushNotificationService } from './PushNotificationService';

interface ServiceModule {
  preinitialize?(): Promise<void>;
  initialize(): Promise<void>;
  destroy?(): Promise<void>;
}

const AnonymousAuthService: ServiceModule = {
  initialize: anonymousAuth.signIn,
  destroy: anonymousAuth.signOut,
};

const modules: readonly ServiceModule[] = [PushNotificationService, CrashHandler, AnonymousAuthService];

/** The terms of the mobile analytics forbid e-mail addresses. */
function trackWithoutEmail(name: string, params?: EventParams): Promise<void> {
  const { username, email, ...otherParams } = params ?? {};
  return mobileAnalytics.logEvent(name, redactSecrets(otherParams));
}

const eventsProviders: readonly EventsProvider[] = [
  { trackEvent: trackWithoutEmail },
  { trackEvent: segmentSetup.track },
];

/** Runs a step of all modules. They don't wait for each other, and if one fails, the others still run. */
function runStep(step: keyof ServiceModule): void {
  for (const module of modules) module[step]?.().catch(() => undefined);
}

/** The services that run as long as the application does, whichever screen is open. */
export const ServicesManager = {
  preinitialize(providers = eventsProviders): void {
    EventsManager.setProviders(providers);
    runStep('preinitialize');
  },
  initialize: (): void => runStep('initialize'),
  destroy: (): void => runStep('destroy'),
  getToken: PushNotificationService.getToken,
  getEvents: EventsManager.getEvents,
  processError: CrashHandler.processError,
};
