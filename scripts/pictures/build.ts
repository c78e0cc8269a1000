/**
 * Draws the application's bitmaps and animations: `npx node scripts/pictures/build.ts [subject …]`.
 * The files are committed, so this runs only after a change of a drawing: in `art/` here or in
 * `src/assets/drawings/`.
 */
import './hooks.ts';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';

const { animations } = await import('./animations');
const { picturesOf, subjects } = await import('./art.ts');
const { renderPicture } = await import('./picture');
const { png, svgText } = await import('./render.ts');

const src = new URL('../../src/', import.meta.url);
const wanted = process.argv.slice(2);
let total = 0;
let written = 0;

/** Writes a file if it is new or has changed. `path` is a key of `Pictures`. */
function save(path: string, content: Buffer): void {
  const file = fileURLToPath(new URL(path.startsWith('/') ? `.${path}` : `assets/images/${path}`, src));
  total += 1;
  if (existsSync(file) && content.equals(readFileSync(file))) return;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
  written += 1;
  console.log(`${(content.length / 1000).toFixed(1).padStart(6)} kB  ${path}`);
}

for (const subject of wanted.length > 0 ? wanted : subjects) {
  for (const [path, picture] of Object.entries(await picturesOf(subject))) {
    save(path, png(svgText(renderPicture(picture)), Math.round(picture.width * picture.density)));
  }
}
if (wanted.length === 0) {
  for (const [path, document] of Object.entries(animations))
    save(path, Buffer.from(JSON.stringify(document())));
}
console.log(`${total} pictures, ${written} of them new or changed.`);
