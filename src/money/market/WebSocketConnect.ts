import { createBackoff, elapsedSince } from '@zelto/core-library';
import { AppState } from 'react-native';
import { onLogout } from '@/api/userEpoch';
import { watchNetwork } from '@/platform/connection';
import { settings } from '@/settings';

export const WEBSOCKET_TOPICS = {
  ORDERBOOK: 'orderbook/level_2_with_users',
  TICKER: 'ticker',
  ORDERS: 'order_status',
  BALANCE: 'balance',
} as const;

/** The topic of one pair: "ticker@BTC_USDT". */
export const getPairTopic = (topic: string, { base, quote }: { base: string; quote: string }) =>
  `${topic}@${base}_${quote}`;

/**
 * Whether a topic is about the market, which sends messages all the time. The customer's own topics may be
 * silent for days.
 */
const isMarketTopic = (topic: string) => topic.includes('@');

/**
 * Whether a message belongs to a topic. For the customer's own topics, the feed may send a longer name that
 * contains the topic's name.
 */
const matchesTopic = (messageTopic: string, topic: string) =>
  isMarketTopic(topic) ? messageTopic === topic : messageTopic.includes(topic);

export interface FeedMessage {
  topic?: string;
  body?: Record<string, unknown>;
}

export interface Listener {
  topics: readonly string[];
  onMessage: (message: FeedMessage) => void;
  /** Access ticket, required for the customer's own topics. */
  ticket?: string;
  /** Called when the feed is back after an interruption, so that missed data can be loaded. */
  onReconnect?: () => void;
}

/**
 * If the market sends nothing for this long, its prices count as stale. After twice this time, the connection
 * is replaced.
 */
const DEFAULT_TIMEOUT_MS = 5_000;
/** The timeout grows to at most this time, for pairs that are rarely traded. */
const MAX_TIMEOUT_MS = 30_000;
/** After a longer sleep, a phone's connection may be dead without the phone noticing. */
const LONG_SLEEP_MS = 30_000;
const WATCHDOG_INTERVAL_MS = 1_000;
/** Market messages are throttled, because the market sends far more of them than anybody can read. */
const DELIVERY_INTERVAL_MS = 200;

const listeners = new Set<Listener>();
/** The topics that the feed sends on this connection, with their tickets. */
const subscribedTopics = new Map<string, string | undefined>();
let socket: WebSocket | undefined;
let isOnline = true;
const backoff = createBackoff();
let reconnectTimer: ReturnType<typeof setTimeout> | undefined;
let watchdog: ReturnType<typeof setInterval> | undefined;
/** When the last message arrived. */
let receivedAt = 0;
/** When the phone fell asleep; undefined while the application is in use. */
let asleepSince: number | undefined;
let adaptiveTimeout = DEFAULT_TIMEOUT_MS;

const isOpen = () => socket?.readyState === WebSocket.OPEN;
const getTimeout = () => (isOpen() ? adaptiveTimeout : DEFAULT_TIMEOUT_MS);

/**
 * Adapts how long the market may be silent before its prices count as stale. After a long silence, the
 * timeout grows to twice that silence; while messages keep arriving, it shrinks again.
 */
function adaptTimeout(silence: number): void {
  const timeout = Math.max(DEFAULT_TIMEOUT_MS, 2 * silence, adaptiveTimeout - silence);
  adaptiveTimeout = Math.min(timeout, MAX_TIMEOUT_MS);
}

let isStale = false;
const staleListeners = new Set<() => void>();
function setStale(value: boolean): void {
  if (isStale === value) return;
  isStale = value;
  for (const listener of staleListeners) listener();
}

function send(method: 'subscribe' | 'unsubscribe', topics: readonly string[], ticket?: string): void {
  if (topics.length > 0) socket?.send(JSON.stringify({ method, topics, ...(ticket && { ticket }) }));
}

/**
 * Subscribes to each topic that has listeners, once, and unsubscribes from all others. A topic whose ticket has
 * changed is subscribed again.
 */
function syncSubscriptions(): void {
  if (!isOpen()) return;
  const unusedTopics = new Map(subscribedTopics);
  for (const { topics, ticket } of listeners) {
    for (const topic of topics) if (subscribedTopics.get(topic) === ticket) unusedTopics.delete(topic);
  }
  for (const ticket of new Set(unusedTopics.values())) {
    const topics = [...unusedTopics.keys()].filter((topic) => unusedTopics.get(topic) === ticket);
    send('unsubscribe', topics, ticket);
    for (const topic of topics) subscribedTopics.delete(topic);
  }
  for (const { topics, ticket } of listeners) {
    const newTopics = topics.filter((topic) => !subscribedTopics.has(topic));
    send('subscribe', newTopics, ticket);
    for (const topic of newTopics) subscribedTopics.set(topic, ticket);
  }
}

let syncTimer: ReturnType<typeof setTimeout> | undefined;
/** Debounces `syncSubscriptions`, since the next screen may need the topics that this one has just left. */
function scheduleSync(): void {
  clearTimeout(syncTimer);
  syncTimer = setTimeout(syncSubscriptions);
}

function deliver(text: string): void {
  let message: FeedMessage;
  try {
    message = JSON.parse(text);
  } catch {
    return;
  }
  const { topic: messageTopic } = message;
  if (!messageTopic) return;
  for (const { topics, onMessage } of [...listeners]) {
    if (topics.some((topic) => matchesTopic(messageTopic, topic))) onMessage(message);
  }
}

/**
 * The latest undelivered message of each market topic. The messages aren't parsed yet, because most of them
 * are replaced before they are delivered.
 */
const pendingMessages = new Map<string, string>();
let deliveryTimer: ReturnType<typeof setTimeout> | undefined;

function deliverPending(): void {
  deliveryTimer = undefined;
  if (pendingMessages.size === 0) return;
  const texts = [...pendingMessages.values()];
  pendingMessages.clear();
  deliveryTimer = setTimeout(deliverPending, DELIVERY_INTERVAL_MS);
  texts.forEach(deliver);
}

/** Matches a message of a market topic, whose name has an "@" before the pair. */
const MARKET_MESSAGE = /"topic"\s*:\s*"([^"@]+@[^"]+)"/;

/** Whether the customer left the application so long ago that the return replaces the connection anyway. */
const isLongInBackground = () =>
  AppState.currentState === 'background' && elapsedSince(asleepSince ?? Date.now()) >= LONG_SLEEP_MS;

function receive(data: unknown): void {
  // Checked for each message, because Android runs no timers in the background but keeps the connection open.
  if (isLongInBackground()) {
    setStale(hasMarketTopics());
    disconnect();
    return;
  }
  // A phone that is asleep receives nothing, whether or not the market is silent.
  if (!asleepSince) adaptTimeout(elapsedSince(receivedAt));
  receivedAt = Date.now();
  setStale(false);
  const text = String(data);
  const [, marketTopic] = MARKET_MESSAGE.exec(text) ?? [];
  if (marketTopic && subscribedTopics.has(marketTopic)) {
    pendingMessages.set(marketTopic, text);
    if (!deliveryTimer) deliverPending();
  } else {
    // Messages about the customer's own orders and balances are never delayed.
    deliver(text);
  }
}

const hasMarketTopics = () => [...subscribedTopics.keys()].some(isMarketTopic);

/** Checks whether messages still arrive, and reconnects if not. A dead connection can stay open for hours. */
function checkConnection(): void {
  const mayBeSilent = isOpen() && !hasMarketTopics();
  if (mayBeSilent) {
    receivedAt = Date.now();
    setStale(false);
  }
  const silence = elapsedSince(receivedAt);
  if (silence >= getTimeout()) setStale(true);
  if (silence < 2 * getTimeout()) return;
  // Either the connection has died or the market was only silent. The next connection is given more time, to
  // tell the two apart.
  if (isOpen()) adaptTimeout(silence);
  reconnect();
}

function connect({ isReconnect }: { isReconnect: boolean }): void {
  disconnect();
  if (!isOnline) {
    // `watchNetwork` connects again once the network is back.
    setStale(true);
    return;
  }
  const newSocket = new WebSocket(settings.tradeFeed);
  socket = newSocket;
  receivedAt = Date.now();
  watchdog = setInterval(() => {
    checkConnection();
    // Ends the retry delay only when data is live: a feed that drops new connections hasn't recovered.
    if (!isStale) backoff.end();
  }, WATCHDOG_INTERVAL_MS);
  onLogout(disconnect);
  newSocket.onopen = () => {
    syncSubscriptions();
    checkConnection();
    if (isReconnect) for (const { onReconnect } of [...listeners]) onReconnect?.();
  };
  newSocket.onmessage = ({ data }) => receive(data);
  newSocket.onclose = () => {
    if (socket === newSocket) reconnect();
  };
}

/**
 * Reconnects after an exponential backoff with a random part. Otherwise all customers would connect at the
 * same moment when the feed comes up again.
 */
function reconnect(): void {
  disconnect();
  if (listeners.size === 0) return;
  setStale(true);
  reconnectTimer = setTimeout(() => connect({ isReconnect: true }), backoff.begin());
}

function disconnect(): void {
  const oldSocket = socket;
  // Cleared before the socket is closed, so that `onclose` doesn't reconnect.
  socket = undefined;
  subscribedTopics.clear();
  clearTimeout(reconnectTimer);
  clearInterval(watchdog);
  oldSocket?.close();
}

/** Replaces a connection that may be dead. */
function replaceConnection(): void {
  if (listeners.size > 0) connect({ isReconnect: true });
  else disconnect();
}

watchNetwork((isNetworkOnline) => {
  if (isNetworkOnline === isOnline) return;
  isOnline = isNetworkOnline;
  replaceConnection();
});

AppState.addEventListener('change', (state) => {
  if (state !== 'active') {
    asleepSince ??= Date.now();
    return;
  }
  const sleepMs = elapsedSince(asleepSince ?? Date.now());
  asleepSince = undefined;
  // Prices from before the sleep aren't live any more, even if the connection has survived it.
  if (hasMarketTopics() && elapsedSince(receivedAt) >= getTimeout()) setStale(true);
  // The time asleep doesn't count as silence of the market.
  receivedAt = Math.min(receivedAt + sleepMs, Date.now());
  if (!socket || sleepMs >= LONG_SLEEP_MS) replaceConnection();
});

/**
 * The only connection to the live market. It opens with the first listener, stays open from screen to screen
 * until the customer logs out or leaves the application for long, and reconnects by itself, even if it died
 * without being closed. Each topic is subscribed once, however many screens listen to it.
 *
 * A listener gets market messages at most five times a second, only the latest of each topic. Messages about
 * the customer's own orders and balances are delivered at once. Screens use `useLiveTopics`.
 */
export const WebSocketConnect = {
  /** Returns the function that ends the subscription. */
  subscribe(listener: Listener): () => void {
    listeners.add(listener);
    if (socket) scheduleSync();
    else connect({ isReconnect: isStale });
    return () => {
      if (listeners.delete(listener)) scheduleSync();
    };
  },

  /** Whether the market's data on the screens is no longer live. */
  isStale: () => isStale,
  /** Calls the listener whenever `isStale` changes. Returns the function that ends this. */
  watch(listener: () => void): () => void {
    staleListeners.add(listener);
    return () => staleListeners.delete(listener);
  },
};
