import type {
  InAppMessageClickEvent,
  NotificationClickEvent,
  NotificationWillDisplayEvent,
} from 'react-native-onesignal';
import { settings } from '@/settings';
import { device } from './device';
import { outsideService } from './outsideService';
import type { PushCampaigns } from './pushCampaigns.types';

const loadSdk = outsideService('Push campaigns', settings.services.campaignsAppId, async () => {
  const { LogLevel, OneSignal } = await import('react-native-onesignal');
  OneSignal.Debug.setLogLevel(LogLevel.Verbose);
  OneSignal.Debug.setAlertLevel(LogLevel.None);
  OneSignal.initialize(settings.services.campaignsAppId);
  return OneSignal;
});

export const pushCampaigns: PushCampaigns = {
  start: async ({ onReceived, onTapped }) => {
    const service = await loadSdk();
    service?.InAppMessages.addEventListener('click', (event: InAppMessageClickEvent) =>
      onTapped(event, event.result.actionId),
    );
    service?.Notifications.addEventListener('foregroundWillDisplay', (event: NotificationWillDisplayEvent) =>
      onReceived(event.getNotification()),
    );
    service?.Notifications.addEventListener('click', (event: NotificationClickEvent) =>
      onTapped(event, event.notification.launchURL),
    );
  },
  setExternalUserId: async (id) => {
    const service = await loadSdk();
    service?.login(id || (await device.getDeviceId()));
  },
  sendTag: async (key, value) => {
    const service = await loadSdk();
    service?.User.addTag(key, value);
  },
};
