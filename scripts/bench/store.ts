/**
 * Measures how long the code of the store, its slices and all constants takes to load at the start, in
 * percent of the time for the packages that every screen needs. A slow or busy machine affects both times.
 * `npx node scripts/bench/store.ts` fails if the result is above `LIMIT`.
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** In percent. */
const LIMIT = 75;
const ROUNDS = 9;

const root = join(import.meta.dirname, '../..');
// The bundler only takes files of the project.
const folder = join(root, 'node_modules/.cache/bench-store');
const entry = join(folder, 'entry.js');
const bundle = join(folder, 'bundle.js');

mkdirSync(folder, { recursive: true });
writeFileSync(
  entry,
  `const start = performance.now();
require('react-native');
require('@reduxjs/toolkit');
const middle = performance.now();
require(${JSON.stringify(join(root, 'src/store/store'))});
require(${JSON.stringify(join(root, 'src/store/constants/allConstants'))});
console.log((100 * (performance.now() - middle)) / (middle - start));`,
);
execFileSync(
  join(root, 'node_modules/.bin/expo'),
  ['export:embed', '--platform', 'web', '--dev', 'false', '--minify', 'true'].concat(
    ['--entry-file', entry],
    ['--bundle-output', bundle],
  ),
  { cwd: root, stdio: ['ignore', 'ignore', 'inherit'] },
);

// Each round runs in a new process, so that no code is compiled beforehand, as at a real start.
const shares = Array.from({ length: ROUNDS }, () =>
  Number(execFileSync(process.execPath, [bundle], { encoding: 'utf8' })),
).sort((a, b) => a - b);
const median = shares[Math.floor(ROUNDS / 2)] ?? Number.NaN;

console.log(`store and constants: ${median.toFixed(0)} % of their packages' time, at most ${LIMIT}`);
if (!(median <= LIMIT)) process.exitCode = 1;
