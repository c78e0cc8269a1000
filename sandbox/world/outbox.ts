import type { Clock } from './clock.ts';

/** An e-mail, text message or push that a customer has received. */
export interface Message {
  channel: 'mail' | 'sms' | 'push';
  /** E-mail address of the customer, whatever the channel. */
  to: string;
  at: string;
  title: string;
  /** Text below the title, in pushes and price alerts. */
  body?: string;
  /** One-time code in the message. */
  code?: string;
  /** Address of the main link. */
  link?: string;
  /** In e-mails about a login: the link that freezes the account. */
  freezeLink?: string;
  /** Data fields of a push. */
  data?: Record<string, string>;
}

/** All messages to customers, oldest first. */
export class Outbox {
  readonly messages: Message[] = [];
  readonly #clock: Clock;
  readonly #onDelivery: (message: Message) => void;
  #nextDelivery = Promise.withResolvers<void>();

  constructor(clock: Clock, onDelivery: (message: Message) => void = () => {}) {
    this.#clock = clock;
    this.#onDelivery = onDelivery;
  }

  deliver(message: Omit<Message, 'at'>): void {
    const deliveredMessage = { ...message, at: this.#clock.iso() };
    this.messages.push(deliveredMessage);
    this.#onDelivery(deliveredMessage);
    this.#nextDelivery.resolve();
    this.#nextDelivery = Promise.withResolvers();
  }

  /** Resolves when the next message is delivered, to whichever customer. */
  next(): Promise<void> {
    return this.#nextDelivery.promise;
  }
}
