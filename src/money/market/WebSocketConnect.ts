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
export const pairTopic = (topic: string, { base, quote }: { base: string; quote: string }) =>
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
 * In milliseconds. If the market sends nothing for this long, its prices count as old. After twice this time,
 * the connection is replaced.
 */
const DEFAULT_TIMEOUT = 5_000;
/** In milliseconds. `DEFAULT_TIMEOUT` is extended to at most this time, since some pairs are rarely traded. */
const LONGEST_PATIENCE = 30_000;
/** In milliseconds. After a longer sleep, a phone's connection may be dead without the phone noticing. */
const LONG_SLEEP = 30_000;
/** In milliseconds, between deliveries. The market sends far more messages than anybody can read. */
const MARKET_PAUSE = 200;

const listeners = new Set<Listener>();
/** The subscribed topics, with their tickets. */
const followed = new Map<string, string | undefined>();
let socket: WebSocket | undefined;
let isOnline = true;
const backoff = createBackoff();
let reconnecting: ReturnType<typeof setTimeout> | undefined;
let watchdog: ReturnType<typeof setInterval> | undefined;
let receivedAt = 0;
let learnedTimeout = DEFAULT_TIMEOUT;
const isOpen = () => socket?.readyState === WebSocket.OPEN;
const getTimeout = () => (isOpen() ? learnedTimeout : DEFAULT_TIMEOUT);

/**
 * Adapts how long the market may be silent before its prices count as old. After a long silence, the time
 * grows to twice that silence; while messages keep arriving, it shrinks again.
 */
function adaptPatience(silence: number): void {
  const wanted = Math.max(DEFAULT_TIMEOUT, 2 * silence, learnedTimeout - silence);
  learnedTimeout = Math.min(wanted, LONGEST_PATIENCE);
}

let isStale = false;
const watchers = new Set<() => void>();
function setOld(next: boolean): void {
  if (isStale === next) return;
  isStale = next;
  for (const watcher of watchers) watcher();
}

function send(method: 'subscribe' | 'unsubscribe', topics: readonly string[], ticket?: string): void {
  if (topics.length > 0) socket?.send(JSON.stringify({ method, topics, ...(ticket && { ticket }) }));
}

/** Subscribes to each topic that has listeners, once, and unsubscribes from all others. */
function syncSubscriptions(): void {
  if (!isOpen()) return;
  const unusedTopics = new Map(followed);
  for (const { topics, ticket } of listeners) {
    const added = topics.filter((topic) => !followed.has(topic));
    send('subscribe', added, ticket);
    for (const topic of added) followed.set(topic, ticket);
    for (const topic of topics) unusedTopics.delete(topic);
  }
  for (const ticket of new Set(unusedTopics.values())) {
    const topics = [...unusedTopics.keys()].filter((topic) => unusedTopics.get(topic) === ticket);
    send('unsubscribe', topics, ticket);
    for (const topic of topics) followed.delete(topic);
  }
}

/** Delays `syncSubscriptions`, since the next screen may be about to use the topics that this one leaves. */
let settling: ReturnType<typeof setTimeout> | undefined;
function scheduleSync(): void {
  clearTimeout(settling);
  settling = setTimeout(syncSubscriptions);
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
 * The latest message of each market topic that waits for delivery. It isn't parsed yet, because most messages
 * are replaced before they are delivered.
 */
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
  // A phone that is asleep receives nothing, whether or not the market is silent.
  if (!asleepSince) adaptPatience(elapsedSince(receivedAt));
  receivedAt = Date.now();
  setOld(false);
  const text = String(data);
  // Market topics have an "@" before the pair. Messages about own orders and balances are never delayed.
  const [, marketTopic] = /^\{"topic":\s*"([^"@]+@[^"]+)"/.exec(text) ?? [];
  if (marketTopic && followed.has(marketTopic)) {
    waiting.set(marketTopic, text);
    if (!pause) deliverWaiting();
  } else deliver(text);
}

const followsMarket = () => [...followed.keys()].some(isMarketTopic);

/** Checks whether messages still arrive, and reconnects if not. A dead connection can stay open for hours. */
function check(): void {
  const mayBeSilent = isOpen() && !followsMarket();
  if (mayBeSilent) {
    receivedAt = Date.now();
    setOld(false);
  }
  const silence = elapsedSince(receivedAt);
  if (silence >= getTimeout()) setOld(true);
  if (silence < 2 * getTimeout()) return;
  // Either the connection has died or the market was only silent. The next connection is given more time, to
  // tell the two apart.
  if (isOpen()) adaptPatience(silence);
  reconnect();
}

function connect(isReturn = false): void {
  disconnect();
  if (!isOnline) {
    // `watchNetwork` connects again once the network is back.
    setOld(true);
    return;
  }
  const opened = new WebSocket(settings.tradeFeed);
  socket = opened;
  receivedAt = Date.now();
  watchdog = setInterval(() => {
    check();
    // Ends the retry delay only when data is live: a feed that drops new connections hasn't recovered.
    if (!isStale) backoff.end();
  }, 1_000);
  onLogout(disconnect);
  opened.onopen = () => {
    syncSubscriptions();
    check();
    if (isReturn) for (const { onReconnect } of [...listeners]) onReconnect?.();
  };
  opened.onmessage = ({ data }) => receive(data);
  opened.onclose = () => {
    if (socket === opened) reconnect();
  };
}

/**
 * Reconnects after a random delay. Otherwise all customers would connect at the same moment when the feed
 * comes up again.
 */
function reconnect(): void {
  disconnect();
  if (listeners.size === 0) return;
  setOld(true);
  reconnecting = setTimeout(connect, backoff.begin(), true);
}

function disconnect(): void {
  const oldSocket = socket;
  socket = undefined;
  followed.clear();
  clearTimeout(reconnecting);
  clearInterval(watchdog);
  oldSocket?.close();
}

/** Replaces a connection that may be dead. */
function replaceConnection(): void {
  if (listeners.size > 0) connect(true);
  else disconnect();
}

watchNetwork((next) => {
  if (next === isOnline) return;
  isOnline = next;
  replaceConnection();
});

let asleepSince: number | undefined;
AppState.addEventListener('change', (state) => {
  if (state !== 'active') {
    asleepSince ??= Date.now();
    return;
  }
  const slept = elapsedSince(asleepSince ?? Date.now());
  asleepSince = undefined;
  // Prices from before the sleep aren't live any more, even if the connection has survived it.
  if (followsMarket() && elapsedSince(receivedAt) >= getTimeout()) setOld(true);
  // The time asleep doesn't count as silence of the market.
  receivedAt = Math.min(receivedAt + slept, Date.now());
  if (!socket || slept >= LONG_SLEEP) replaceConnection();
});

/**
 * The only connection to the live market. It opens with the first listener, stays open from screen to screen
 * until the customer logs out, and reconnects by itself, even if it died without being closed. Each topic is
 * subscribed once, however many screens listen to it.
 *
 * A listener gets market messages at most five times a second, only the latest of each topic. Messages about
 * the customer's own orders and balances are delivered at once. Screens use `useLiveTopics`.
 */
export const WebSocketConnect = {
  /** Returns the function that ends the subscription. */
  subscribe(listener: Listener): () => void {
    listeners.add(listener);
    if (socket) scheduleSync();
    else connect(isStale);
    return () => {
      if (listeners.delete(listener)) scheduleSync();
    };
  },

  /** Whether the data on the screens is no longer live. */
  isStale: () => isStale,
  watch(watcher: () => void): () => void {
    watchers.add(watcher);
    return () => watchers.delete(watcher);
  },
};
