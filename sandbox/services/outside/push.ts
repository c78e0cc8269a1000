import { setTimeout as wait } from 'node:timers/promises';
import { optional, wholeNumber } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { pushAddresses } from '../../world/pushes.ts';
import type { World } from '../../world/world.ts';

/** How long a request waits for a push, in milliseconds. */
const PATIENCE = 20_000;

/** Returns the pushes for a device's address. `from` is an index in the list of all messages. */
function pushesFor(address: string, from: number, world: World) {
  const email = pushAddresses(world).get(address);
  return world.post.messages
    .slice(from)
    .filter(({ channel, to }) => channel === 'push' && to === email)
    .map(({ title, body, data }) => ({ notification: { title, body }, data: data ?? {} }));
}

/**
 * Stand-in for the push service, for browsers. Each request but the first waits for a push, up to `PATIENCE`.
 */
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
        // A device's first request has no index, and after a reset the index can be too high. Both get only
        // new messages.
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
