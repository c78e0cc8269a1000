import { settings } from '../settings.ts';
import { Agenda } from './agenda.ts';
import { Books } from './books.ts';
import { Clock } from './clock.ts';
import { Customers } from './customers.ts';
import { live } from './history.ts';
import { type Message, Post } from './post.ts';
import { Random } from './random.ts';
import { remoteDefaults } from './remoteConfiguration.ts';
import { Sessions } from './sessions.ts';

export interface World {
  clock: Clock;
  agenda: Agenda;
  books: Books;
  random: Random;
  customers: Customers;
  sessions: Sessions;
  post: Post;
  remoteConfiguration: Record<string, string | number | boolean>;
  /** The status that refuses a wrong one-time code. The application handles 400 and 401 differently. */
  refusedCodeStatus: 400 | 401;
  /** Whether figures are sent as decimal texts instead of numbers. The exchange's services may do either. */
  areFiguresTexts: boolean;
}

export function createWorld(onDelivery?: (message: Message) => void): World {
  const random = new Random(settings.seed);
  const clock = new Clock();
  const world: World = {
    clock,
    agenda: new Agenda(clock),
    books: new Books(),
    random,
    customers: new Customers(random, (people) => live(people, world)),
    sessions: new Sessions(),
    post: new Post(clock, onDelivery),
    remoteConfiguration: { ...remoteDefaults },
    refusedCodeStatus: 400,
    areFiguresTexts: false,
  };
  return world;
}
