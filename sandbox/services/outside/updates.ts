import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getNewestReleaseId } from '../../world/updates.ts';

/** Routes for the newest update of the application's script. */
export const updates = {
  prefix: '/updates',
  routes: [
    route({
      method: 'GET',
      path: '/',
      needs: 'nothing',
      answer: (_request, world) => ({ id: getNewestReleaseId(world) }),
    }),
    route({
      method: 'GET',
      path: '/:id/',
      needs: 'nothing',
      answer({ params }, world) {
        if (getNewestReleaseId(world) !== params.id) throw new Refusal(404, 'Not found.');
        return {};
      },
    }),
  ],
};
