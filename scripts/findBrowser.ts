import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The one without windows first: it does the same in half the time. */
const COMMANDS = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];
/** macOS puts no application on the path. */
const ON_A_MAC = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome';

/** The machine's Chromium or Chrome. Without one Playwright takes its own, if it has been installed. */
export function findBrowser(): string | undefined {
  return (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => COMMANDS.map((command) => join(folder, command)))
    .concat(ON_A_MAC)
    .find((file) => existsSync(file));
}
