import { randomBytes } from 'node:crypto';
import * as Notifications from 'expo-notifications';
import * as Tracking from 'expo-tracking-transparency';
import { Platform } from 'react-native';
import { aes } from './aes';
import { aes as browserAes } from './aes.web';
import { getAdvertisingId } from './attribution';
import { watchNetwork } from './connection';
import { errorMonitoring } from './errorMonitoring';
import { push } from './push';

jest.unmock('./aes');
jest.unmock('./connection');
jest.unmock('./errorMonitoring');
jest.mock('@/settings', () => ({
  settings: { services: { firebaseFiles: 'folder' }, errorMonitoringDsn: 'dsn' },
}));

// The native modules that these files call.
jest.mock('react-native-quick-crypto', () => ({ ...jest.requireActual('node:crypto'), Buffer }));
jest.mock('expo-tracking-transparency', () => ({ getAdvertisingIdAsync: jest.fn() }));
const mockReports: unknown[] = [];
jest.mock('@sentry/react-native', () => {
  let prepare = (event: unknown) => event;
  return {
    init: ({ beforeSend }: { beforeSend: typeof prepare }) => {
      prepare = beforeSend;
    },
    captureException: (error: Error, details: object) =>
      mockReports.push(prepare({ message: error.message, ...details })),
    reactNativeErrorHandlersIntegration: () => undefined,
  };
});
const mockNetwork: ((state: { isConnected: boolean | null }) => void)[] = [];
jest.mock('@react-native-community/netinfo', () => ({
  addEventListener: (listener: never) => mockNetwork.push(listener),
}));
jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: () => undefined,
  onTokenRefresh: () => undefined,
  onMessage: () => undefined,
  onNotificationOpenedApp: () => undefined,
}));
jest.mock('expo-notifications', () => ({
  AndroidImportance: {},
  setNotificationHandler: () => undefined,
  setNotificationChannelAsync: async () => undefined,
  scheduleNotificationAsync: jest.fn(async ({ content }) => `id of ${content.title}`),
  addNotificationResponseReceivedListener: jest.fn(),
  dismissAllNotificationsAsync: async () => undefined,
}));

test.each([0, 15, 16, 100_000])(
  'phones and browsers decrypt %i bytes that the other has encrypted',
  (length) => {
    const [key, iv, bytes] = [randomBytes(32), randomBytes(16), randomBytes(length)];
    for (const [writer, reader] of [
      [aes, browserAes],
      [browserAes, aes],
    ] as const) {
      const text = writer.toBase64(writer.encrypt(key, iv, bytes));
      expect(Buffer.from(reader.decrypt(key, iv, reader.fromBase64(text)))).toEqual(bytes);
    }
  },
);

test('a tap on a notification of an Android phone opens its message, but not after a logout', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const onOpened = jest.fn();
  await push.listen({ onToken: jest.fn(), onMessage: jest.fn(), onOpened });
  const message = {
    notification: { title: 'You have received money' },
    data: { link: 'zelto://transactions/7' },
  };
  await push.display(message, { id: 'key', name: 'News' });
  const [onTap] = jest.mocked(Notifications.addNotificationResponseReceivedListener).mock.lastCall ?? [];
  const tap = () =>
    onTap?.({ notification: { request: { identifier: `id of ${message.notification.title}` } } } as never);
  tap();
  expect(onOpened).toHaveBeenCalledWith(message);
  await push.clear();
  tap();
  expect(onOpened).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});

test('a network whose state is unknown counts as a connection', () => {
  const states: boolean[] = [];
  watchNetwork((isOnline) => states.push(isOnline));
  for (const isConnected of [true, false, null]) mockNetwork.at(-1)?.({ isConnected });
  expect(states).toEqual([true, false, true]);
});

test('error reports contain no tokens', async () => {
  const link = 'https://app.zelto.example/authentication/complete-login/secret-1';
  await errorMonitoring.report(new Error(`No answer from ${link}`), 'login', {
    attributes: { token: 'secret-2' },
  });
  expect(mockReports).toEqual([
    expect.objectContaining({ message: expect.stringMatching(/^No answer from/) }),
  ]);
  expect(JSON.stringify(mockReports)).not.toContain('secret');
});

test('a login waits for the advertising identifier of the phone for one second at most', async () => {
  jest.useFakeTimers();
  jest.mocked(Tracking.getAdvertisingIdAsync as () => unknown).mockReturnValue(new Promise(() => undefined));
  const id = getAdvertisingId();
  await jest.advanceTimersByTimeAsync(1_000);
  expect(await id).toBeNull();
  jest.useRealTimers();
});
