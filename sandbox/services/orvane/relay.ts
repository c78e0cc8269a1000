import type { WebSocket } from 'ws';
import { handleMessages } from '../../http/messages.ts';

interface RelayMessage {
  topic: string;
  message: string;
  publishedAt: number;
  sender: WebSocket;
}

interface RpcCall {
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
  readonly #topicsByConnection = new Map<WebSocket, Set<string>>();
  #messages: RelayMessage[] = [];
  #deliveryCount = 0;

  serve(connection: WebSocket): void {
    this.#topicsByConnection.set(connection, new Set());
    connection.on('close', () => this.#topicsByConnection.delete(connection));
    handleMessages(connection, (call: RpcCall) => {
      if (!call.method) return;
      const [result, afterResponse] = this.#handleCall(call, connection);
      connection.send(JSON.stringify({ id: call.id, jsonrpc: '2.0', result }));
      afterResponse?.();
    });
  }

  closeAll(): void {
    for (const connection of this.#topicsByConnection.keys()) connection.terminate();
  }

  /** Returns the response to a call, and a function to run once the response has been sent. */
  #handleCall({ method, params }: RpcCall, caller: WebSocket): [result: unknown, afterResponse?: () => void] {
    const { topic = '', message = '', topics = [], pairingTopic = '', sessionTopic = '' } = params;
    switch (method) {
      case 'irn_subscribe':
        return [topic, () => this.#subscribe(caller, topic)];
      case 'irn_batchSubscribe':
        return [
          topics,
          () => {
            for (const batchTopic of topics) this.#subscribe(caller, batchTopic);
          },
        ];
      case 'irn_unsubscribe':
        this.#topicsByConnection.get(caller)?.delete(topic);
        return [true];
      case 'irn_batchFetchMessages':
        return [{ messages: [], hasMore: false }];
      case 'irn_publish':
        return [true, () => this.#publish(topic, message, caller)];
      case 'wc_proposeSession':
        return [
          true,
          () => {
            this.#subscribe(caller, pairingTopic);
            this.#publish(pairingTopic, params.sessionProposal, caller);
          },
        ];
      case 'wc_approveSession':
        return [
          true,
          () => {
            this.#subscribe(caller, sessionTopic);
            this.#publish(pairingTopic, params.sessionProposalResponse, caller);
            this.#publish(sessionTopic, params.sessionSettlementRequest, caller);
          },
        ];
      default:
        return [true];
    }
  }

  #subscribe(connection: WebSocket, topic: string): void {
    const topics = this.#topicsByConnection.get(connection);
    if (!topics || topics.has(topic)) return;
    topics.add(topic);
    for (const message of this.#messages)
      if (message.topic === topic && message.sender !== connection) this.#deliver(message, connection);
  }

  #publish(topic: string, message = '', sender: WebSocket): void {
    const publishedAt = Date.now();
    const published: RelayMessage = { topic, message, publishedAt, sender };
    const recentMessages = this.#messages.filter(
      (earlier) => publishedAt - earlier.publishedAt < MESSAGE_LIFETIME_MS,
    );
    this.#messages = [...recentMessages, published];
    for (const [connection, topics] of this.#topicsByConnection)
      if (connection !== sender && topics.has(topic)) this.#deliver(published, connection);
  }

  #deliver({ topic, message, publishedAt }: RelayMessage, connection: WebSocket): void {
    const params = { id: topic, data: { topic, message, publishedAt } };
    this.#deliveryCount += 1;
    const id = Date.now() * 1000 + this.#deliveryCount;
    connection.send(JSON.stringify({ id, jsonrpc: '2.0', method: 'irn_subscription', params }));
  }
}
