import { globSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** Each layer may import only from itself and from those above it. */
const LAYERS = [
  'packages/core-library/',
  'packages/norvela/',
  'packages/social/',
  'packages/orvane/',
  'src/platform/',
  'src/lib/core/',
  'src/store/',
  'src/i18n/',
  'src/api/',
  'src/app/shared/',
  'src/money/',
  'src/styles/',
  'src/components/',
  'src/v3/',
  'src/app/',
];

const findLayer = (path: string) => LAYERS.findIndex((layer) => `${path}/`.startsWith(layer));
const findPackage = (path: string) => path.match(/^packages\/[\w-]+/)?.[0];
const findFeature = (path: string) => path.match(/^src\/v3\/modules\/\w+/)?.[0];

function mayImport(file: string, name: string): boolean {
  const isRelative = name.startsWith('.');
  const path = isRelative
    ? join(dirname(file), name)
    : name.replace(/^@\//, 'src/').replace(/^@zelto\//, 'packages/');
  if (findPackage(file)) {
    // Packages know nothing of the application, and of each other only the entry.
    const isOwn = findPackage(path) === findPackage(file);
    if (path.startsWith('src/') || (!isOwn && path.includes('/src/'))) return false;
  }
  // Inside a feature, imports are relative.
  if (findFeature(file) && findFeature(path)) return isRelative && findFeature(path) === findFeature(file);
  return findLayer(path) <= findLayer(file);
}

/**
 * If a folder needs something from a layer below it, the application passes that in at start-up. What two
 * features need moves to `src/money/` or `src/components/`, or one opens the other by its route.
 */
test('no folder imports from a layer below it, and no feature from another one', () => {
  const files = globSync('{packages,src}/**/*.{ts,tsx}').filter((file) => findLayer(file) >= 0);
  const forbidden = files.flatMap((file) => {
    const imports = readFileSync(file, 'utf8').matchAll(/\b(?:from|import|require)\b[\s(]*'([^']+)'/g);
    return Array.from(imports, ([, name = '']) => name)
      .filter((name) => !mayImport(file, name))
      .map((name) => `${file} imports ${name}`);
  });
  expect(forbidden).toEqual([]);
});
