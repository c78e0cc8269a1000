import { freePort } from './freePort.ts';
import { run } from './processes.ts';

const sandboxPort = await freePort(Number(process.env.SANDBOX_PORT ?? 4010));
const appPort = await freePort(8081);

// Its mails lead to the application, so it starts when the address is known.
process.env.SANDBOX_APP_URL ??= `http://localhost:${appPort}`;
const { printMessage, startSandbox } = await import('../sandbox/server.ts');
const sandbox = await startSandbox({
  port: sandboxPort,
  // Mails, text messages and pushes end here: their codes and links are needed to log in and to sign up.
  onDelivery: printMessage,
});
console.log(`The sandbox answers at ${sandbox.url}. Its customers stand in the README.`);

// Opens the browser by itself once the first bundle is on its way.
const { ok } = await run('expo', ['start', '--web', '--port', String(appPort), ...process.argv.slice(2)], {
  show: true,
  env: { EXPO_PUBLIC_SANDBOX: sandbox.url },
});
process.exit(ok ? 0 : 1);
