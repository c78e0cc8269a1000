import type { Connection } from '../../http/webSocket.ts';
import { milliseconds } from '../../world/clock.ts';
import { middlePrice } from '../../world/market.ts';
import type { World } from '../../world/world.ts';
import { lastPrice } from './market.ts';

const TICK = 1_000;

/** The last price of each pair whose ticker the caller follows: at once, then every second. */
export function serveFeed(connection: Connection, world: () => World): void {
  const followed = new Set<string>();
  const tell = (topic: string) => {
    const [name, pair = ''] = topic.split('@');
    const [base = '', quote = ''] = pair.split('_');
    if (name === 'ticker') connection.send(JSON.stringify({ topic, body: ticker(base, quote, world()) }));
  };
  connection.onText((text) => {
    const { method, topics }: { method: string; topics: string[] } = JSON.parse(text);
    for (const topic of topics) {
      if (method !== 'subscribe') followed.delete(topic);
      else {
        followed.add(topic);
        tell(topic);
      }
    }
  });
  const timer = setInterval(() => followed.forEach(tell), TICK);
  connection.onClose(() => clearInterval(timer));
}

function ticker(base: string, quote: string, world: World) {
  const yesterday = middlePrice(base, quote, world.clock.age() - milliseconds({ days: 1 }));
  return {
    base_code: base,
    quote_code: quote,
    last: lastPrice({ base, quote }, world).toNumber(),
    first: yesterday.toNumber(),
  };
}
