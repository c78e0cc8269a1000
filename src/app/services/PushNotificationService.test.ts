import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { connectAnalytics } from '@/app/shared/analytics';
import { watchNetwork } from '@/platform/connection';
import { push } from '@/platform/push';
import type { PushListeners, PushMessage } from '@/platform/push.types';
import { store } from '@/store/store';
import { PushNotificationService } from './PushNotificationService';
import { connectPushHandlers } from './pushEvents';

let listeners: PushListeners;
let inBackground: (message: PushMessage) => void;

jest.mock('@/platform/push', () => ({
  push: {
    listenInBackground: jest.fn(async (onMessage) => {
      inBackground = onMessage;
    }),
    requestPermission: jest.fn(async () => false),
    getToken: jest.fn(async () => 'address-1'),
    listen: jest.fn(async (given) => {
      listeners = given;
    }),
    getInitialMessage: jest.fn(),
    display: jest.fn(async () => undefined),
  },
}));

const sandbox = testSandbox();
const track = jest.fn(async () => undefined);
const openLink = jest.fn();
const handled: string[] = [];

const message: PushMessage = {
  data: { token: '123456', title: 'of the data', link: 'zelto://cryptodetail/BTC' },
  notification: { title: 'Approve your login' },
};

beforeAll(() => {
  connectAnalytics({ track, screen: track, identify: track, forget: track });
  const note = (name: string) => (payload: { title?: string }, kind: string) => {
    handled.push(`${name} ${kind} ${payload.title}`);
  };
  const throws = () => {
    throw new Error('a handler of a broken screen');
  };
  connectPushHandlers({
    handlers: {
      FOREGROUND: [throws, note('login')],
      BACKGROUND: [note('validation')],
      OPENED: [async () => throws(), note('address')],
    },
    openLink,
  });
});
beforeEach(() => {
  jest.clearAllMocks();
  handled.length = 0;
});

test('receives messages while offline without a token, and sends each later token to the back end', async () => {
  connectApi({ getPushToken: async () => PushNotificationService.getToken() });
  await sandbox.signIn('argentina@zelto.test');
  jest.mocked(push.getToken).mockRejectedValueOnce(new Error('no connection'));
  await PushNotificationService.initialize();
  await listeners.onMessage(message);
  expect(handled).toHaveLength(1);
  expect(PushNotificationService.getToken()).toBeUndefined();

  await jest.mocked(watchNetwork).mock.lastCall?.[0](true);
  await listeners.onToken('address-2');
  const told = sandbox.control.requests('/api/v2/device-info/device-info-update/');
  expect(told.map(({ body }) => body)).toMatchObject([
    { registration_id: 'address-1' },
    { registration_id: 'address-2' },
  ]);
});

test('passes messages to the handlers of their kind even if notifications are declined', async () => {
  await PushNotificationService.preinitialize();
  await PushNotificationService.initialize();
  expect(PushNotificationService.getToken()).toBe('address-2');
  expect(store.getState().app.askingPermission).toBe(false);

  inBackground(message);
  await listeners.onMessage(message);
  expect(push.display).toHaveBeenCalledWith(message, { id: 'key', name: 'Default Value' });
  expect(openLink).not.toHaveBeenCalled();
  await listeners.onOpened(message);
  expect(openLink.mock.calls).toEqual([['zelto://cryptodetail/BTC']]);
  expect(handled).toEqual([
    'validation BACKGROUND Approve your login',
    'login FOREGROUND Approve your login',
  ]);
});

test('handles the notification that started the application and opens its link', async () => {
  jest.mocked(push.getInitialMessage).mockResolvedValue(message);
  await PushNotificationService.initialize();
  expect(handled).toEqual(['address OPENED Approve your login']);
  expect(openLink).toHaveBeenCalledTimes(1);
  expect(track.mock.calls).toEqual([
    ['push_notification_tapped', expect.anything()],
    ['push_notification_received', expect.anything()],
  ]);
  expect(JSON.stringify(track.mock.calls)).not.toContain('123456');
});

test('does not listen for messages if the permission request fails', async () => {
  jest.mocked(push.requestPermission).mockRejectedValue(new Error('no window to ask in'));
  await expect(PushNotificationService.initialize()).rejects.toThrow();
  expect(store.getState().app.askingPermission).toBe(false);
  expect(push.listen).not.toHaveBeenCalled();
});
