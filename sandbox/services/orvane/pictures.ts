import { readFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import UPNG from 'upng-js';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { Random } from '../../world/random.ts';

const iconsPath = join(process.cwd(), 'node_modules/cryptocurrency-icons');

/** Letters and background colours for the logos of coins that the icon package lacks. */
const letterLogos: Record<string, [letters: string, color: string]> = {
  arb: ['ARB', '#213147'],
  op: ['OP', '#FF0420'],
  zur: ['Z', '#5B2BE0'],
};

/** Returns the SVG logo for a file name if the coin is in `letterLogos`, otherwise undefined. */
export function drawCoin(file: string): string | undefined {
  const [letters, color] = letterLogos[file.split('.')[0] ?? ''] ?? [];
  if (!letters) return undefined;
  const [fontSize, baseline] = letters.length > 1 ? [11, 20] : [17, 22];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><circle cx="16" cy="16" r="16" fill="${color}"/><text x="16" y="${baseline}" font-family="sans-serif" font-size="${fontSize}" font-weight="700" text-anchor="middle" fill="#fff">${letters}</text></svg>`;
}

async function readLogo(file: string): Promise<Reply> {
  const letterLogo = drawCoin(file);
  if (letterLogo) return createSvgReply(letterLogo);
  const [name = '', extension] = basename(file).split('.');
  // A wrapped coin ("weth") has the same logo as the coin itself ("eth").
  for (const symbol of [name, name.replace(/^w/, '')]) {
    const path = extension === 'svg' ? `svg/color/${symbol}.svg` : `128/color/${symbol}.png`;
    const logo = await readFile(join(iconsPath, path)).catch(() => undefined);
    if (logo) return extension === 'svg' ? createSvgReply(logo.toString()) : createPngReply(logo);
  }
  throw new Refusal(404, 'Not found.');
}

const createSvgReply = (markup: string) => new Reply(200, markup, { 'Content-Type': 'image/svg+xml' });
const createPngReply = (bytes: Buffer) => new Reply(200, bytes, { 'Content-Type': 'image/png' });

/** Returns a source of random numbers that are always the same for a name. */
function createRandom(name: string): Random {
  return new Random([...name].reduce((hash, letter) => (hash * 31 + letter.charCodeAt(0)) >>> 0, 7));
}

/** Number of cells in a row, and in a column. */
const GRID_SIZE = 10;
const CELL_PIXELS = 24;

/** Creates a PNG with a symmetrical pattern in two colours, which is always the same for a name. */
function drawPattern(name: string): Buffer {
  const random = createRandom(name);
  const createColor = () => [0, 0, 0].map(() => 60 + random.below(180));
  const background = createColor().map((channel) => (channel + 2 * 255) / 3);
  const mainColor = createColor();
  const accentColor = createColor();
  const cellColors = [mainColor, mainColor, accentColor, background, background];
  // Only the left half is random. The right half mirrors it.
  const leftHalf = Array.from({ length: GRID_SIZE * (GRID_SIZE / 2) }, () => random.below(cellColors.length));
  const width = GRID_SIZE * CELL_PIXELS;
  const pixels = new Uint8Array(width * width * 4);
  for (let index = 0; index < width * width; index++) {
    const column = Math.floor((index % width) / CELL_PIXELS);
    const row = Math.floor(index / width / CELL_PIXELS);
    const isEdge = row === 0 || row === GRID_SIZE - 1 || column === 0 || column === GRID_SIZE - 1;
    const mirroredColumn = Math.min(column, GRID_SIZE - 1 - column);
    const cell = leftHalf[row * (GRID_SIZE / 2) + mirroredColumn] ?? 0;
    const color = isEdge ? background : (cellColors[cell] ?? background);
    pixels.set([...color, 255], index * 4);
  }
  return Buffer.from(UPNG.encode([pixels.buffer], width, width, 16));
}

/** Creates an SVG of hills under a sun, which is always the same for a name. */
function drawLandscape(name: string): string {
  const hue = createRandom(name).below(360);
  const getColor = (hueShift: number, lightness: number) =>
    `hsl(${(hue + hueShift) % 360} 60% ${lightness}%)`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="${getColor(0, 80)}"/><circle cx="${90 + (hue % 220)}" cy="120" r="46" fill="${getColor(40, 92)}"/><path d="M0 290Q110 ${160 + (hue % 60)} 230 270T400 230V400H0Z" fill="${getColor(20, 56)}"/><path d="M0 345Q160 255 270 330T400 315V400H0Z" fill="${getColor(30, 36)}"/></svg>`;
}

/**
 * A malicious SVG, as scammers send it to wallets. Rendered unfiltered, it would run a script, redirect the
 * page and ask for the PIN.
 */
const maliciousSvg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="#1b7f5c"/><text x="200" y="215" font-family="sans-serif" font-size="44" font-weight="700" text-anchor="middle" fill="#fff">500 USDC</text><script>parent.postMessage('trap', '*')</script><foreignObject width="400" height="400"><div xmlns="http://www.w3.org/1999/xhtml"><meta http-equiv="refresh" content="0;url=/orvane/pictures/trapped"/><form action="/orvane/pictures/trapped"><input placeholder="PIN"/></form><img src="/orvane/pictures/trapped" alt=""/></div></foreignObject></svg>`;

function readArt(file: string): Reply {
  const [name = '', extension] = file.split('.');
  if (name === 'trap') return createSvgReply(maliciousSvg);
  return extension === 'svg' ? createSvgReply(drawLandscape(name)) : createPngReply(drawPattern(name));
}

/** Pictures of tokens, collectibles, badges and applications. */
export const walletPictures = {
  prefix: '/orvane/pictures',
  routes: [
    route({
      method: 'GET',
      path: '/tokens/:file',
      needs: 'nothing',
      answer: ({ params }) => readLogo(params.file),
    }),
    route({
      method: 'GET',
      path: '/art/:file',
      needs: 'nothing',
      answer: ({ params }) => readArt(params.file),
    }),
  ],
};

/** Stand-in for the public IPFS gateway. */
export const ipfsGateway = {
  prefix: '/ipfs-gateway',
  routes: [
    route({
      method: 'GET',
      path: '/ipfs/:folder/:file',
      needs: 'nothing',
      answer: ({ params }) => readArt(params.file),
    }),
  ],
};
