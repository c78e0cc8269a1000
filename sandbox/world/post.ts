import type { Clock } from './clock.ts';

/** Something that reached a customer outside the application. */
export interface Message {
  channel: 'mail' | 'sms' | 'push';
  /** E-mail address of the customer, whatever the channel. */
  to: string;
  at: string;
  title: string;
  /** What a push says below its title. */
  body?: string;
  /** One-time code that it carries. */
  code?: string;
  /** Where its main link leads. */
  link?: string;
  /** Of a mail about a login: where to freeze the account. */
  freezeLink?: string;
  /** Data fields of a push. */
  data?: Record<string, string>;
}

export class Post {
  readonly messages: Message[] = [];
  readonly #clock: Clock;
  readonly #onDelivery: (message: Message) => void;
  #next = Promise.withResolvers<void>();

  constructor(clock: Clock, onDelivery: (message: Message) => void = () => {}) {
    this.#clock = clock;
    this.#onDelivery = onDelivery;
  }

  deliver(message: Omit<Message, 'at'>): void {
    const delivered = { ...message, at: this.#clock.iso() };
    this.messages.push(delivered);
    this.#onDelivery(delivered);
    this.#next.resolve();
    this.#next = Promise.withResolvers();
  }

  /** Settles with the next delivery, whoever it is for. */
  next(): Promise<void> {
    return this.#next.promise;
  }
}
