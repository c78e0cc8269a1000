import { AppState } from 'react-native';
import { emitLogout } from '@/api/userEpoch';
import { watchNetwork } from '@/platform/connection';
import { WebSocketConnect } from './WebSocketConnect';

/** A fake WebSocket, whose server side the test controls. */
class Feed {
  static OPEN = 1;
  static opened: Feed[] = [];
  readyState = 0;
  sent: string[] = [];
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: (event: { data: string }) => void;
  constructor() {
    Feed.opened.push(this);
  }
  send(text: string) {
    const { method, topics } = JSON.parse(text);
    this.sent.push(`${method} ${topics.join()}`);
  }
  close() {
    this.readyState = 3;
    this.onclose?.();
  }
  open() {
    this.readyState = Feed.OPEN;
    this.onopen?.();
  }
  tell(topic: string, last = 1) {
    this.onmessage?.({ data: JSON.stringify({ body: { last }, topic }) });
  }
}

const latest = () => Feed.opened.at(-1) as Feed;
const heard: string[] = [];
const follow = (name: string, ...topics: string[]) => {
  const stop = WebSocketConnect.subscribe({
    topics: topics.length > 0 ? topics : ['ticker@BTC_USDT'],
    onMessage: () => heard.push(name),
  });
  jest.advanceTimersByTime(0);
  return () => {
    stop();
    jest.advanceTimersByTime(0);
  };
};
const tellNetwork = jest.mocked(watchNetwork).mock.calls[0]?.[0];
const tellState = jest.mocked(AppState.addEventListener).mock.calls[0]?.[1];

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, { WebSocket: Feed });
  emitLogout();
  Feed.opened = [];
  heard.length = 0;
});
afterEach(() => {
  jest.runOnlyPendingTimers();
  jest.useRealTimers();
});

test('uses one connection when one tab takes over from another, and closes it when the customer logs out', () => {
  let leave = follow('home');
  latest().open();
  for (const name of ['trade', 'home', 'trade', 'home', 'trade']) {
    const enter = follow(name);
    leave();
    leave = enter;
    heard.length = 0;
    latest().tell('ticker@BTC_USDT');
    jest.advanceTimersByTime(200);
    expect(heard).toEqual([name]);
  }
  leave();
  expect(latest().sent).toEqual(['subscribe ticker@BTC_USDT', 'unsubscribe ticker@BTC_USDT']);
  follow('later')();
  expect(Feed.opened).toHaveLength(1);
  emitLogout();
  expect(latest().readyState).toBe(3);
});

test('subscribes to each topic once when the feed opens, and again after a reconnect', () => {
  const stops = [follow('btc'), follow('both', 'ticker@BTC_USDT', 'ticker@ETH_USDT')];
  const topics = ['subscribe ticker@BTC_USDT', 'subscribe ticker@ETH_USDT'];
  latest().open();
  expect(latest().sent).toEqual(topics);
  latest().close();
  expect(WebSocketConnect.isStale()).toBe(true);
  jest.advanceTimersByTime(5_000);
  expect(Feed.opened).toHaveLength(2);
  latest().open();
  expect(latest().sent).toEqual(topics);
  latest().tell('ticker@ETH_USDT');
  expect(WebSocketConnect.isStale()).toBe(false);
  expect(heard).toEqual(['both']);
  for (const stop of stops) stop();
});

test('marks prices as old and reconnects when the market is silent, while own orders may be silent for hours', () => {
  const stop = follow('own', 'order_status');
  latest().open();
  jest.advanceTimersByTime(3_600_000);
  expect(WebSocketConnect.isStale()).toBe(false);

  const stopTicker = follow('btc');
  jest.advanceTimersByTime(4_000);
  expect(WebSocketConnect.isStale()).toBe(false);
  jest.advanceTimersByTime(2_000);
  expect(WebSocketConnect.isStale()).toBe(true);
  expect(Feed.opened).toHaveLength(1);
  jest.advanceTimersByTime(10_000);
  expect(Feed.opened).toHaveLength(2);
  latest().open();
  expect(WebSocketConnect.isStale()).toBe(true);
  latest().tell('ticker@BTC_USDT');
  expect(WebSocketConnect.isStale()).toBe(false);
  stopTicker();
  stop();
});

test('treats a rarely traded pair as live despite long silences', () => {
  const stop = follow('btc');
  const tellAfter = (seconds: number) => {
    for (let second = 0; second < seconds; second += 1) {
      if (latest().readyState === 0) latest().open();
      jest.advanceTimersByTime(1_000);
    }
    const wasOld = WebSocketConnect.isStale();
    latest().tell('ticker@BTC_USDT');
    return wasOld;
  };
  tellAfter(25);
  tellAfter(25);
  const connections = Feed.opened.length;
  expect([25, 29, 25].map(tellAfter)).toEqual([false, false, false]);
  expect(Feed.opened).toHaveLength(connections);

  // Once messages arrive every second, a few seconds of silence make the prices old again, even after the
  // phone was asleep for a short time.
  for (let time = 0; time < 30; time += 1) tellAfter(1);
  tellState?.('background');
  jest.setSystemTime(Date.now() + 20_000);
  latest().tell('ticker@BTC_USDT');
  tellState?.('active');
  jest.advanceTimersByTime(6_000);
  expect(WebSocketConnect.isStale()).toBe(true);
  stop();
});

test('marks prices as old while offline, and reconnects at once when the network is back', () => {
  const stop = follow('btc');
  latest().open();
  tellNetwork?.(false);
  expect(WebSocketConnect.isStale()).toBe(true);
  expect(latest().readyState).toBe(3);
  tellNetwork?.(true);
  expect(Feed.opened).toHaveLength(2);
  latest().open();
  latest().tell('ticker@BTC_USDT');
  expect(WebSocketConnect.isStale()).toBe(false);
  stop();
});

test('delivers only the latest market message, five times a second, but every message about own orders at once', () => {
  const prices: unknown[] = [];
  const topics = ['ticker@BTC_USDT', 'order_status'];
  const stop = WebSocketConnect.subscribe({ topics, onMessage: ({ body }) => prices.push(body?.last) });
  latest().open();
  for (let last = 1; last <= 40; last += 1) {
    latest().tell('ticker@BTC_USDT', last);
    jest.advanceTimersByTime(10);
  }
  expect(prices).toEqual([1, 20, 40]);
  latest().tell('order_status', 41);
  latest().tell('order_status', 42);
  expect(prices).toEqual([1, 20, 40, 41, 42]);
  stop();
});

test('reconnects at once when the phone wakes up, and loads what was missed', () => {
  const onReconnect = jest.fn();
  const topics = ['balance', 'ticker@BTC_USDT'];
  const stop = WebSocketConnect.subscribe({ topics, onMessage: jest.fn(), onReconnect });
  latest().open();
  tellState?.('background');
  // The phone's timers don't run while it is asleep.
  jest.setSystemTime(Date.now() + 60_000);
  tellState?.('active');
  expect(Feed.opened).toHaveLength(2);
  latest().open();
  expect(onReconnect).toHaveBeenCalledTimes(1);
  expect(WebSocketConnect.isStale()).toBe(true);
  latest().tell('ticker@BTC_USDT');
  expect(WebSocketConnect.isStale()).toBe(false);
  stop();
});

test('receives nothing more once the customer has left the application for long, until the return', () => {
  const stop = follow('btc');
  latest().open();
  AppState.currentState = 'background';
  tellState?.('background');
  const tellAfter = (seconds: number) => {
    jest.setSystemTime(Date.now() + seconds * 1_000);
    latest().tell('ticker@BTC_USDT');
    return latest().readyState;
  };
  expect([tellAfter(20), tellAfter(20)]).toEqual([Feed.OPEN, 3]);
  expect(WebSocketConnect.isStale()).toBe(true);
  jest.advanceTimersByTime(60_000);
  expect(Feed.opened).toHaveLength(1);

  AppState.currentState = 'active';
  tellState?.('active');
  expect(Feed.opened).toHaveLength(2);
  latest().open();
  latest().tell('ticker@BTC_USDT');
  expect(WebSocketConnect.isStale()).toBe(false);
  stop();
});

test('does not try to reconnect all the time while the feed is down', () => {
  const stop = follow('btc');
  for (let second = 0; second < 600; second += 1) {
    if (latest().readyState !== 3) latest().close();
    jest.advanceTimersByTime(1_000);
  }
  expect(Feed.opened.length).toBeGreaterThan(6);
  expect(Feed.opened.length).toBeLessThan(16);
  stop();
});
