import { route } from '../../http/router.ts';

/** Takes every event. The log of requests keeps them. */
export const analytics = {
  prefix: '/analytics',
  routes: (['track', 'screen', 'identify'] as const).map((kind) =>
    route({ method: 'POST', path: `/${kind}/`, needs: 'nothing', reads: 'any', answer: () => ({}) }),
  ),
};
