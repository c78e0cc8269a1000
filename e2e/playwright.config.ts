import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { defineConfig } from '@playwright/test';

/** A browser of the machine; without one Playwright takes its own, if it has been installed. */
const browser = (process.env.PATH ?? '')
  .split(delimiter)
  .flatMap((folder) => ['chromium', 'google-chrome', 'chrome'].map((name) => join(folder, name)))
  .find((file) => existsSync(file));

export default defineConfig({
  testDir: '.',
  outputDir: '../.cache/journeys',
  globalSetup: './globalSetup.ts',
  fullyParallel: true,
  workers: 4,
  reporter: [['list'], ['json', { outputFile: '../.cache/reports/journeys.json' }]],
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'en-US',
    launchOptions: { executablePath: browser, args: ['--disable-background-networking', '--disable-quic'] },
    trace: 'retain-on-failure',
  },
});
