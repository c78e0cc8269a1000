import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';
import { findBrowser } from '../scripts/findBrowser';

// Parallel runs need separate folders, or they delete each other's traces. The workers inherit the variable.
process.env.ZELTO_JOURNEYS ??= String(process.pid);

export default defineConfig({
  testDir: '.',
  outputDir: `../.cache/journeys/${process.env.ZELTO_JOURNEYS}`,
  fullyParallel: true,
  // Each browser uses more than one core. Playwright's own percentages count all cores of the machine, also those
  // that a container may not use.
  workers: Math.ceil(0.75 * availableParallelism()),
  // In milliseconds. Generous, because a busy machine is slow: only a failing test takes this long.
  timeout: 120_000,
  // A test that passes only on its second try is reported as flaky. That points to a race, but doesn't fail
  // the run.
  retries: 1,
  expect: { timeout: 20_000 },
  reporter: [['list'], ['json', { outputFile: '../.cache/reports/journeys.json' }]],
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'en-US',
    // In milliseconds. A click that can't succeed fails long before its test times out.
    actionTimeout: 30_000,
    launchOptions: {
      executablePath: findBrowser(),
      args: ['--disable-background-networking', '--disable-quic'],
    },
    // Screenshots of every step would cost more than the test itself.
    trace: { mode: 'retain-on-failure', screenshots: false },
  },
});
