import { route } from '../../http/router.ts';

/** Accepts every event. Tests can read the events in the log of requests. */
export const analytics = {
  prefix: '/analytics',
  routes: (['track', 'screen', 'identify'] as const).map((kind) =>
    route({ method: 'POST', path: `/${kind}/`, needs: 'nothing', reads: 'any', answer: () => ({}) }),
  ),
};
