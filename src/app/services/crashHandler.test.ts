import { errorMonitoring } from '@/platform/errorMonitoring';
import { CrashHandler } from './crashHandler';

let uncaught: (error?: unknown) => void;
jest.mock('@/platform/errorMonitoring', () => ({
  errorMonitoring: {
    report: jest.fn(),
    onUncaughtError: (handler: typeof uncaught) => {
      uncaught = handler;
    },
  },
}));

test('reports uncaught errors with the id of the account', async () => {
  await CrashHandler.initialize();
  const error = new Error('undefined is not a function');
  uncaught(error);
  uncaught('a text');
  uncaught();
  expect(jest.mocked(errorMonitoring.report).mock.calls).toEqual([
    [
      error,
      'uncaught',
      { userId: '0', attributes: { 'message-rn': error.message, 'stack-rn': error.stack } },
    ],
    ['RN Fatal: a text', 'uncaught', { userId: '0' }],
    ['RN Fatal: Unknown', 'uncaught', { userId: '0' }],
  ]);
});
