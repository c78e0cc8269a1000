import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getNewestRelease } from '../../world/updates.ts';

/** Routes for the newest update of the application's script. The signature covers the bytes of the script. */
export const updates = {
  prefix: '/updates',
  routes: [
    route({
      method: 'GET',
      path: '/',
      needs: 'nothing',
      answer(_request, world) {
        const release = getNewestRelease(world);
        return release ? { release: { id: release.id, signature: release.signature } } : {};
      },
    }),
    route({
      method: 'GET',
      path: '/:id/',
      needs: 'nothing',
      answer({ params }, world) {
        const release = getNewestRelease(world);
        if (release?.id !== params.id) throw new Refusal(404, 'Not found.');
        return new Reply(200, release.content, {
          'Content-Type': 'application/octet-stream',
          'Content-Length': String(release.content.length),
        });
      },
    }),
  ],
};
