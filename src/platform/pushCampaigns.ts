import type {
  InAppMessageClickEvent,
  NotificationClickEvent,
  NotificationWillDisplayEvent,
} from 'react-native-onesignal';
import { settings } from '@/settings';
import { device } from './device';
import { createServiceLoader } from './outsideService';
import type { PushCampaigns } from './pushCampaigns.types';

const loadSdk = createServiceLoader('Push campaigns', settings.services.campaignsAppId, async () => {
  const { LogLevel, OneSignal } = await import('react-native-onesignal');
  OneSignal.Debug.setLogLevel(LogLevel.Verbose);
  OneSignal.Debug.setAlertLevel(LogLevel.None);
  OneSignal.initialize(settings.services.campaignsAppId);
  return OneSignal;
});

export const pushCampaigns: PushCampaigns = {
  start: async ({ onReceived, onTapped }) => {
    const sdk = await loadSdk();
    sdk?.InAppMessages.addEventListener('click', (event: InAppMessageClickEvent) =>
      onTapped(event, event.result.actionId),
    );
    sdk?.Notifications.addEventListener('foregroundWillDisplay', (event: NotificationWillDisplayEvent) =>
      onReceived(event.getNotification()),
    );
    sdk?.Notifications.addEventListener('click', (event: NotificationClickEvent) =>
      onTapped(event, event.notification.launchURL),
    );
  },
  setExternalUserId: async (id) => {
    const sdk = await loadSdk();
    sdk?.login(id || (await device.getDeviceId()));
  },
  sendTag: async (key, value) => {
    const sdk = await loadSdk();
    sdk?.User.addTag(key, value);
  },
};
