import type { WebSocket } from 'ws';
import { handleMessages } from '../../http/messages.ts';

interface Letter {
  topic: string;
  message: string;
  publishedAt: number;
  from: WebSocket;
}

interface Call {
  id: number | string;
  /** Absent if the message only acknowledges another one. */
  method?: string;
  params: Record<string, string> & { topics?: string[] };
}

/** How long a message is kept for later subscribers, in milliseconds. */
const MESSAGE_LIFETIME_MS = 5 * 60_000;

/**
 * Passes encrypted messages between sites and wallets, like WalletConnect's relay. Each connection receives
 * the messages of the topics that it has subscribed to, except for its own.
 */
export class WalletRelay {
  readonly #listeners = new Map<WebSocket, Set<string>>();
  #letters: Letter[] = [];
  #deliveries = 1;

  serve(connection: WebSocket): void {
    this.#listeners.set(connection, new Set());
    connection.on('close', () => this.#listeners.delete(connection));
    handleMessages(connection, (call: Call) => {
      if (!call.method) return;
      const [result, deliver] = this.#carryOut(call, connection);
      connection.send(JSON.stringify({ id: call.id, jsonrpc: '2.0', result }));
      deliver?.();
    });
  }

  closeAll(): void {
    for (const connection of this.#listeners.keys()) connection.terminate();
  }

  /** Returns the response to a call, and a function to run once the response has been sent. */
  #carryOut({ method, params }: Call, from: WebSocket): [result: unknown, deliver?: () => void] {
    const { topic = '', message = '', topics = [], pairingTopic = '', sessionTopic = '' } = params;
    switch (method) {
      case 'irn_subscribe':
        return [topic, () => this.#subscribe(from, topic)];
      case 'irn_batchSubscribe':
        return [topics, () => topics.forEach((each) => void this.#subscribe(from, each))];
      case 'irn_unsubscribe':
        this.#listeners.get(from)?.delete(topic);
        return [true];
      case 'irn_batchFetchMessages':
        return [{ messages: [], hasMore: false }];
      case 'irn_publish':
        return [true, () => this.#post(topic, message, from)];
      case 'wc_proposeSession':
        return [
          true,
          () => {
            this.#subscribe(from, pairingTopic);
            this.#post(pairingTopic, params.sessionProposal, from);
          },
        ];
      case 'wc_approveSession':
        return [
          true,
          () => {
            this.#subscribe(from, sessionTopic);
            this.#post(pairingTopic, params.sessionProposalResponse, from);
            this.#post(sessionTopic, params.sessionSettlementRequest, from);
          },
        ];
      default:
        return [true];
    }
  }

  #subscribe(connection: WebSocket, topic: string): void {
    const topics = this.#listeners.get(connection);
    if (!topics || topics.has(topic)) return;
    topics.add(topic);
    for (const letter of this.#letters)
      if (letter.topic === topic && letter.from !== connection) this.#deliver(letter, connection);
  }

  #post(topic: string, message = '', from: WebSocket): void {
    const publishedAt = Date.now();
    const letter: Letter = { topic, message, publishedAt, from };
    this.#letters = [
      ...this.#letters.filter((kept) => publishedAt - kept.publishedAt < MESSAGE_LIFETIME_MS),
      letter,
    ];
    for (const [connection, topics] of this.#listeners)
      if (connection !== from && topics.has(topic)) this.#deliver(letter, connection);
  }

  #deliver({ topic, message, publishedAt }: Letter, connection: WebSocket): void {
    const params = { id: topic, data: { topic, message, publishedAt } };
    const id = Date.now() * 1000 + this.#deliveries++;
    connection.send(JSON.stringify({ id, jsonrpc: '2.0', method: 'irn_subscription', params }));
  }
}
