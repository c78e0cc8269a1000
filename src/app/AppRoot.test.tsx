import { act, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { changeLanguage } from '@/i18n/i18n';
import { plainStorage } from '@/platform/plainStorage';
import { AppRoot } from './AppRoot';

/** The native side of a phone that is always offered a newer update. */
const mockUpdates = {
  __esModule: true,
  isEnabled: true,
  isEmbeddedLaunch: false,
  latestContext: { restartCount: 0, isUpdatePending: false },
  addUpdatesStateChangeListener: () => ({ remove: () => undefined }),
  checkForUpdateAsync: jest.fn(async () => ({ isAvailable: true, isRollBackToEmbedded: false })),
  fetchUpdateAsync: jest.fn(async () => ({ isNew: true, isRollBackToEmbedded: false })),
  reloadAsync: jest.fn(async () => {
    mockUpdates.latestContext.restartCount += 1;
  }),
};
jest.mock('expo-updates', () => mockUpdates);

let mockStarted: Promise<unknown>;
jest.mock('./startup/start', () => ({
  get started() {
    return mockStarted;
  },
}));
jest.mock('./AppNavigator', () => ({
  AppNavigator: () => {
    throw new Error('The first screen is faulty.');
  },
}));

async function start(runStart: () => Promise<unknown>) {
  mockStarted = runStart();
  mockStarted.catch(() => undefined);
  await render(<AppRoot />);
  await act(() => jest.advanceTimersByTimeAsync(30_000));
}

const failToStart = async () => {
  throw new Error('The start is faulty.');
};

const startWithFaultyScreen = async () => {
  await changeLanguage('en');
  return { routes: [] };
};

beforeEach(() => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
  // React prints every error that a component throws.
  jest.spyOn(console, 'error').mockReturnValue(undefined);
  mockUpdates.latestContext.restartCount = 0;
  mockUpdates.reloadAsync.mockClear();
  // The error page must have its texts even if the storage hangs.
  jest.spyOn(plainStorage, 'getItem').mockReturnValue(new Promise(() => undefined));
});

test.each([
  ['fails', failToStart],
  ['never ends', () => new Promise(() => undefined)],
  ["opens a screen that can't be rendered", startWithFaultyScreen],
])('if the start %s, shows the error page and restarts with the newest update', async (_case, runStart) => {
  await start(runStart);
  expect(screen.getByText('An unexpected error has occurred')).toBeVisible();
  expect(mockUpdates.reloadAsync).toHaveBeenCalledTimes(1);
});

test("doesn't count the time in the background towards a slow start", async () => {
  mockStarted = new Promise(() => undefined);
  await render(<AppRoot />);
  AppState.currentState = 'background';
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(screen.queryByText('An unexpected error has occurred')).toBeNull();
  expect(mockUpdates.reloadAsync).not.toHaveBeenCalled();
});

test.each([
  { isEmbeddedLaunch: false, restarts: 1 },
  { isEmbeddedLaunch: true, restarts: 0 },
])('if all updates were withdrawn, restarts unless the script of the build runs: %p', async (row) => {
  mockUpdates.isEmbeddedLaunch = row.isEmbeddedLaunch;
  mockUpdates.checkForUpdateAsync.mockResolvedValueOnce({ isAvailable: false, isRollBackToEmbedded: true });
  mockUpdates.fetchUpdateAsync.mockResolvedValueOnce({ isNew: false, isRollBackToEmbedded: true });
  await start(failToStart);
  expect(mockUpdates.reloadAsync).toHaveBeenCalledTimes(row.restarts);
});

test("doesn't restart for ever if the start fails with every update", async () => {
  for (let count = 0; count < 10; count += 1) await start(failToStart);
  expect(mockUpdates.reloadAsync.mock.calls.length).toBeLessThan(5);
});
