import { readFileSync, writeFileSync } from 'node:fs';

const INTRODUCTION = `# The settings of a release. scripts/README.md says how to use this file.
# Variables behind a # are optional. Quote values that contain a #, and write \\$ for a $.
# "npx node scripts/envExample.ts" creates this file from src/settings.ts.
`;

/** Variables that src/settings.ts doesn't read, because only the native projects need them. */
const NATIVE_VARIABLES = `
# Address of the updates over the air, and the certificate that their signatures are checked against.
#EXPO_PUBLIC_UPDATES_URL=

#UPDATES_CERTIFICATE=

# Maven repository with the Android SDK of the session recording.
#SESSION_RECORDING_REPOSITORY=

# Organisation and project at Sentry that get the source maps, without which crash reports can't be read.
#SENTRY_ORG=

#SENTRY_PROJECT=
`;

/** Matches a group of settings, or a setting with its variable and its default value, and the comment above. */
const SETTING = /(?:\/\*\*((?:(?!\*\/).)*)\*\/\s+)?\w+:\s+(?:\{|\(?process\.env\.(\w+) \?\?\s+([^\n]+))/gs;

/** Matches default values that only work with the sandbox: a release must set their variables. */
const SANDBOX_VALUE = /\{sandbox|\.example|^'(sandbox-|\d)/;
/** The sandbox has no address for crash reports, but without them nobody hears of a release's mistakes. */
const CRASH_REPORTS = 'EXPO_PUBLIC_ERROR_MONITORING_DSN';

/** Creates the content of .env.example, the template for the settings of a release. */
export function createEnvExample(): string {
  const settings = readFileSync('src/settings.ts', 'utf8').matchAll(SETTING);
  const entries = Array.from(settings, ([, comment = '', variable, value = '']) => {
    const text = comment.replace(/\s+(\* )?/g, ' ').trim();
    const description = text && `# ${text}\n`;
    const isNeeded = SANDBOX_VALUE.test(value) || variable === CRASH_REPORTS;
    return variable ? `\n${description}${isNeeded ? '' : '#'}${variable}=\n` : `\n${description}`;
  });
  return INTRODUCTION + entries.join('') + NATIVE_VARIABLES;
}

if (import.meta.main) writeFileSync('.env.example', createEnvExample());
