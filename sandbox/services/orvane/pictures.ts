import { readFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import UPNG from 'upng-js';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { Random } from '../../world/random.ts';

const icons = join(process.cwd(), 'node_modules/cryptocurrency-icons');

/** Letters and background colours for the logos of coins that the icon package lacks. */
const drawn: Record<string, [letters: string, color: string]> = {
  arb: ['ARB', '#213147'],
  op: ['OP', '#FF0420'],
  zur: ['Z', '#5B2BE0'],
};

/** Returns the SVG logo for a file name if the coin is in `drawn`, otherwise undefined. */
export function drawCoin(file: string): string | undefined {
  const [letters, color] = drawn[file.split('.')[0] ?? ''] ?? [];
  return (
    letters &&
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><circle cx="16" cy="16" r="16" fill="${color}"/><text x="16" y="${letters.length > 1 ? 20 : 22}" font-family="sans-serif" font-size="${letters.length > 1 ? 11 : 17}" font-weight="700" text-anchor="middle" fill="#fff">${letters}</text></svg>`
  );
}

async function readLogo(file: string): Promise<Reply> {
  const svg = drawCoin(file);
  if (svg) return svgReply(svg);
  const [name = '', extension] = basename(file).split('.');
  // A wrapped coin ("weth") has the same logo as the coin itself ("eth").
  for (const symbol of [name, name.replace(/^w/, '')]) {
    const path = extension === 'svg' ? `svg/color/${symbol}.svg` : `128/color/${symbol}.png`;
    const found = await readFile(join(icons, path)).catch(() => undefined);
    if (found) return extension === 'svg' ? svgReply(found.toString()) : pngReply(found);
  }
  throw new Refusal(404, 'Not found.');
}

const svgReply = (markup: string) => new Reply(200, markup, { 'Content-Type': 'image/svg+xml' });
const pngReply = (bytes: Buffer) => new Reply(200, bytes, { 'Content-Type': 'image/png' });

function seedOf(name: string): Random {
  return new Random([...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) >>> 0, 7));
}

const CELLS = 10;
const CELL = 24;

/** Creates a PNG with a symmetrical pattern in two colours, which is always the same for a name. */
function paint(name: string): Buffer {
  const random = seedOf(name);
  const color = () => [0, 0, 0].map(() => 60 + random.below(180));
  const [background, ink, accent] = [color().map((part) => (part + 510) / 3), color(), color()];
  const cells = Array.from({ length: CELLS * (CELLS / 2) }, () => random.below(5));
  const side = CELLS * CELL;
  const pixels = new Uint8Array(side * side * 4);
  for (let index = 0; index < side * side; index++) {
    const column = Math.floor((index % side) / CELL);
    const row = Math.floor(index / side / CELL);
    const isEdge = row === 0 || row === CELLS - 1 || column === 0 || column === CELLS - 1;
    const kind = cells[row * (CELLS / 2) + Math.min(column, CELLS - 1 - column)] ?? 0;
    const [red = 0, green = 0, blue = 0] =
      (isEdge || kind > 2 ? background : kind === 2 ? accent : ink) ?? [];
    pixels.set([red, green, blue, 255], index * 4);
  }
  return Buffer.from(UPNG.encode([pixels.buffer], side, side, 16));
}

function draw(name: string): string {
  const hue = seedOf(name).below(360);
  const color = (turn: number, light: number) => `hsl(${(hue + turn) % 360} 60% ${light}%)`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="${color(0, 80)}"/><circle cx="${90 + (hue % 220)}" cy="120" r="46" fill="${color(40, 92)}"/><path d="M0 290Q110 ${160 + (hue % 60)} 230 270T400 230V400H0Z" fill="${color(20, 56)}"/><path d="M0 345Q160 255 270 330T400 315V400H0Z" fill="${color(30, 36)}"/></svg>`;
}

/**
 * A malicious SVG, as scammers send it to wallets. Rendered unfiltered, it would run a script, redirect the
 * page and ask for the PIN.
 */
const trap = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="#1b7f5c"/><text x="200" y="215" font-family="sans-serif" font-size="44" font-weight="700" text-anchor="middle" fill="#fff">500 USDC</text><script>parent.postMessage('trap', '*')</script><foreignObject width="400" height="400"><div xmlns="http://www.w3.org/1999/xhtml"><meta http-equiv="refresh" content="0;url=/orvane/pictures/trapped"/><form action="/orvane/pictures/trapped"><input placeholder="PIN"/></form><img src="/orvane/pictures/trapped" alt=""/></div></foreignObject></svg>`;

function readArt(file: string): Reply {
  const [name = '', extension] = file.split('.');
  if (name === 'trap') return svgReply(trap);
  return extension === 'svg' ? svgReply(draw(name)) : pngReply(paint(name));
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
