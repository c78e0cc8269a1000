import { route } from '../../http/router.ts';

/** Returns the whole remote configuration as one flat object. */
export const remoteConfiguration = {
  prefix: '/remote-config',
  routes: [
    route({
      method: 'GET',
      path: '/',
      needs: 'nothing',
      answer: (_request, world) => world.remoteConfiguration,
    }),
  ],
};
