import { freePort } from './freePort.ts';
import { run } from './processes.ts';

const sandboxPort = await freePort(Number(process.env.SANDBOX_PORT ?? 4010));
const appPort = await freePort(8081);

// The sandbox's e-mails contain the application's address, which the sandbox reads when its module is loaded.
// So the address is set before the import.
process.env.SANDBOX_APP_URL ??= `http://localhost:${appPort}`;
const { printMessage, startSandbox } = await import('../sandbox/server.ts');
const sandbox = await startSandbox({
  port: sandboxPort,
  // Prints e-mails, text messages and pushes in the terminal: their codes and links are needed to log in and
  // to sign up.
  onDelivery: printMessage,
});
console.log(`The sandbox answers at ${sandbox.url}. Its customers stand in the README.`);

// Expo opens the browser by itself while it builds the first bundle.
const { ok } = await run('expo', ['start', '--web', '--port', String(appPort), ...process.argv.slice(2)], {
  show: true,
  env: { EXPO_PUBLIC_SANDBOX: sandbox.url },
});
process.exit(ok ? 0 : 1);
