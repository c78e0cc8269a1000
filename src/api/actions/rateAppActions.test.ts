import { waitFor } from '@testing-library/react-native';
import { requestStoreReview } from '@/platform/storeReview';
import { setAskingPermission } from '@/store/appActions';
import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { testSandbox } from '../testing/testSandbox';
import { getPendingReview } from './rateAppActions';

jest.mock('@/platform/storeReview');
const ask = jest.mocked(requestStoreReview);
const sandbox = testSandbox();

beforeEach(async () => {
  jest.clearAllMocks();
  store.dispatch(setAskingPermission(false));
  await sandbox.signIn('argentina@zelto.test');
});

test.each([
  { what: 'the server wants it', pending: true, isAsked: true },
  { what: 'the server does not want it', pending: false, isAsked: false },
  { what: 'another prompt is on the screen', pending: true, isAsking: true, isAsked: false },
  { what: 'it is forced and the server fails', status: 500, force: true, isAsked: true },
])(
  'asked for a rating when $what: $isAsked',
  async ({ pending, isAsking = false, status = 200, force, isAsked }) => {
    ask.mockResolvedValue(true);
    store.dispatch(setAskingPermission(isAsking));
    sandbox.control.failNext(endpoints.rateApp, status, { pending_review: pending });
    const isDone = new Promise<void>((resolve) => {
      store.dispatch(getPendingReview(force, resolve)).then(() => isAsked || resolve());
    });
    await isDone;
    expect(ask).toHaveBeenCalledTimes(isAsked ? 1 : 0);
    const reports = () => sandbox.control.requests(endpoints.rateApp, 'POST').map(({ body }) => body);
    await waitFor(() => expect(reports()).toEqual(isAsked ? [{ pending_review: false }] : []));
  },
);

test.each([
  ['a user who declines', () => ask.mockResolvedValue(false)],
  ['a user whose device has no store', () => ask.mockRejectedValue(new Error('no store'))],
])('%s is asked again another day', async (_who, arm) => {
  arm();
  await new Promise<void>((resolve) => void store.dispatch(getPendingReview(true, resolve)));
  expect(sandbox.control.requests(endpoints.rateApp, 'POST')).toEqual([]);
  expect(store.getState().app.askingPermission).toBe(false);
});
