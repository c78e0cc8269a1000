// Starts the project's scripts, also on a fresh machine with any Node from 18 on: installs what the lock file
// lists, then runs the script with the project's own Node.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const marker = join(root, 'node_modules', '.installed');
const lock = createHash('sha256')
  .update(readFileSync(join(root, 'package-lock.json')))
  .digest('hex');

let child;
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => child?.kill(signal));
// When npm is stopped, it ends its shell, but the shell doesn't pass the signal on to this process. A changed
// parent process shows that the shell has ended, so the child is then stopped too.
const parent = process.ppid;
setInterval(() => process.ppid !== parent && child?.kill(), 500).unref();

const run = async (command, args, options = {}) => {
  child = spawn(command, args, { cwd: root, stdio: 'inherit', ...options });
  const status = await new Promise((resolve) => child.on('error', resolve).on('close', resolve));
  if (status !== 0) process.exit(typeof status === 'number' ? status : 1);
};

if (!existsSync(marker) || readFileSync(marker, 'utf8') !== lock) {
  console.log('Installing packages …');
  await run('npm', ['ci', '--loglevel=error'], { shell: process.platform === 'win32' });
  writeFileSync(marker, lock);
}

const [task, ...args] = process.argv.slice(2);
const bin = join(root, 'node_modules', 'node', 'bin');
await run(
  join(bin, process.platform === 'win32' ? 'node.exe' : 'node'),
  [join('scripts', `${task}.ts`), ...args],
  {
    env: {
      ...process.env,
      PATH: [bin, join(root, 'node_modules', '.bin'), process.env.PATH].join(delimiter),
      EXPO_NO_TELEMETRY: '1',
      EXPO_OFFLINE: '1',
      // Keeps Expo from writing its own settings into tsconfig.json at the first start.
      EXPO_NO_TYPESCRIPT_SETUP: '1',
      // All npm commands use the sandbox, even if .env.local holds the settings of a release.
      EXPO_NO_DOTENV: '1',
      EXPO_PUBLIC_SANDBOX: 'http://localhost:4010',
    },
  },
);
