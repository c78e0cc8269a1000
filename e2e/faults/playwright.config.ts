import { defineConfig } from '@playwright/test';
import journeys from '../playwright.config.ts';

export default defineConfig({
  ...journeys,
  testIgnore: [],
  // Uses all processor cores, because these tests run alone. The other browser tests share the machine with
  // further checks.
  workers: '100%',
  outputDir: `../../.cache/faults/${process.env.ZELTO_JOURNEYS}`,
  reporter: 'list',
});
