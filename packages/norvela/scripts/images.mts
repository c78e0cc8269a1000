/**
 * Paints the bitmaps: the icons for which a control asks as images, and the animation of the pig, whose parts are
 * pictures. Run from the root of the repository: node packages/norvela/scripts/images.mts
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import { pigDocument, pigParts } from './pig.mts';

const SYMBOLS = 'node_modules/@material-symbols/svg-400/rounded';
const ASSETS = 'packages/norvela/src/assets';
const ICON_SIZE = 96;

/** Readable on both themes; most controls colour their icon anyway. */
const VIOLET = '#843AF9';

const icons: Record<string, [symbol: string, fill?: string]> = {
  arrowLeftDown: ['south_west'],
  alert: ['warning'],
  bank: ['account_balance'],
  check: ['check'],
  checkOnBox: ['check_box-fill'],
  close: ['close'],
  error: ['error', '#D21A30'],
  'eye-open': ['visibility'],
  'eye-closed': ['visibility_off'],
  'fiat-money': ['payments'],
  gift: ['redeem'],
  info: ['info'],
  'mercado-pago': ['handshake'],
  money: ['attach_money'],
  pause: ['pause'],
  lock: ['lock'],
  pigValidationAcc: ['savings'],
  play: ['play_arrow'],
  shield: ['shield'],
  success: ['check_circle', '#02995F'],
  tdc: ['credit_card'],
  unlock: ['lock_open'],
  warning: ['warning', '#CC6600'],
  clock: ['schedule'],
};

const paint = (svg: string, width: number) =>
  new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render().asPng();

for (const [name, [symbol, fill = VIOLET]] of Object.entries(icons)) {
  const svg = readFileSync(`${SYMBOLS}/${symbol}.svg`, 'utf8').replace('<svg', `<svg fill="${fill}"`);
  writeFileSync(`${ASSETS}/images/${name}.png`, paint(svg, ICON_SIZE));
}

const pictures = pigParts.map(
  ({ svg, width }) => `data:image/png;base64,${paint(svg, width).toString('base64')}`,
);
writeFileSync(`${ASSETS}/animations/pig.json`, JSON.stringify(pigDocument(pictures)));
