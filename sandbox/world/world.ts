import { settings } from '../settings.ts';
import { Books } from './books.ts';
import { Clock } from './clock.ts';
import { Customers } from './customers.ts';
import { createHistory } from './history.ts';
import { type Message, Outbox } from './outbox.ts';
import { Random } from './random.ts';
import { remoteDefaults } from './remoteConfiguration.ts';
import { Scheduler } from './scheduler.ts';
import { Sessions } from './sessions.ts';

export interface World {
  clock: Clock;
  scheduler: Scheduler;
  books: Books;
  random: Random;
  customers: Customers;
  sessions: Sessions;
  outbox: Outbox;
  remoteConfiguration: Record<string, string | number | boolean>;
  /**
   * HTTP status of the response to a wrong one-time code. The application handles 400 and 401 differently.
   */
  refusedCodeStatus: 400 | 401;
  /** Whether figures are sent as decimal texts instead of numbers. The exchange's services may do either. */
  areFiguresTexts: boolean;
}

export function createWorld(onDelivery?: (message: Message) => void): World {
  const random = new Random(settings.seed);
  const clock = new Clock();
  const world: World = {
    clock,
    scheduler: new Scheduler(clock),
    books: new Books(),
    random,
    customers: new Customers(random, (friends) => createHistory(friends, world)),
    sessions: new Sessions(),
    outbox: new Outbox(clock, onDelivery),
    remoteConfiguration: { ...remoteDefaults },
    refusedCodeStatus: 400,
    areFiguresTexts: false,
  };
  return world;
}
