import { findBrowser } from './findBrowser.ts';
import { type Run, run } from './processes.ts';

/** Prepares tests in a browser: installs Chromium if the machine has no browser, and builds dist/web. */
export async function prepareBrowserTests(): Promise<Run> {
  if (!findBrowser()) {
    const browser = await run('playwright', ['install', 'chromium']);
    if (!browser.ok) return browser;
  }
  return run('expo', ['export', '--platform', 'web', '--output-dir', 'dist/web'], {
    env: { EXPO_PUBLIC_GALLERY: '1' },
  });
}
