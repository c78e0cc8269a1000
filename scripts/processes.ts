import { type ChildProcess, spawn } from 'node:child_process';

const running = new Set<ChildProcess>();

/** When a script exits, ends all processes that it has started. */
process.on('exit', () => {
  for (const child of running) child.kill();
});
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit(130));

export interface Run {
  ok: boolean;
  output: string;
}

/** Runs a command until it ends. The output is returned or, with `show`, printed in the terminal. */
export function run(
  command: string,
  args: string[],
  { show = false, env = {}, cwd }: { show?: boolean; env?: Record<string, string>; cwd?: string } = {},
): Promise<Run> {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      cwd,
      env: { ...process.env, ...(show ? {} : { NO_COLOR: '1', FORCE_COLOR: '0' }), ...env },
      stdio: show ? 'inherit' : ['ignore', 'pipe', 'pipe'],
      // On Windows, the commands of npm packages are shell scripts, which only a shell can run.
      shell: process.platform === 'win32',
    });
    running.add(child);
    let output = '';
    for (const stream of [child.stdout, child.stderr]) {
      stream?.on('data', (chunk: Buffer) => {
        output += chunk;
      });
    }
    child.on('error', (error) => resolve({ ok: false, output: String(error) }));
    child.on('close', (code) => {
      running.delete(child);
      resolve({ ok: code === 0, output });
    });
  });
}
