import { act } from '@testing-library/react-native';
import { Alert, AppState, type AppStateStatus, BackHandler, Linking } from 'react-native';
import { hasPendingRequests } from '@/api/testing/testSandbox';

/** The texts of the alerts of this test. Each is closed at once, by its last button. */
export const alerts: string[] = [];
/** The addresses of the pages that the application has opened in the browser. */
export const openedPages: string[] = [];

let lastUpdate: Promise<void> = Promise.resolve();
/**
 * Like `act`, but one after the other. If two overlap, which happens after a test has timed out, React renders
 * nothing any more.
 */
export function update(change: () => Promise<void>): Promise<void> {
  const run = async () => {
    await act(change);
  };
  lastUpdate = lastUpdate.then(run, run);
  return lastUpdate;
}

type Listener = (event: never) => unknown;
const appStateListeners = new Set<Listener>();
const linkListeners = new Set<Listener>();
const backKeyListeners = new Set<Listener>();

/** Remembers the listeners that the application adds, so that the test can call them. */
const rememberIn = (listeners: Set<Listener>) =>
  ((_type: string, listener: Listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  }) as never;
const emit = (listeners: Set<Listener>, event: unknown) =>
  update(async () => {
    for (const listener of [...listeners]) listener(event as never);
  });

/**
 * The phone's time when a test file begins, so that no result depends on the day or the hour of the run. It is noon
 * in Argentina, late in a month: the sales of the last weeks count towards the monthly limits.
 */
const START = Date.parse('2026-12-30T12:00:00-03:00');

let testNumber = 0;
const { setTimeout: setRealTimeout } = globalThis;

// The clock stands still while the computer is busy, so the tests give the same results on a slow computer.
beforeAll(() => {
  jest.useFakeTimers({
    now: START,
    doNotFake: ['clearImmediate', 'nextTick', 'queueMicrotask', 'setImmediate'],
  });
  // Jest's own function draws a frame each millisecond, which makes animations slow.
  Object.defineProperty(globalThis, 'requestAnimationFrame', {
    value: (draw: FrameRequestCallback) => setTimeout(() => draw(performance.now()), 16),
  });
});
beforeEach(() => {
  testNumber += 1;
  jest.restoreAllMocks();
  alerts.length = 0;
  openedPages.length = 0;
  jest.spyOn(AppState, 'addEventListener').mockImplementation(rememberIn(appStateListeners));
  jest.spyOn(Linking, 'addEventListener').mockImplementation(rememberIn(linkListeners));
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation(rememberIn(backKeyListeners));
  jest.spyOn(Linking, 'openURL').mockImplementation(async (url) => {
    openedPages.push(url);
  });
  jest.spyOn(Alert, 'alert').mockImplementation((title, text, buttons) => {
    alerts.push([title, text].filter(Boolean).join(' '));
    setTimeout(() => buttons?.at(-1)?.onPress?.());
  });
});

/** Lets time pass, in milliseconds, with everything that the application does meanwhile. */
export async function wait(ms: number): Promise<void> {
  const startedIn = testNumber;
  // First all requests get their responses, and the application reads them. The sandbox runs in this process and
  // responds within a few turns, or some hundred on a busy machine. A request without a response after 2,000 turns
  // will never get one, so the clock then runs fast until the application gives up.
  for (let turn = 0, idleTurns = 0; idleTurns < 4; turn += 1) {
    await update(async () => {
      await new Promise((resolve) => setRealTimeout(resolve, 1));
      await jest.advanceTimersByTimeAsync(turn < 2_000 ? 1 : 500);
    });
    idleTurns = hasPendingRequests() ? 0 : idleTurns + 1;
  }
  await update(() => jest.advanceTimersByTimeAsync(ms));
  // A test that has timed out must not go on in the next one.
  if (startedIn !== testNumber) throw new Error('This test is over');
}

/** Waits until the expectation holds, for 20 seconds of the phone's clock at most. */
export async function waitFor<Result>(expectation: () => Result | Promise<Result>): Promise<Result> {
  for (let waited = 0; ; waited += 100) {
    try {
      return await expectation();
    } catch (error) {
      if (waited > 20_000) throw error;
    }
    await wait(100);
  }
}

/** In milliseconds. After this time, the prices and fees on a screen are out of date. */
export const PRICE_EXPIRY_MS = 61_000;

/** Sets the clock forward, as if the phone had slept: no timer has run in the meantime. */
export const sleep = (ms: number): void => {
  jest.setSystemTime(Date.now() + ms);
};

const changeAppState = (state: AppStateStatus): Promise<void> => emit(appStateListeners, state);

/** Leaves the application and returns to it after this time, in milliseconds. Doesn't wait for responses. */
export async function spendInBackground(ms: number): Promise<void> {
  await changeAppState('background');
  sleep(ms);
  await changeAppState('active');
}

export const emitLink = (url: string): Promise<void> => emit(linkListeners, { url });

/** Presses the back key of an Android phone. Resolves to whether this has closed the application. */
export async function pressBackKey(): Promise<boolean> {
  const exitApp = jest.spyOn(BackHandler, 'exitApp').mockClear().mockReturnValue();
  await update(async () => {
    // The newest listener comes first. One that returns true keeps the key from the others.
    const isHandled = [...backKeyListeners].reverse().some((listener) => listener(undefined as never));
    if (!isHandled) BackHandler.exitApp();
  });
  return exitApp.mock.calls.length > 0;
}
