import { settings } from '@/settings';
import type { ErrorMonitoring } from './errorMonitoring.types';
import { outsideService } from './outsideService';
import { withoutSecrets } from './secrets';

const loadSdk = outsideService('Error monitoring', settings.errorMonitoringDsn, async () => {
  const { captureException, init, reactNativeErrorHandlersIntegration } = await import(
    '@sentry/react-native'
  );
  init({
    dsn: settings.errorMonitoringDsn,
    debug: false,
    environment: 'production',
    attachScreenshot: false,
    integrations: [reactNativeErrorHandlersIntegration({ onerror: false })],
    // Breadcrumbs are off, for native code too, because they record requests and console output, which may
    // contain secrets.
    maxBreadcrumbs: 0,
    beforeSend: withoutSecrets,
  });
  return { captureException };
});

export const errorMonitoring: ErrorMonitoring = {
  report: async (error, tag, { userId, attributes } = {}) => {
    const service = await loadSdk();
    service?.captureException(error, {
      tags: { tag },
      extra: attributes,
      ...(userId && { user: { id: userId } }),
    });
  },
  onUncaughtError: (handler) => {
    ErrorUtils.setGlobalHandler((error) => {
      if (__DEV__) console.error(error);
      handler(error);
    });
    loadSdk();
  },
};
