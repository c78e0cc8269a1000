import { route } from '../../http/router.ts';

/** Stands where the application opens a web page: help centre, store, checkout of a payment gateway. */
export const pages = {
  prefix: '/pages',
  routes: [
    route({
      method: 'GET',
      path: '/:name',
      needs: 'nothing',
      answer: ({ params }) => {
        const title = params.name.replace(/[^\w-]/g, '').replaceAll('-', ' ');
        return `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title><body style="font: 18px sans-serif; margin: 15vh auto; max-width: 26em; padding: 0 1em"><h1>${title}</h1><p>Outside the sandbox, the page behind this link opens here.</p>`;
      },
    }),
  ],
};
