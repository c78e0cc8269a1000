import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** A Chromium or Chrome on the path. Without one Playwright takes its own, if it has been installed. */
export function findBrowser(): string | undefined {
  return (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => ['chromium', 'google-chrome', 'chrome'].map((name) => join(folder, name)))
    .find((file) => existsSync(file));
}
