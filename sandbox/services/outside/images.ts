import { readFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { countries } from '../../world/countries.ts';
import { type Currency, currencies } from '../../world/currencies.ts';
import { findProtocol } from '../../world/defi/protocols.ts';
import { drawCoin } from '../orvane/pictures.ts';
import { drawPromotion } from './promotionPictures.ts';

const icons = join(process.cwd(), 'node_modules/cryptocurrency-icons');
const flags = join(process.cwd(), 'node_modules/circle-flags/flags');

/** Logo of the Lightning network. All other networks use the logo of a coin. */
const lightning =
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
          return new Reply(200, await readBitmap(name), { 'Content-Type': 'image/png' });
        return new Reply(200, await readDrawing(currency), { 'Content-Type': 'image/svg+xml' });
      },
    }),
    route({
      method: 'GET',
      path: '/networks/:file',
      needs: 'nothing',
      async answer({ params }) {
        const [name] = basename(params.file).split('.');
        const drawing = await readFile(join(icons, 'svg/color', `${name}.svg`), 'utf8').catch(
          () => drawCoin(params.file) ?? lightning,
        );
        return new Reply(200, drawing, { 'Content-Type': 'image/svg+xml' });
      },
    }),
    route({
      method: 'GET',
      path: '/protocols/:file',
      needs: 'nothing',
      answer({ params }) {
        const protocol = findProtocol(params.file.replace(/\.svg$/, ''));
        if (!protocol) throw new Refusal(404, 'Not found.');
        return new Reply(200, drawName(protocol.name.slice(0, 1), protocol.color, 18), {
          'Content-Type': 'image/svg+xml',
        });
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
 * The exchange's own coins are missing from the icon package. Their PNG is a generic coin, their SVG
 * (`readDrawing`) shows the ticker.
 */
function readBitmap(name: string): Promise<Buffer> {
  const readIcon = (coin: string) => readFile(join(icons, '128/color', `${coin}.png`));
  return readIcon(name).catch(() => readIcon('generic'));
}

function readDrawing({ ticker, color }: Currency): Promise<string> {
  const country = Object.values(countries)
    .find(({ fiat }) => fiat === ticker)
    ?.code.toLowerCase();
  const file = country
    ? join(flags, `${country}.svg`)
    : join(icons, 'svg/color', `${ticker.toLowerCase()}.svg`);
  return readFile(file, 'utf8').catch(() => drawName(ticker.slice(0, 3), color, 10));
}

const drawName = (name: string, color: string, size: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><circle cx="16" cy="16" r="16" fill="${color}"/><text x="16" y="${16 + size * 0.37}" font-family="sans-serif" font-size="${size}" font-weight="700" text-anchor="middle" fill="#fff">${name}</text></svg>`;
