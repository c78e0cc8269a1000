import { route } from '../../http/router.ts';

/** Stand-in for the survey service, which always has a survey for the customer. */
export const survey = {
  prefix: '/survey',
  routes: [
    route({
      method: 'POST',
      path: '/',
      needs: 'nothing',
      reads: 'any',
      answer: ({ origin }) => ({ page: `${origin}/pages/how-do-you-like-zelto` }),
    }),
  ],
};
