import { readFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { countries } from '../../world/countries.ts';
import { type Currency, currencies } from '../../world/currencies.ts';
import { findProtocol } from '../../world/defi/protocols.ts';
import { drawCoin } from '../orvane/pictures.ts';
import { drawPromotion } from './promotionPictures.ts';

const iconsPath = join(process.cwd(), 'node_modules/cryptocurrency-icons');
const flagsPath = join(process.cwd(), 'node_modules/circle-flags/flags');

/** Logo of the Lightning network. All other networks use the logo of a coin. */
const lightningLogo =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><circle cx="16" cy="16" r="16" fill="#792EE5"/><path d="M18.5 5 9 18h6l-1.500 9L23 14h-6z" fill="#fff"/></svg>';

/** Stand-in for the image host: logos, flags of fiat currencies and pictures of promotions. */
export const images = {
  prefix: '/images',
  routes: [
    route({
      method: 'GET',
      path: '/coins/:file',
      needs: 'nothing',
      async answer({ params }) {
        const [name = '', extension] = params.file.split('.');
        const currency = currencies.get(name.toUpperCase());
        if (!currency) throw new Refusal(404, 'Not found.');
        if (extension === 'png')
          return new Reply(200, await readPngLogo(name), { 'Content-Type': 'image/png' });
        return new Reply(200, await readSvgLogo(currency), { 'Content-Type': 'image/svg+xml' });
      },
    }),
    route({
      method: 'GET',
      path: '/currency_images/mobile/fiat.png',
      needs: 'nothing',
      answer: async () => new Reply(200, await readPngLogo('usd'), { 'Content-Type': 'image/png' }),
    }),
    route({
      method: 'GET',
      path: '/networks/:file',
      needs: 'nothing',
      async answer({ params }) {
        const [name] = basename(params.file).split('.');
        const logo = await readFile(join(iconsPath, 'svg/color', `${name}.svg`), 'utf8').catch(
          () => drawCoin(params.file) ?? lightningLogo,
        );
        return new Reply(200, logo, { 'Content-Type': 'image/svg+xml' });
      },
    }),
    route({
      method: 'GET',
      path: '/protocols/:file',
      needs: 'nothing',
      answer({ params }) {
        const protocol = findProtocol(params.file.replace(/\.svg$/, ''));
        if (!protocol) throw new Refusal(404, 'Not found.');
        const logo = drawLetters(protocol.name.slice(0, 1), protocol.color, 18);
        return new Reply(200, logo, { 'Content-Type': 'image/svg+xml' });
      },
    }),
    route({
      method: 'GET',
      path: '/promotions/:name',
      needs: 'nothing',
      answer: ({ params }) => new Reply(200, drawPromotion(params.name), { 'Content-Type': 'image/svg+xml' }),
    }),
  ],
};

/**
 * Some coins are missing from the icon package, such as the exchange's own. Their PNG is a generic coin,
 * their SVG (`readSvgLogo`) shows the ticker.
 */
function readPngLogo(name: string): Promise<Buffer> {
  const readIcon = (coin: string) => readFile(join(iconsPath, '128/color', `${coin}.png`));
  return readIcon(name).catch(() => readIcon('generic'));
}

function readSvgLogo({ ticker, color }: Currency): Promise<string> {
  const country = Object.values(countries).find(({ fiat }) => fiat === ticker);
  const path = country
    ? join(flagsPath, `${country.code.toLowerCase()}.svg`)
    : join(iconsPath, 'svg/color', `${ticker.toLowerCase()}.svg`);
  return readFile(path, 'utf8').catch(() => drawLetters(ticker.slice(0, 3), color, 10));
}

const drawLetters = (letters: string, color: string, fontSize: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><circle cx="16" cy="16" r="16" fill="${color}"/><text x="16" y="${16 + fontSize * 0.37}" font-family="sans-serif" font-size="${fontSize}" font-weight="700" text-anchor="middle" fill="#fff">${letters}</text></svg>`;
