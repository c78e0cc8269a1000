import { defineConfig } from '@playwright/test';
import { findBrowser } from '../scripts/findBrowser';

// Runs side by side must not clear each other's traces; the workers inherit the name.
process.env.ZELTO_JOURNEYS ??= String(process.pid);

export default defineConfig({
  testDir: '.',
  // `npm run faults` has a configuration of its own.
  testIgnore: 'faults/**',
  outputDir: `../.cache/journeys/${process.env.ZELTO_JOURNEYS}`,
  fullyParallel: true,
  workers: 4,
  // A busy machine is slow and not broken: only what fails waits so long.
  timeout: 120_000,
  // What passes only the second time is reported as flaky: a race to be found, not a reason to hold up everybody.
  retries: 1,
  expect: { timeout: 20_000 },
  reporter: [['list'], ['json', { outputFile: '../.cache/reports/journeys.json' }]],
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'en-US',
    // A click that can't succeed says so long before its journey is over.
    actionTimeout: 30_000,
    launchOptions: {
      executablePath: findBrowser(),
      args: ['--disable-background-networking', '--disable-quic'],
    },
    // Pictures of every moment would cost more than the journey itself.
    trace: { mode: 'retain-on-failure', screenshots: false },
  },
});
