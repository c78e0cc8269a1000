import { defineConfig } from '@playwright/test';
import journeys from '../playwright.config.ts';

export default defineConfig({
  ...journeys,
  testIgnore: [],
  // Journeys share the machine with the other checks; these have it to themselves.
  workers: '100%',
  outputDir: `../../.cache/faults/${process.env.ZELTO_JOURNEYS}`,
  reporter: 'list',
});
