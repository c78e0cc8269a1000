import { defineConfig } from '@playwright/test';
import { findBrowser } from '../scripts/findBrowser';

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
    launchOptions: {
      executablePath: findBrowser(),
      args: ['--disable-background-networking', '--disable-quic'],
    },
    trace: 'retain-on-failure',
  },
});
