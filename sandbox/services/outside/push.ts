import { setTimeout as wait } from 'node:timers/promises';
import { optional, wholeNumber } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { pushAddresses } from '../../world/pushes.ts';
import type { World } from '../../world/world.ts';

/** Milliseconds that a question waits for a message. */
const PATIENCE = 20_000;

/** The pushes for an address, from a place in the post on. */
function pushesFor(address: string, from: number, world: World) {
  const email = pushAddresses(world).get(address);
  return world.post.messages
    .slice(from)
    .filter(({ channel, to }) => channel === 'push' && to === email)
    .map(({ title, body, data }) => ({ notification: { title, body }, data: data ?? {} }));
}

/** Stands between the exchange and a telephone: each question is answered when there is something to tell. */
export const push = {
  prefix: '/push',
  routes: [
    route({
      method: 'GET',
      path: '/:address/',
      needs: 'nothing',
      query: { from: optional(wholeNumber) },
      async answer({ params, query }, world) {
        const { messages } = world.post;
        // A device that asks for the first time, or remembers another world, begins here and now.
        const from = Math.min(query.from ?? messages.length, messages.length);
        const news = () => pushesFor(params.address, from, world);
        const isFirst = query.from === undefined;
        const late = wait(PATIENCE, 'late', { ref: false });
        while (!isFirst && news().length === 0 && (await Promise.race([world.post.next(), late])) !== 'late');
        return { messages: news(), next: messages.length };
      },
    }),
  ],
};
