import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { prepareBrowserTests } from './prepareBrowserTests.ts';
import { type Run, run } from './processes.ts';

/**
 * `npm test` runs everything that must pass before a change is merged, the quick checks first, and
 * `npm test -- units` only the steps that it names. Unit tests and browser tests show their own progress, and use
 * as many processes as the machine has room for.
 */
const STEPS = ['types', 'style', 'texts', 'pictures', 'native', 'units', 'browser', 'bundles'] as const;
type Step = (typeof STEPS)[number];

const named = process.argv.slice(2);
const unknown = named.filter((name) => !STEPS.some((step) => step === name));
if (unknown.length > 0) {
  console.log(`There is no step "${unknown.join('", "')}". The steps are: ${STEPS.join(', ')}.`);
  process.exit(2);
}
const isWanted = (name: Step) => named.length === 0 || named.includes(name);

const REPORTS = '.cache/reports';
rmSync(REPORTS, { recursive: true, force: true });
mkdirSync(REPORTS, { recursive: true });

let failed = false;

async function step(name: Step, work: () => Promise<Run>): Promise<void> {
  if (!isWanted(name)) return;
  console.log(`start  ${name}`);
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

await Promise.all([
  step('types', () => run('tsc', ['-p', '.'])),
  step('style', () => run('biome', ['ci', '--colors=off', '.'])),
  step('texts', () => check('scripts/texts/check.ts')),
  step('pictures', () => check('scripts/checkPictures.ts')),
]);
if (!failed) {
  await step('native', () => check('scripts/checkNative.ts'));
  // The web build takes minutes, so it begins before the unit tests.
  const webBuild = isWanted('browser') ? prepareBrowserTests() : undefined;
  const jestOptions = ['--silent', '--json', `--outputFile=${REPORTS}/units.json`];
  await step('units', () => run('jest', jestOptions, { show: true }));
  await step('browser', async () => {
    const build = await webBuild;
    if (build?.ok === false) return build;
    return run('playwright', ['test', '--config', 'e2e/playwright.config.ts'], { show: true });
  });
  await step('bundles', phones);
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
interface BrowserReport {
  stats: { expected: number; flaky: number; unexpected: number };
}
const browser = count('journeys.json', ({ stats }: BrowserReport) => [
  stats.expected + stats.flaky,
  stats.unexpected,
]);
const [secondTries] = count('journeys.json', ({ stats }: BrowserReport) => [stats.flaky, 0]);
if (secondTries) console.log(`\n${secondTries} passed only at a second try: see "flaky" above.`);
console.log(`\n${units[0] + browser[0]} passed, ${units[1] + browser[1]} failed`);
if (failed) console.log('Not all is well: what FAILED stands above.');
process.exit(failed ? 1 : 0);
