import type { WebSocket } from 'ws';
import { handleMessages } from '../../http/messages.ts';
import { news } from '../../world/trading/accounts.ts';
import { executeOpenOrders } from '../../world/trading/exchange.ts';
import { feedRate } from '../../world/trading/ladder.ts';
import { findPair } from '../../world/trading/pairs.ts';
import { dailyStatsOf } from '../../world/trading/prices.ts';
import { tickets } from '../../world/trading/tickets.ts';
import type { World } from '../../world/world.ts';
import { describeBook } from './market.ts';

export interface FeedRequest {
  method: 'subscribe' | 'unsubscribe';
  topics: string[];
  ticket?: string;
}

const userTopics: Record<string, 'order' | 'balance'> = { order_status: 'order', balance: 'balance' };

/** Returns the current data of a topic such as "ticker@BTC_USDT", or undefined if the topic is unknown. */
function bodyOf(topic: string, world: World): object | undefined {
  const [name, code = ''] = topic.split('@');
  if (name === 'ticker') {
    const pair = findPair(code);
    const { last, first, high, low, usdVolume } = dailyStatsOf(pair, world);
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
  return name === 'orderbook/level_2_with_users' ? describeBook(findPair(code), world) : undefined;
}

/** All connections to the live market. */
export class TradeFeeds {
  readonly log: FeedRequest[] = [];
  readonly #feeds = new Set<{ connection: WebSocket; tellAll: () => void }>();

  /**
   * Sends market data at the rate of `feedRate`: one subscribed topic after the other, each at least once a
   * second. Changes to the customer's own orders and balances are sent at once.
   */
  serve(connection: WebSocket, world: () => World): void {
    const marketTopics = new Set<string>();
    const unsubscribers = new Map<string, () => void>();
    const sendTopic = (topic: string) => {
      try {
        const body = bodyOf(topic, world());
        if (body) connection.send(JSON.stringify({ topic, body }));
      } catch {
        // For an unknown pair nothing is sent.
      }
    };
    const listen = (topic: string, ticket?: string) => {
      const customer = tickets(world()).get(ticket ?? '');
      if (!customer || unsubscribers.has(topic)) return;
      const event = `${customer.uuid}:${userTopics[topic]}`;
      const emitter = news(world());
      const forward = (body: object) => connection.send(JSON.stringify({ topic, body }));
      emitter.on(event, forward);
      unsubscribers.set(topic, () => emitter.off(event, forward));
    };
    handleMessages(connection, (request: FeedRequest) => {
      this.log.push(request);
      for (const topic of request.topics) {
        if (request.method !== 'subscribe') {
          marketTopics.delete(topic);
          unsubscribers.get(topic)?.();
          unsubscribers.delete(topic);
        } else if (userTopics[topic]) listen(topic, request.ticket);
        else {
          marketTopics.add(topic);
          sendTopic(topic);
        }
      }
    });

    let topicIndex = 0;
    let due = 0;
    const PULSE = 50;
    const timer = setInterval(() => {
      executeOpenOrders(world());
      const topics = [...marketTopics];
      due += (Math.max(topics.length, feedRate(world()).rate) * PULSE) / 1_000;
      for (; due >= 1; due -= 1) {
        const topic = topics[topicIndex++ % topics.length];
        if (topic) sendTopic(topic);
      }
    }, PULSE);
    const feed = { connection, tellAll: () => marketTopics.forEach(sendTopic) };
    this.#feeds.add(feed);
    connection.on('close', () => {
      clearInterval(timer);
      for (const stop of unsubscribers.values()) stop();
      this.#feeds.delete(feed);
    });
  }

  send(message: object): void {
    for (const { connection } of this.#feeds) connection.send(JSON.stringify(message));
  }

  tellEverything(): void {
    for (const { tellAll } of this.#feeds) tellAll();
  }

  closeAll(): void {
    for (const { connection } of this.#feeds) connection.terminate();
  }
}
