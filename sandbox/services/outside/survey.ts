import { route } from '../../http/router.ts';

/** Has a question for everybody who asks. */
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
