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

interface Listener {
  topics: readonly string[];
  onMessage: (message: FeedMessage) => void;
  ticket?: string;
}

const RECONNECT_AFTER = 3_000;

const listeners = new Set<Listener>();
let socket: WebSocket | undefined;
let reconnecting: ReturnType<typeof setTimeout> | undefined;

function send(method: 'subscribe' | 'unsubscribe', topics: readonly string[], ticket?: string): void {
  if (socket?.readyState !== WebSocket.OPEN || topics.length === 0) return;
  socket.send(JSON.stringify({ method, topics, ...(ticket && { ticket }) }));
}

function deliver(text: unknown): void {
  let message: FeedMessage;
  try {
    message = JSON.parse(String(text));
  } catch {
    return;
  }
  for (const { topics, onMessage } of [...listeners]) {
    if (message.topic && topics.includes(message.topic)) onMessage(message);
  }
}

function connect(): void {
  clearTimeout(reconnecting);
  const opened = new WebSocket(settings.tradeFeed);
  socket = opened;
  opened.onopen = () => {
    for (const { topics, ticket } of listeners) send('subscribe', topics, ticket);
  };
  opened.onmessage = ({ data }) => deliver(data);
  opened.onclose = () => {
    if (socket !== opened) return;
    socket = undefined;
    if (listeners.size > 0) reconnecting = setTimeout(connect, RECONNECT_AFTER);
  };
}

/**
 * The one connection to the live market. It opens with the first listener, closes after the last, and comes back by
 * itself when the network has dropped it. Screens may listen to the same topics: a tab that gains the focus before the
 * other has lost it takes nothing away.
 */
export const WebSocketConnect = {
  /** Resolves the subscription by calling what it returns. User topics need a ticket. */
  subscribe(listener: Listener): () => void {
    listeners.add(listener);
    if (socket) send('subscribe', listener.topics, listener.ticket);
    else connect();
    return () => {
      if (!listeners.delete(listener)) return;
      const isHeld = (topic: string) => [...listeners].some(({ topics }) => topics.includes(topic));
      send(
        'unsubscribe',
        listener.topics.filter((topic) => !isHeld(topic)),
        listener.ticket,
      );
      if (listeners.size > 0) return;
      clearTimeout(reconnecting);
      socket?.close();
      socket = undefined;
    };
  },
};
