import { route } from '../../http/router.ts';

/** Returns the HTML of a page whose title is made of the words. */
function createPage(...words: string[]): string {
  const title = words.map((word) => word.replace(/[^\w-]/g, '').replaceAll('-', ' ')).join(' ');
  return `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title><body style="font: 18px sans-serif; margin: 15vh auto; max-width: 26em; padding: 0 1em; overflow-wrap: anywhere"><h1>${title}</h1><p>Outside the sandbox, the page behind this link opens here.</p>`;
}

/** Stand-ins for web pages that the application opens: help centre, store, checkout of a payment gateway. */
export const pages = {
  prefix: '/pages',
  routes: [
    route({
      method: 'GET',
      path: '/:name',
      needs: 'nothing',
      answer: ({ params }) => createPage(params.name),
    }),
    route({
      method: 'GET',
      path: '/website/:country/:name/',
      needs: 'nothing',
      answer: ({ params }) => createPage(params.name, params.country),
    }),
    route({
      method: 'GET',
      path: '/wallet-terms/:country/zelto-orvane/',
      needs: 'nothing',
      answer: ({ params }) => createPage('Wallet-terms', params.country),
    }),
    route({
      method: 'GET',
      path: '/explorer/:chain/:kind/:id',
      needs: 'nothing',
      answer: ({ params }) => createPage(params.kind, params.id),
    }),
  ],
};
