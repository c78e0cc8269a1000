import { route } from '../../http/router.ts';

/** One flat record; the prefix is the whole address. */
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
