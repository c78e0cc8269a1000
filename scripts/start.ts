import { setTimeout as wait } from 'node:timers/promises';
import { freePort } from './freePort.ts';
import { run } from './processes.ts';

const sandboxPort = await freePort(Number(process.env.SANDBOX_PORT ?? 4010));
const appPort = await freePort(8081);
const appUrl = `http://localhost:${appPort}`;

// The sandbox's e-mails contain the application's address, which the sandbox reads when its module is loaded.
// So the address is set before the import.
process.env.SANDBOX_APP_URL ??= appUrl;
const { printMessage, startSandbox } = await import('../sandbox/server.ts');
const sandbox = await startSandbox({
  port: sandboxPort,
  // Prints e-mails, text messages and pushes in the terminal: their codes and links are needed to log in and
  // to sign up.
  onDelivery: printMessage,
});

/** Waits until Expo has printed its own lines, so that these stand below them. */
async function explainLogin(): Promise<void> {
  while (!(await fetch(appUrl).catch(() => undefined))) await wait(1000);
  console.log(`
Zelto opens in your browser: ${appUrl}
Log in as argentina@zelto.test with the password Zelto1234.
E-mails and text messages to customers appear here, with their codes.
`);
}
void explainLogin();

// Expo opens the browser by itself while it builds the first bundle.
const { ok } = await run('expo', ['start', '--web', '--port', String(appPort), ...process.argv.slice(2)], {
  show: true,
  env: { EXPO_PUBLIC_SANDBOX: sandbox.url },
});
process.exit(ok ? 0 : 1);
