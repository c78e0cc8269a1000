import type { WebSocket } from 'ws';
import { takeMessages } from '../../http/messages.ts';
import { news } from '../../world/trading/accounts.ts';
import { catchUp } from '../../world/trading/exchange.ts';
import { tempo } from '../../world/trading/ladder.ts';
import { findPair } from '../../world/trading/pairs.ts';
import { dayOf } from '../../world/trading/prices.ts';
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
    const { last, first, high, low, usdVolume } = dayOf(pair, world);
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
   * Sends market data at the rate of `tempo`: one subscribed topic after the other, each at least once a
   * second. Changes to the customer's own orders and balances are sent at once.
   */
  serve(connection: WebSocket, world: () => World): void {
    const followed = new Set<string>();
    const private_ = new Map<string, () => void>();
    const tell = (topic: string) => {
      try {
        const body = bodyOf(topic, world());
        if (body) connection.send(JSON.stringify({ topic, body }));
      } catch {
        // For an unknown pair nothing is sent.
      }
    };
    const listen = (topic: string, ticket?: string) => {
      const customer = tickets(world()).get(ticket ?? '');
      if (!customer || private_.has(topic)) return;
      const event = `${customer.uuid}:${userTopics[topic]}`;
      const bulletin = news(world());
      const pass = (body: object) => connection.send(JSON.stringify({ topic, body }));
      bulletin.on(event, pass);
      private_.set(topic, () => bulletin.off(event, pass));
    };
    takeMessages(connection, (request: FeedRequest) => {
      this.log.push(request);
      for (const topic of request.topics) {
        if (request.method !== 'subscribe') {
          followed.delete(topic);
          private_.get(topic)?.();
          private_.delete(topic);
        } else if (userTopics[topic]) listen(topic, request.ticket);
        else {
          followed.add(topic);
          tell(topic);
        }
      }
    });

    let turn = 0;
    let due = 0;
    const PULSE = 50;
    const timer = setInterval(() => {
      catchUp(world());
      const topics = [...followed];
      due += (Math.max(topics.length, tempo(world()).rate) * PULSE) / 1_000;
      for (; due >= 1; due -= 1) {
        const topic = topics[turn++ % topics.length];
        if (topic) tell(topic);
      }
    }, PULSE);
    const feed = { connection, tellAll: () => followed.forEach(tell) };
    this.#feeds.add(feed);
    connection.on('close', () => {
      clearInterval(timer);
      for (const stop of private_.values()) stop();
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
