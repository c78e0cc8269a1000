/**
 * Renders SVG files to the bitmaps beside them, with the width and height that the files state:
 * `npx node scripts/renderPictures.ts src/assets/images/pin.svg`
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import UPNG from 'upng-js';

for (const file of process.argv.slice(2)) {
  const png = new Uint8Array(new Resvg(readFileSync(file, 'utf8')).render().asPng());
  const image = UPNG.decode(png.buffer);
  // With 256 colours the file has a fifth of the size, without a visible difference.
  const smaller = UPNG.encode(UPNG.toRGBA8(image), image.width, image.height, 256);
  writeFileSync(file.replace(/\.svg$/, '.png'), Buffer.from(smaller));
}
