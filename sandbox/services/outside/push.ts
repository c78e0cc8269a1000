import { setTimeout as wait } from 'node:timers/promises';
import { integer, optional } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { pushAddresses } from '../../world/pushes.ts';
import type { World } from '../../world/world.ts';

/** How long a request waits for a push, in milliseconds. */
const POLL_TIMEOUT_MS = 20_000;

/** Returns the pushes for a device's address. `from` is an index in the list of all messages. */
function pushesFor(address: string, from: number, world: World) {
  const email = pushAddresses(world).get(address);
  return world.outbox.messages
    .slice(from)
    .filter(({ channel, to }) => channel === 'push' && to === email)
    .map(({ title, body, data }) => ({ notification: { title, body }, data: data ?? {} }));
}

/**
 * Stand-in for the push service, for browsers. Each request but the first waits for a push, up to
 * `POLL_TIMEOUT_MS`.
 */
export const push = {
  prefix: '/push',
  routes: [
    route({
      method: 'GET',
      path: '/:address/',
      needs: 'nothing',
      query: { from: optional(integer) },
      async answer({ params, query }, world) {
        const { messages } = world.outbox;
        // A device's first request has no index, and after a reset of the sandbox the index can be too high.
        // In both cases, only new messages are returned.
        const from = Math.min(query.from ?? messages.length, messages.length);
        const getNewPushes = () => pushesFor(params.address, from, world);
        const isFirst = query.from === undefined;
        const timeout = wait(POLL_TIMEOUT_MS, 'late', { ref: false });
        while (
          !isFirst &&
          getNewPushes().length === 0 &&
          (await Promise.race([world.outbox.next(), timeout])) !== 'late'
        );
        return { messages: getNewPushes(), next: messages.length };
      },
    }),
  ],
};
