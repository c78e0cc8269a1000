import { Platform } from 'react-native';
import { settings } from '@/settings';
import { createServiceLoader } from './outsideService';
import type { Push, PushMessage } from './push.types';
import { checkPermissionAndroid13, requestNotificationPermission } from './pushPermission';

const loadSdk = createServiceLoader('Push messages', settings.services.firebaseFiles, async () => {
  const sdk = await import('@react-native-firebase/messaging');
  return { ...sdk, messaging: sdk.getMessaging() };
});

/** The messages by the identifiers of the notifications that `display` has created for them. */
const displayedMessages = new Map<string, PushMessage>();

export const push: Push = {
  listenInBackground: async (onMessage) => {
    const sdk = await loadSdk();
    sdk?.setBackgroundMessageHandler(sdk.messaging, async (message) => onMessage(message));
  },
  requestPermission: async () => {
    if (Platform.OS === 'android') return checkPermissionAndroid13();
    const sdk = await loadSdk();
    return sdk ? requestNotificationPermission() : undefined;
  },
  getToken: async () => {
    const sdk = await loadSdk();
    return sdk?.getToken(sdk.messaging);
  },
  listen: async ({ onToken, onMessage, onOpened }) => {
    const sdk = await loadSdk();
    if (!sdk) return;
    sdk.onTokenRefresh(sdk.messaging, onToken);
    sdk.onMessage(sdk.messaging, onMessage);
    sdk.onNotificationOpenedApp(sdk.messaging, onOpened);

    // On Android `display` creates notifications of its own, which the SDK doesn't know.
    if (Platform.OS !== 'android') return;
    const { addNotificationResponseReceivedListener } = await import('expo-notifications');
    addNotificationResponseReceivedListener(({ notification }) => {
      const message = displayedMessages.get(notification.request.identifier);
      if (message) onOpened(message);
    });
  },
  getInitialMessage: async () => {
    const sdk = await loadSdk();
    return (await sdk?.getInitialNotification(sdk.messaging)) ?? undefined;
  },
  display: async (message, { id, name }) => {
    if (Platform.OS !== 'android' || !message.notification) return;
    const notifications = await import('expo-notifications');
    notifications.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: false,
        shouldSetBadge: false,
      }),
    });
    await notifications.setNotificationChannelAsync(id, {
      name,
      importance: notifications.AndroidImportance.HIGH,
    });
    const { title, body } = message.notification;
    const identifier = await notifications.scheduleNotificationAsync({
      content: { title, body, color: '#7606FF' },
      trigger: { channelId: id },
    });
    displayedMessages.set(identifier, message);
  },
  clear: async () => {
    if (!(await loadSdk())) return;
    displayedMessages.clear();
    const { dismissAllNotificationsAsync } = await import('expo-notifications');
    await dismissAllNotificationsAsync();
  },
};
