import { createPauses, since } from '@zelto/core-library';
import { AppState } from 'react-native';
import { whenUserLeaves } from '@/api/userEpoch';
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

/** The market speaks all the time; the customer's own topics may be silent for days. */
const isMarketTopic = (topic: string) => topic.includes('@');

/** The feed may add something of its own to a customer's topic, never to that of a pair. */
const isAbout = (told: string, topic: string) =>
  isMarketTopic(topic) ? told === topic : told.includes(topic);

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

/** After so long without a word from the market its prices count as old, and after twice as long its connection is replaced. */
const PATIENCE = 5_000;
/** Some pairs are seldom traded. */
const LONGEST_PATIENCE = 30_000;
/** After a longer sleep a phone may hold a connection that is dead and doesn't know it. */
const LONG_SLEEP = 30_000;
/** The market writes far more often than anybody can read. */
const MARKET_PAUSE = 200;

const listeners = new Set<Listener>();
/** The topics that the feed has been asked for, with their tickets. */
const followed = new Map<string, string | undefined>();
let socket: WebSocket | undefined;
let isOnline = true;
const pauses = createPauses();
let reconnecting: ReturnType<typeof setTimeout> | undefined;
let watchdog: ReturnType<typeof setInterval> | undefined;
let heardAt = 0;
let learnedPatience = PATIENCE;
const isOpen = () => socket?.readyState === WebSocket.OPEN;
const patience = () => (isOpen() ? learnedPatience : PATIENCE);

/** The market may be silent again for as long as it was, until it has spoken for a while. */
function learnFrom(silence: number): void {
  const wanted = Math.max(PATIENCE, 2 * silence, learnedPatience - silence);
  learnedPatience = Math.min(wanted, LONGEST_PATIENCE);
}

let isOld = false;
const watchers = new Set<() => void>();
function setOld(next: boolean): void {
  if (isOld === next) return;
  isOld = next;
  for (const watcher of watchers) watcher();
}

function send(method: 'subscribe' | 'unsubscribe', topics: readonly string[], ticket?: string): void {
  if (topics.length > 0) socket?.send(JSON.stringify({ method, topics, ...(ticket && { ticket }) }));
}

/** Asks the feed for what is listened to, each topic once, and for nothing else. */
function settle(): void {
  if (!isOpen()) return;
  const left = new Map(followed);
  for (const { topics, ticket } of listeners) {
    const added = topics.filter((topic) => !followed.has(topic));
    send('subscribe', added, ticket);
    for (const topic of added) followed.set(topic, ticket);
    for (const topic of topics) left.delete(topic);
  }
  for (const ticket of new Set(left.values())) {
    const topics = [...left.keys()].filter((topic) => left.get(topic) === ticket);
    send('unsubscribe', topics, ticket);
    for (const topic of topics) followed.delete(topic);
  }
}

/** Waits a moment, since the next screen may be about to listen to the topics that this one leaves. */
let settling: ReturnType<typeof setTimeout> | undefined;
function settleSoon(): void {
  clearTimeout(settling);
  settling = setTimeout(settle);
}

function deliver(text: string): void {
  let message: FeedMessage;
  try {
    message = JSON.parse(text);
  } catch {
    return;
  }
  const { topic: told } = message;
  if (!told) return;
  for (const { topics, onMessage } of [...listeners]) {
    if (topics.some((topic) => isAbout(told, topic))) onMessage(message);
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
  // A phone that sleeps hears nothing, whatever the market says.
  if (!asleepSince) learnFrom(since(heardAt));
  heardAt = Date.now();
  setOld(false);
  const text = String(data);
  // Market topics name their pair after an "@". The customer's own news are never held back.
  const [, marketTopic] = /^\{"topic":\s*"([^"@]+@[^"]+)"/.exec(text) ?? [];
  if (marketTopic && followed.has(marketTopic)) {
    waiting.set(marketTopic, text);
    if (!pause) deliverWaiting();
  } else deliver(text);
}

const followsMarket = () => [...followed.keys()].some(isMarketTopic);

/** Whether the feed still speaks: a connection can die without a word and stay open for hours. */
function check(): void {
  const mayBeSilent = isOpen() && !followsMarket();
  if (mayBeSilent) {
    heardAt = Date.now();
    setOld(false);
  }
  const silence = since(heardAt);
  if (silence >= patience()) setOld(true);
  if (silence < 2 * patience()) return;
  // It has died, or there was nothing to say: the next one has more time to show which.
  if (isOpen()) learnFrom(silence);
  reconnect();
}

function connect(isReturn = false): void {
  disconnect();
  if (!isOnline) {
    // The network tells when it is back.
    setOld(true);
    return;
  }
  const opened = new WebSocket(settings.tradeFeed);
  socket = opened;
  heardAt = Date.now();
  watchdog = setInterval(() => {
    check();
    // Not before: one that drops whoever comes hasn't come back.
    if (!isOld) pauses.end();
  }, 1_000);
  whenUserLeaves(disconnect);
  opened.onopen = () => {
    settle();
    check();
    if (isReturn) for (const { onReturn } of [...listeners]) onReturn?.();
  };
  opened.onmessage = ({ data }) => receive(data);
  opened.onclose = () => {
    if (socket === opened) reconnect();
  };
}

/** After a pause: when the feed comes up again, all customers are waiting for it. */
function reconnect(): void {
  disconnect();
  if (listeners.size === 0) return;
  setOld(true);
  reconnecting = setTimeout(connect, pauses.begin(), true);
}

function disconnect(): void {
  const left = socket;
  socket = undefined;
  followed.clear();
  clearTimeout(reconnecting);
  clearInterval(watchdog);
  left?.close();
}

/** For connections that can't be trusted any more. */
function renew(): void {
  if (listeners.size > 0) connect(true);
  else disconnect();
}

watchNetwork((next) => {
  if (next === isOnline) return;
  isOnline = next;
  renew();
});

let asleepSince: number | undefined;
AppState.addEventListener('change', (state) => {
  if (state !== 'active') {
    asleepSince ??= Date.now();
    return;
  }
  const slept = since(asleepSince ?? Date.now());
  asleepSince = undefined;
  // What was heard before the sleep isn't live any more, whatever has become of the connection.
  if (followsMarket() && since(heardAt) >= patience()) setOld(true);
  // The sleep itself is no silence of the market's.
  heardAt = Math.min(heardAt + slept, Date.now());
  if (!socket || slept >= LONG_SLEEP) renew();
});

/**
 * The one connection to the live market. It opens with the first listener, stays open from screen to screen until the
 * customer logs out, and comes back by itself when it has died, with or without a word. Screens may listen to the same
 * topics: the feed is asked for each once.
 *
 * News of the market reach a listener at most five times a second, the newest of each topic; news of the customer's
 * own orders and balances at once. Screens use `useLiveTopics`.
 */
export const WebSocketConnect = {
  /** Gives the function that ends the subscription. */
  subscribe(listener: Listener): () => void {
    listeners.add(listener);
    if (socket) settleSoon();
    else connect(isOld);
    return () => {
      if (listeners.delete(listener)) settleSoon();
    };
  },

  /** Whether what the screens show is no longer live. */
  isOld: () => isOld,
  watch(watcher: () => void): () => void {
    watchers.add(watcher);
    return () => watchers.delete(watcher);
  },
};
