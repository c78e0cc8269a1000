/**
 * Creates a contact sheet, on which drawings can be compared:
 * `npx node scripts/pictures/sheet.ts src/assets/drawings/card.tsx [name …]`
 * puts what the files draw (bitmaps of `art/`, or drawings of the application) side by side on a light and a
 * dark background and prints the path of the sheet.
 */
import './hooks.ts';
import { writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import { createElement, type FunctionComponent, type ReactElement } from 'react';
import type { Pictures } from './picture';

const { renderPicture } = await import('./picture');
const { svgText } = await import('./render.ts');

/** Returns everything that a file draws, by name: exported drawings, and the bitmaps of exported records. */
async function elementsOf(file: string): Promise<[string, ReactElement][]> {
  const exported: Record<string, FunctionComponent | Pictures> = await import(
    pathToFileURL(resolve(file)).href
  );
  return Object.entries(exported).flatMap(([name, value]): [string, ReactElement][] =>
    typeof value === 'function'
      ? [[name, createElement(value)]]
      : Object.entries(value).map(([path, picture]) => [path, renderPicture(picture)]),
  );
}

const files = process.argv.slice(2).filter((argument) => argument.endsWith('.tsx'));
const names = process.argv.slice(2).filter((argument) => !argument.endsWith('.tsx'));
const drawings = (await Promise.all(files.map(elementsOf)))
  .flat()
  .filter(([name]) => names.length === 0 || names.some((part) => name.includes(part)))
  .map(([, element]) => {
    const svg = svgText(element);
    const [, width, height] = /width="([\d.]+)" height="([\d.]+)"/.exec(svg) ?? [];
    return { svg, width: Number(width), height: Number(height) };
  });

const gap = 16;
const half = Math.max(drawings.length < 3 ? 0 : 750, ...drawings.map(({ width }) => width + 2 * gap));
const cells: string[] = [];
let [x, y, row] = [gap, gap, 0];
for (const { svg, width, height } of drawings) {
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
