import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { localize, type Texts } from '../../http/localize.ts';
import { route } from '../../http/router.ts';

const logoPath = join(process.cwd(), 'src/assets/app/favicon.svg');

/** Titles of pages by what their name contains. Other pages show their name. */
const titles: [pattern: RegExp, title: Texts][] = [
  [/help/, { es: 'Centro de ayuda', pt: 'Central de ajuda', en: 'Help centre' }],
  [/priva/, { es: 'Política de privacidad', pt: 'Política de privacidade', en: 'Privacy policy' }],
  [/term|tyc|wallet/, { es: 'Términos y condiciones', pt: 'Termos e condições', en: 'Terms and conditions' }],
];
const explanation = {
  es: 'Esto es una demostración. En la aplicación publicada, aquí se abre la página verdadera.',
  pt: 'Isto é uma demonstração. No aplicativo publicado, a página verdadeira abre aqui.',
  en: 'This is a demonstration. In the published application, the real page opens here.',
};

async function createPage(language: string, { name = '', id = '' }: Record<string, string>): Promise<string> {
  const knownTitle = titles.find(([pattern]) => pattern.test(name))?.[1];
  const words = `${name} ${id}`.replace(/[^\w -]/g, '').replaceAll('-', ' ');
  const title = localize(language, knownTitle ?? words.charAt(0).toUpperCase() + words.slice(1).trim());
  return `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title><style>:root { color-scheme: light dark } body { font: 18px sans-serif; margin: 15vh auto; max-width: 22em; padding: 0 1em; text-align: center; overflow-wrap: anywhere }</style>${await readFile(logoPath, 'utf8')}<h1>${title}</h1><p>${localize(language, explanation)}</p>`;
}

/** Stand-ins for web pages that the application opens: help centre, store, checkout of a payment gateway. */
export const pages = {
  prefix: '/pages',
  routes: [
    '/:name',
    '/:country/:name',
    '/website/:country/:name/',
    '/:name/:country/zelto-orvane/',
    '/explorer/:chain/:name/:id',
  ].map((path) =>
    route({
      method: 'GET',
      path,
      needs: 'nothing',
      answer: ({ params, headers }) => createPage(headers['accept-language'] ?? '', params),
    }),
  ),
};
