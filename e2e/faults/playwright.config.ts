import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';
import journeys from '../playwright.config.ts';

export default defineConfig({
  ...journeys,
  grepInvert: [],
  workers: availableParallelism(),
  outputDir: `../../.cache/faults/${process.env.ZELTO_JOURNEYS}`,
  reporter: 'list',
});
