/**
 * Checks that every bitmap named in `src/assets/bitmaps` has its file, that no file is larger than 60 kB, and
 * that every file is named there, except SVG files and animations. Prints what is wrong and fails.
 */
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const assets = fileURLToPath(new URL('../src/assets/', import.meta.url));
const heaviest = 60_000;

function filesBelow(folder: string): string[] {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name));
}

const registry = filesBelow(join(assets, 'bitmaps'));
const named = registry.flatMap((file) =>
  [...readFileSync(file, 'utf8').matchAll(/require\('(.+?)'\)/g)].map(([, path = '']) =>
    join(file, '..', path),
  ),
);
const lying = filesBelow(join(assets, 'images')).filter((file) => !file.endsWith('.svg'));

const faults = [
  ...named.filter((file) => !existsSync(file)).map((file) => `has a name, but is missing: ${file}`),
  ...lying.filter((file) => statSync(file).size > heaviest).map((file) => `weighs more than 60 kB: ${file}`),
  ...lying
    .filter((file) => !named.includes(file) && !file.includes('/animations/'))
    .map((file) => `has no name: ${file}`),
];
for (const fault of faults) console.error(fault);
if (faults.length > 0) process.exit(1);
console.log(`${named.length} named bitmaps, ${lying.length} files: all well.`);
