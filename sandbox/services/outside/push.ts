import { setTimeout as wait } from 'node:timers/promises';
import { integer, optional } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { getPushAddresses } from '../../world/pushes.ts';
import type { World } from '../../world/world.ts';

/** How long a request waits for a push, in milliseconds. */
const POLL_TIMEOUT_MS = 20_000;

/** Returns the pushes for a device's address. `firstIndex` is an index in the list of all messages. */
function getPushes(address: string, firstIndex: number, world: World) {
  const email = getPushAddresses(world).get(address);
  return world.outbox.messages
    .slice(firstIndex)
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
        // A device's first request has no index. It only asks where new messages begin.
        if (query.from === undefined) return { messages: [], next: messages.length };
        // After a reset of the sandbox, the index can be too high.
        const firstIndex = Math.min(query.from, messages.length);
        const getNewPushes = () => getPushes(params.address, firstIndex, world);
        const timeout = wait(POLL_TIMEOUT_MS, 'timeout', { ref: false });
        while (getNewPushes().length === 0) {
          const event = await Promise.race([world.outbox.next(), timeout]);
          if (event === 'timeout') break;
        }
        return { messages: getNewPushes(), next: messages.length };
      },
    }),
  ],
};
