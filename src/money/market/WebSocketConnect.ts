import { AppState } from 'react-native';
import { settings } from '@/settings';

export const WEBSOCKET_TOPICS = {
  ORDERBOOK: 'orderbook/level_2_with_users',
  TICKER: 'ticker',
  ORDERS: 'order_status',
  BALANCE: 'balance',
} as const;

/** The topic of one pair: "ticker@BTC_USDT". */
export const pairTopic = (topic: string, { base, quote }: { base: string; quote: string }) =>
  `${topic}@${base}_${quote}`;

export interface FeedMessage {
  topic?: string;
  body?: Record<string, unknown>;
}

export interface Listener {
  topics: readonly string[];
  onMessage: (message: FeedMessage) => void;
  /** The customer's own topics need one. */
  ticket?: string;
  /** The feed is back after a while without news: what was missed has to be read. */
  onReturn?: () => void;
}

const RECONNECT_AFTER = 3_000;
/** So long a connection may take before prices count as old. */
const PATIENCE = 5_000;
/** After a longer sleep a phone may hold a connection that is dead and doesn't know it. */
const LONG_SLEEP = 30_000;
/** The market writes far more often than anybody can read. */
const MARKET_PAUSE = 100;

const listeners = new Set<Listener>();
let socket: WebSocket | undefined;
let reconnecting: ReturnType<typeof setTimeout> | undefined;
let late: ReturnType<typeof setTimeout> | undefined;

let isOld = false;
const watchers = new Set<() => void>();
function setOld(next: boolean): void {
  if (isOld === next) return;
  isOld = next;
  for (const watcher of watchers) watcher();
}

const isHeld = (topic: string) => [...listeners].some(({ topics }) => topics.includes(topic));

function send(method: 'subscribe' | 'unsubscribe', topics: readonly string[], ticket?: string): void {
  if (socket?.readyState !== WebSocket.OPEN || topics.length === 0) return;
  socket.send(JSON.stringify({ method, topics, ...(ticket && { ticket }) }));
}

function deliver(text: string): void {
  let message: FeedMessage;
  try {
    message = JSON.parse(text);
  } catch {
    return;
  }
  for (const { topics, onMessage } of [...listeners]) {
    if (message.topic && topics.includes(message.topic)) onMessage(message);
  }
}

/** The newest text of each market topic that waits for its turn, unread: most are replaced before anybody reads them. */
const waiting = new Map<string, string>();
let pause: ReturnType<typeof setTimeout> | undefined;

function deliverWaiting(): void {
  pause = undefined;
  if (waiting.size === 0) return;
  const texts = [...waiting.values()];
  waiting.clear();
  pause = setTimeout(deliverWaiting, MARKET_PAUSE);
  texts.forEach(deliver);
}

function receive(data: unknown): void {
  const text = String(data);
  // Market topics name their pair after an "@". The customer's own news are never held back.
  const [, marketTopic] = /^\{"topic":\s*"([^"@]+@[^"]+)"/.exec(text) ?? [];
  if (marketTopic) {
    waiting.set(marketTopic, text);
    if (!pause) deliverWaiting();
  } else deliver(text);
}

function connect(isReturn = false): void {
  clearTimeout(reconnecting);
  const opened = new WebSocket(settings.tradeFeed);
  socket = opened;
  clearTimeout(late);
  late = setTimeout(() => setOld(true), PATIENCE);
  opened.onopen = () => {
    clearTimeout(late);
    setOld(false);
    for (const { topics, ticket, onReturn } of [...listeners]) {
      send('subscribe', topics, ticket);
      if (isReturn) onReturn?.();
    }
  };
  opened.onmessage = ({ data }) => receive(data);
  opened.onclose = () => {
    if (socket !== opened) return;
    clearTimeout(late);
    socket = undefined;
    if (listeners.size === 0) return;
    setOld(true);
    reconnecting = setTimeout(connect, RECONNECT_AFTER, true);
  };
}

function disconnect(): void {
  const left = socket;
  socket = undefined;
  clearTimeout(reconnecting);
  clearTimeout(late);
  left?.close();
}

let asleepSince: number | undefined;
AppState.addEventListener('change', (state) => {
  if (state !== 'active') {
    asleepSince ??= Date.now();
    return;
  }
  const slept = Date.now() - (asleepSince ?? Date.now());
  asleepSince = undefined;
  if (listeners.size === 0) return;
  if (socket && slept < LONG_SLEEP) return;
  disconnect();
  connect(true);
});

/**
 * The one connection to the live market. It opens with the first listener, closes after the last, and comes back by
 * itself when the network or a phone's sleep has ended it. Screens may listen to the same topics: a tab that gains the
 * focus before the other has lost it takes nothing away.
 *
 * News of the market reach a listener at most every tenth of a second, the newest of each topic; news of the customer's
 * own orders and balances at once. Screens use `useLiveTopics`.
 */
export const WebSocketConnect = {
  /** Gives the function that ends the subscription. */
  subscribe(listener: Listener): () => void {
    const added = listener.topics.filter((topic) => !isHeld(topic));
    listeners.add(listener);
    if (socket) send('subscribe', added, listener.ticket);
    else connect();
    return () => {
      if (!listeners.delete(listener)) return;
      send(
        'unsubscribe',
        listener.topics.filter((topic) => !isHeld(topic)),
        listener.ticket,
      );
      if (listeners.size > 0) return;
      disconnect();
      setOld(false);
    };
  },

  /** Whether what the screens show is no longer live. */
  isOld: () => isOld,
  watch(watcher: () => void): () => void {
    watchers.add(watcher);
    return () => watchers.delete(watcher);
  },
};
