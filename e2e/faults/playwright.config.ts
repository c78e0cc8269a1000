import { defineConfig } from '@playwright/test';
import journeys from '../playwright.config.ts';

export default defineConfig({
  ...journeys,
  testIgnore: [],
  // The journeys run beside the other checks, but these tests have the machine to themselves.
  workers: '100%',
  outputDir: `../../.cache/faults/${process.env.ZELTO_JOURNEYS}`,
  reporter: 'list',
});
