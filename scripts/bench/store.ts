/**
 * What the store, its slices and all constants add to the start: the time that their code takes in the browser's
 * bundle, once the packages that every screen needs are there.
 * npx node scripts/bench/store.ts: fails above the limit.
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const LIMIT_MS = 30;
const ROUNDS = 9;

const root = join(import.meta.dirname, '../..');
// The bundler only takes files of the project.
const folder = join(root, 'node_modules/.cache/bench-store');
const entry = join(folder, 'entry.js');
const bundle = join(folder, 'bundle.js');

mkdirSync(folder, { recursive: true });
writeFileSync(
  entry,
  `require('react-native');
require('@reduxjs/toolkit');
const start = performance.now();
require(${JSON.stringify(join(root, 'src/store/store'))});
require(${JSON.stringify(join(root, 'src/store/constants/allConstants'))});
console.log(performance.now() - start);`,
);
execFileSync(
  join(root, 'node_modules/.bin/expo'),
  ['export:embed', '--platform', 'web', '--dev', 'false', '--minify', 'true'].concat(
    ['--entry-file', entry],
    ['--bundle-output', bundle],
  ),
  { cwd: root, stdio: ['ignore', 'ignore', 'inherit'] },
);

// A process for each round: no code is compiled before it is asked for, as at a real start.
const times = Array.from({ length: ROUNDS }, () =>
  Number(execFileSync(process.execPath, [bundle], { encoding: 'utf8' })),
).sort((a, b) => a - b);
const median = times[Math.floor(ROUNDS / 2)] ?? Number.NaN;

console.log(`store and constants: ${median.toFixed(1)} ms, at most ${LIMIT_MS}`);
if (!(median <= LIMIT_MS)) process.exitCode = 1;
