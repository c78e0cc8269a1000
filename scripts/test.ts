import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { prepareBrowserTests } from './prepareBrowserTests.ts';
import { type Run, run } from './processes.ts';

/**
 * `npm test` runs everything that must pass before a change is merged. Quick checks come first, then unit
 * tests, browser tests and the native projects side by side, and the bundles for phones last.
 */
const REPORTS = '.cache/reports';
rmSync(REPORTS, { recursive: true, force: true });
mkdirSync(REPORTS, { recursive: true });

let failed = false;

async function step(name: string, work: () => Promise<Run>): Promise<void> {
  const start = Date.now();
  const { ok, output } = await work();
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name} (${Math.round((Date.now() - start) / 1000)} s)`);
  if (!ok) {
    failed = true;
    console.log(output.slice(-20_000));
  }
}

const check = (script: string) => run('node', [script]);

async function phones(): Promise<Run> {
  return run('expo', ['export', '--platform', 'ios', '--platform', 'android', '--output-dir', 'dist/phones']);
}

async function journeys(): Promise<Run> {
  const ready = await prepareBrowserTests();
  return ready.ok ? run('playwright', ['test', '--config', 'e2e/playwright.config.ts']) : ready;
}

await Promise.all([
  step('types', () => run('tsc', ['-p', '.'])),
  step('style', () => run('biome', ['ci', '--colors=off', '.'])),
  step('texts', () => check('scripts/texts/check.ts')),
  step('pictures', () => check('scripts/pictures/check.ts')),
]);
if (!failed) {
  await Promise.all([
    step('units', () => run('jest', ['--json', `--outputFile=${REPORTS}/units.json`, '--maxWorkers=4'])),
    step('journeys in the browser', journeys),
    step('native projects', () => check('scripts/checkNative.ts')),
  ]);
  await step('bundles for Android and iOS', phones);
}

/**
 * Returns the numbers of passed and failed tests from a runner's report. Both are 0 if the runner didn't get
 * as far as writing one.
 */
function count(file: string, read: (report: never) => [passed: number, failed: number]): [number, number] {
  try {
    return read(JSON.parse(readFileSync(`${REPORTS}/${file}`, 'utf8')) as never);
  } catch {
    return [0, 0];
  }
}
const units = count('units.json', (report: { numPassedTests: number; numFailedTests: number }) => [
  report.numPassedTests,
  report.numFailedTests,
]);
const browser = count('journeys.json', ({ stats }: { stats: { expected: number; unexpected: number } }) => [
  stats.expected,
  stats.unexpected,
]);
console.log(`\n${units[0] + browser[0]} passed, ${units[1] + browser[1]} failed`);
if (failed) console.log('Not all is well: what FAILED stands above.');
process.exit(failed ? 1 : 0);
