/**
 * A contact sheet for whoever draws. `node scripts/pictures/sheet.ts src/assets/drawings/card.tsx [name …]` puts
 * what the files draw (bitmaps of `art/`, or drawings of the application) side by side on a light and a dark
 * ground and prints where the sheet lies.
 */
import './hooks.ts';
import { writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { createElement } from 'react';

const { Resvg } = await import('@resvg/resvg-js');
const { drawn } = await import('./picture');
const { svgText } = await import('./render.ts');

const files = process.argv.slice(2).filter((argument) => argument.endsWith('.tsx'));
const names = process.argv.slice(2).filter((argument) => !argument.endsWith('.tsx'));

const drawings: string[] = [];
for (const file of files) {
  const exported: Record<string, Parameters<typeof createElement>[0] | import('./picture').Pictures> =
    await import(pathToFileURL(resolve(file)).href);
  for (const [name, value] of Object.entries(exported)) {
    const entries =
      typeof value === 'function'
        ? [[name, createElement(value)] as const]
        : Object.entries(value as import('./picture').Pictures).map(
            ([path, picture]) => [path, drawn(picture)] as const,
          );
    for (const [entry, element] of entries) {
      if (names.length === 0 || names.some((part) => entry.includes(part))) drawings.push(svgText(element));
    }
  }
}

const gap = 16;
const size = (svg: string) => /width="([\d.]+)" height="([\d.]+)"/.exec(svg)?.slice(1).map(Number) ?? [];
const half = Math.max(drawings.length < 3 ? 0 : 750, ...drawings.map((svg) => (size(svg)[0] ?? 0) + 2 * gap));
const cells: string[] = [];
let [x, y, row] = [gap, gap, 0];
for (const svg of drawings) {
  const [width = 0, height = 0] = size(svg);
  if (x + width + gap > half) [x, y, row] = [gap, y + row + gap, 0];
  for (const left of [x, x + half]) cells.push(`<g transform="translate(${left} ${y})">${svg}</g>`);
  x += width + gap;
  row = Math.max(row, height);
}
const grounds = `<rect width="50%" height="100%" fill="#fff"/><rect x="50%" width="50%" height="100%" fill="#1A1125"/>`;
const sheet = `<svg xmlns="http://www.w3.org/2000/svg" width="${2 * half}" height="${y + row + gap}">${grounds}${cells.join('')}</svg>`;
const target = join(tmpdir(), 'pictures.png');
writeFileSync(target, new Resvg(sheet, { fitTo: { mode: 'width', value: 1500 } }).render().asPng());
console.log(target);
