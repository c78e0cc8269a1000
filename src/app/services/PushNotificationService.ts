import { updateDeviceInfo } from '@/api/services/deviceInfo';
import { SessionManager } from '@/api/session/SessionManager';
import { segmentSetup } from '@/app/shared/analytics';
import { watchNetwork } from '@/platform/connection';
import { plainStorage } from '@/platform/plainStorage';
import { push } from '@/platform/push';
import type { PushMessage } from '@/platform/push.types';
import { setAskingPermission } from '@/store/appActions';
import { store } from '@/store/store';
import { EVENTS, getPushHandlers, type PushKind } from './pushEvents';

const CHANNEL = { id: 'key', name: 'Default Value' };
const TOKEN_KEY = 'fcmToken';
const SOURCE = 'firebase';

let token: string | undefined;

/**
 * Stores a new push token and sends it to the back end. Without a session, the next login or unlock sends it.
 */
async function setToken(newToken: string): Promise<void> {
  token = newToken;
  const storedToken = await plainStorage.getItem(TOKEN_KEY);
  if (storedToken === newToken) return;
  await plainStorage.setItem(TOKEN_KEY, newToken);
  if (SessionManager.getInstance().accessIsValid(SessionManager.MIN_SECONDS)) await updateDeviceInfo();
}

async function requestToken(): Promise<void> {
  if (token) return;
  try {
    const newToken = await push.getToken();
    if (newToken) await setToken(newToken);
  } catch {
    // The request fails while offline and is repeated once there is a connection.
  }
}

/**
 * Asks for permission to show notifications. The system's prompt sends the application to the background,
 * which must not count as an absence and lock it.
 */
async function requestPermission(): Promise<void> {
  store.dispatch(setAskingPermission(true));
  try {
    await push.requestPermission();
  } finally {
    store.dispatch(setAskingPermission(false));
  }
}

function onNotification(message: PushMessage, kind: PushKind): void {
  segmentSetup.track('push_notification_received', {
    push_campaign: message.notification,
    data: message.data,
    source: SOURCE,
  });
  const payload = { ...message.data, ...message.notification };
  for (const handle of getPushHandlers()?.handlers[kind] ?? []) {
    // The handlers don't wait for each other, and one that fails doesn't stop the next.
    new Promise((resolve) => resolve(handle(payload, kind))).catch(() => undefined);
  }
}

async function onForegroundMessage(message: PushMessage): Promise<void> {
  await push.display(message, CHANNEL).catch(() => undefined);
  onNotification(message, EVENTS.FOREGROUND);
}

const trackTap = (message: PushMessage) =>
  segmentSetup.track('push_notification_tapped', { push_campaign: message, data: message, source: SOURCE });

function openLink({ data }: PushMessage): void {
  if (typeof data?.link === 'string' && data.link) getPushHandlers()?.openLink(data.link);
}

/** Receives the exchange's own push messages and passes them to their handlers. */
export const PushNotificationService = {
  preinitialize: (): Promise<void> =>
    push.listenInBackground((message) => onNotification(message, EVENTS.BACKGROUND)),

  /** Customers who decline notifications get a token too: messages without a notification still arrive. */
  async initialize(): Promise<void> {
    await requestPermission();
    await push.listen({
      onToken: setToken,
      onMessage: onForegroundMessage,
      onOpened: (message) => {
        trackTap(message);
        openLink(message);
      },
    });
    requestToken();
    watchNetwork(async (isOnline) => {
      if (isOnline) await requestToken();
    });
    const initialMessage = await push.getInitialMessage();
    if (!initialMessage) return;
    trackTap(initialMessage);
    onNotification(initialMessage, EVENTS.OPENED);
    openLink(initialMessage);
  },

  /** The push token of this device, or undefined until the push service has issued it. */
  getToken: (): string | undefined => token,
};
