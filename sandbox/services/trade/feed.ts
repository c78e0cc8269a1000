import type { WebSocket } from 'ws';
import { handleMessages } from '../../http/messages.ts';
import { getTradingEvents } from '../../world/trading/accounts.ts';
import { executeOpenOrders } from '../../world/trading/exchange.ts';
import { getFeedRate } from '../../world/trading/ladder.ts';
import { findPair } from '../../world/trading/pairs.ts';
import { getDailyStats } from '../../world/trading/prices.ts';
import { getTickets } from '../../world/trading/tickets.ts';
import type { World } from '../../world/world.ts';
import { describeBook } from './market.ts';

export interface FeedRequest {
  method: 'subscribe' | 'unsubscribe';
  topics: string[];
  ticket?: string;
}

/** Topics about the customer's own account, with the event that announces a change. */
const accountEvents: Record<string, 'order' | 'balance'> = { order_status: 'order', balance: 'balance' };

const SEND_INTERVAL_MS = 50;

function describeTicker(code: string, world: World) {
  const pair = findPair(code);
  const { last, first, high, low, usdVolume } = getDailyStats(pair, world);
  return {
    base_code: pair.base,
    quote_code: pair.quote,
    last: last.toNumber(),
    first: first.toNumber(),
    high: high.toNumber(),
    low: low.toNumber(),
    quote_volume: usdVolume.toNumber(),
  };
}

/** Returns the current data of a topic such as "ticker@BTC_USDT", or undefined if the topic is unknown. */
function getMarketData(topic: string, world: World): object | undefined {
  const [name, pairCode = ''] = topic.split('@');
  if (name === 'ticker') return describeTicker(pairCode, world);
  if (name === 'orderbook/level_2_with_users') return describeBook(findPair(pairCode), world);
  return undefined;
}

/** One connection to the live market, with the topics that it has subscribed to. */
class TradeFeed {
  readonly #connection: WebSocket;
  readonly #getWorld: () => World;
  readonly #marketTopics = new Set<string>();
  readonly #accountUnsubscribers = new Map<string, () => void>();
  /** How many messages are to be sent. A fraction is carried over to the next interval. */
  #dueMessages = 0;
  #nextTopicIndex = 0;

  constructor(connection: WebSocket, getWorld: () => World) {
    this.#connection = connection;
    this.#getWorld = getWorld;
  }

  handleRequest({ method, topics, ticket }: FeedRequest): void {
    for (const topic of topics) {
      if (method !== 'subscribe') this.#unsubscribe(topic);
      else if (accountEvents[topic]) this.#subscribeToAccount(topic, ticket);
      else this.#subscribeToMarket(topic);
    }
  }

  #subscribeToMarket(topic: string): void {
    this.#marketTopics.add(topic);
    this.#sendMarketData(topic);
  }

  #subscribeToAccount(topic: string, ticket = ''): void {
    const customer = getTickets(this.#getWorld()).get(ticket);
    if (!customer || this.#accountUnsubscribers.has(topic)) return;
    const event = `${customer.uuid}:${accountEvents[topic]}`;
    const emitter = getTradingEvents(this.#getWorld());
    const sendChange = (body: object) => this.send({ topic, body });
    emitter.on(event, sendChange);
    this.#accountUnsubscribers.set(topic, () => emitter.off(event, sendChange));
  }

  #unsubscribe(topic: string): void {
    this.#marketTopics.delete(topic);
    this.#accountUnsubscribers.get(topic)?.();
    this.#accountUnsubscribers.delete(topic);
  }

  unsubscribeFromAccount(): void {
    for (const unsubscribe of this.#accountUnsubscribers.values()) unsubscribe();
  }

  send(message: object): void {
    this.#connection.send(JSON.stringify(message));
  }

  #sendMarketData(topic: string): void {
    try {
      const body = getMarketData(topic, this.#getWorld());
      if (body) this.send({ topic, body });
    } catch {
      // For an unknown pair nothing is sent.
    }
  }

  sendAllMarketData(): void {
    for (const topic of this.#marketTopics) this.#sendMarketData(topic);
  }

  /**
   * Sends the market data that is due after one more interval. The topics take turns, at the rate of `getFeedRate`,
   * but each is sent at least once a second.
   */
  sendDueMarketData(): void {
    const topics = [...this.#marketTopics];
    const messagesPerSecond = Math.max(topics.length, getFeedRate(this.#getWorld()).rate);
    this.#dueMessages += (messagesPerSecond * SEND_INTERVAL_MS) / 1_000;
    for (; this.#dueMessages >= 1; this.#dueMessages -= 1) {
      const topic = topics[this.#nextTopicIndex % topics.length];
      this.#nextTopicIndex += 1;
      if (topic) this.#sendMarketData(topic);
    }
  }

  close(): void {
    this.#connection.terminate();
  }
}

/** All connections to the live market. */
export class TradeFeeds {
  readonly log: FeedRequest[] = [];
  readonly #feeds = new Set<TradeFeed>();

  serve(connection: WebSocket, getWorld: () => World): void {
    const feed = new TradeFeed(connection, getWorld);
    handleMessages(connection, (request: FeedRequest) => {
      this.log.push(request);
      feed.handleRequest(request);
    });
    const timer = setInterval(() => {
      executeOpenOrders(getWorld());
      feed.sendDueMarketData();
    }, SEND_INTERVAL_MS);
    this.#feeds.add(feed);
    connection.on('close', () => {
      clearInterval(timer);
      feed.unsubscribeFromAccount();
      this.#feeds.delete(feed);
    });
  }

  send(message: object): void {
    for (const feed of this.#feeds) feed.send(message);
  }

  sendAllMarketData(): void {
    for (const feed of this.#feeds) feed.sendAllMarketData();
  }

  closeAll(): void {
    for (const feed of this.#feeds) feed.close();
  }
}
